// Offers that there are no ads any more, with a legendary manager as a gift: the offer that runs, else the usual one.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "shop/ShopSystem.hpp"

class PagePackageNoAds : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PagePackageNoAds"};

  engine::Ref<engine::Button> btnPurchase, managerInfoBtn;
  engine::Ref<engine::Text> textPrice, textSalePercent, timeText;
  engine::Ref<engine::Object> textSaleObj, timeParent;
  // How the usual price stands beside a lower one: struck out, or as what it will be afterwards.
  engine::Ref<engine::Object> saleTestA, saleTestB;
  engine::Ref<engine::Text> originPriceText, originPriceTimeText;

  static void open(ShopSystem::InAppPurchaseLocation location, engine::Callback<> onClose = {});
  static void openWhenFree();  // like all offers that come by themselves

  void Init(ShopSystem::InAppPurchaseLocation location);
  void OnClickPurchase();
  void OnClickManagerInfo();
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void showUsualPrice(int seconds);
  static void grant(int package);

  int packageIdx_ = 0;
  ShopSystem::InAppPurchaseLocation openLocation_ = ShopSystem::InAppPurchaseLocation::popup;
  engine::Subscriptions disposables;
};

namespace ProjectUtility {
void CheckSeasonalNoAds();  // after an ad: offers it once for each time that the player enters the event's sawmill
}
