// The rent that the managers of the village's houses have collected while the player was away from it.
#pragma once
#include "ui/stage/OfflineReward.hpp"

class PopupOfflineRewardVillage : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupOfflineRewardVillage"};

  engine::Ref<OfflineReward> Body;

  static void open(engine::Callback<> onClose) { OfflineReward::open<PopupOfflineRewardVillage>(onClose); }
  static BigInteger GetReward(int seconds);

  void RefreshText() override { Body->Set(Body->offlineTime); }
  void fields(engine::Fields& f) override;
  void loaded() override;
};
