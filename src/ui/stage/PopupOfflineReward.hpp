// What the sawmill has earned while the player was away: once for nothing, more for an ad or for gems.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "framework/UISystem.hpp"

class AdsButton;
class ItemBannerPackage;

class PopupOfflineReward : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupOfflineReward"};

  engine::Ref<engine::Text> textValue, textTime, textTime2, textCashIncome, textCashCost, textProgressTime;
  engine::Ref<engine::Slider> sliderTime;
  engine::Ref<engine::Button> btnContinue, btnCash;
  engine::Ref<AdsButton> btnAds;
  engine::Ref<ItemBannerPackage> offlineBanner;  // more hours for the next time away, and for this one

  void Set(int diffTime);  // seconds
  void OnClickOneReward() { collect("income_x1"); }
  void OnClickDoubleReward() { collect("income_x2"); }
  void OnClickTripleReward();
  void RefreshText() override { Set(offlineTime); }

  static int secondsToPay();  // that the player has been away until now; 0: not long enough
  static void open(int secondsAway, engine::Callback<> onClose);

  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void collect(const char* factor);
  void logAd(bool isTicket) const;

  int offlineTime = 0, cashCost = 0;
  BigInteger value;
  engine::Subscriptions disposables;
};
