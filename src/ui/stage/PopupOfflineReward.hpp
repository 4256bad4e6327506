// What the sawmill has earned while the player was away.
#pragma once
#include "ui/stage/OfflineReward.hpp"

class ItemBannerPackage;

class PopupOfflineReward : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupOfflineReward"};

  engine::Ref<OfflineReward> Body;
  engine::Ref<ItemBannerPackage> offlineBanner;  // more hours for the next time away, and for this one

  // Adds the popup to what is due; false when the player has not been away for long enough.
  static bool queueIfDue(ScreenQueue& queue);

  void RefreshText() override { Body->Set(Body->offlineTime); }
  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void logAd(bool isTicket) const;
};
