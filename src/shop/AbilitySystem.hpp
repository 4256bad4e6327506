// What the abilities that the player has bought are worth. Nothing gives them a value yet: each of them counts as 0.
#pragma once
#include <map>

class AbilitySystem {
public:
  enum AbilityType {
    TipRatio = 1,
    AdSupplyGemRatio,
    BoosterValue,
    OfflineRewardValue,
    TipValue,
    OfflineTime,
    BoosterTime,
    AdSupplyMoneyValue
  };
  std::map<AbilityType, float> AbilityValues;  // shares of two of them are in hundredths

  void Init() {}
  void UpdateNotification() {}
  float GetAbilityBuffValue(AbilityType type) const;
};
