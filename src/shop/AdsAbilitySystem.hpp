// Abilities of the stage that an ad switches on for a while.
#pragma once

class AdsAbilitySystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
};
