// One product of the shop. Players get it for gems, in the store, for an ad, as a gift of the day, or by using one that
// the player already holds; the buttons show which of these there are now.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class AdsButton;
namespace Quenfel {
struct ShopDataData;
}

class ItemShopProduct : public engine::Component {
public:
  enum PriceType { AD = -1, Free = 0, Gem = 1, Purchase = 2 };

  int TableIdx = 0;  // row of ShopData
  engine::Ref<engine::Image> iconImage;
  engine::Maybe<engine::Image> rewardIcon;  // the money of a time travel
  engine::Ref<engine::Text> titleText, descText;
  engine::Ref<engine::Button> gemBtn, freeBtn, cashBtn;
  engine::Ref<engine::Text> gemBtnText, freeBtnText, cashBtnText;
  engine::Ref<engine::Object> ownedSign;  // on the free button: it takes one that the player holds
  engine::Maybe<engine::Button> infoBtn;
  engine::Maybe<AdsButton> BoxAdsBtn;

  void Set();
  // A pack of gems outside the shop, where something else happens when it is pressed.
  void InitCurrency(int idx, engine::Callback<> purchaseAction);

  void onClickGem();
  void OnClickPurchase();
  void OnClickFree();
  void OnClickAd();
  void OnClickInfo();  // what is in the box

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables_.clear(); }

private:
  const Quenfel::ShopDataData& product() const;
  int owned() const;
  void showTexts();
  void refresh();
  void showAdButton();

  void hand(engine::Object& from, bool isPaid);

  bool busy_ = false;  // until the last box is closed
  engine::Callback<> PurchaseAction;
  engine::Subscriptions disposables_;
};
