// The rent that the managers of the village's houses have collected while the player was away from it.
#pragma once
#include "ui/stage/OfflineReward.hpp"

class PopupOfflineRewardVillage : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupOfflineRewardVillage"};

  engine::Ref<OfflineReward> Body;

  // Adds the popup to what is due; false when the player has not been away for long enough, or nothing was collected.
  static bool queueIfDue(ScreenQueue& queue);
  static BigInteger GetReward(int seconds);

  void RefreshText() override { Body->Set(Body->offlineTime); }
  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
