// What the sawmill has earned while the player was away.
#pragma once
#include "ui/popups/PageBases.hpp"
#include "ui/stage/OfflineReward.hpp"

class ItemBannerPackage;

class PopupOfflineReward : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Popup/PopupOfflineReward"};

  engine::Ref<OfflineReward> Body;
  engine::Ref<engine::Object> seasonalPackEfcObj;  // the hours that the event's package adds
  engine::Ref<engine::Text> seasonalPackEfcText;
  engine::Ref<ItemBannerPackage> offlineBanner;  // more hours for the next time away, and for this one

  static void open(engine::Callback<> onClose) { OfflineReward::open<PopupOfflineReward>(onClose); }

  void RefreshText() override;
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void logAd(bool isTicket) const;
};
