// Abilities of the stage that an ad switches on for a while.
#pragma once

class AdsAbilitySystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
  bool IsSpeedSale() const { return false; }  // buyers come without a pause
};
