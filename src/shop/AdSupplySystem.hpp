// A visitor who brings money or gems for watching an ad: he waits, stays a while and waits again.
// Spare: the game doesn't use this yet. Nothing sets `bPossible`, and no tutorial has the step that calls him.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/ConfigTypes.hpp"

#include <optional>

class AdSupplySystem : public engine::Tracked {
public:
  enum class Status { Hide, Show };

  engine::Property<Status> AdSupplyProperty = Status::Hide;
  engine::Property<int> RemainTimeProperty;                   // seconds until he comes or goes
  std::optional<ConfigTypes::RewardItemData> AdSupplyReward;  // what he has brought
  bool bPossible = false;                                     // he comes by himself
  bool ShowPopup = false;                                     // the player is talking to him: time stands still

  void Init();
  void UpdateOneSeconds();
  void SetReward();
  void RefreshReward();  // money grows with the sawmill
  void SetDirectGemSupply();
  void SetDirectMoneySupply();
  void CancelSupply();
  void ShowAd(engine::Callback<const ConfigTypes::RewardItemData&> Cb);  // hands over what he brought

private:
  void show(ConfigTypes::RewardItemData reward);
};
