/*
 * Looks up what an ability is worth: a missing entry gives 0, a TipValue of 25 gives 0.25.
 */
#include "shop/AbilitySystem.hpp"

float AbilitySystem::GetAbilityBuffValue(AbilityType type) const {
  auto value = AbilityValues.find(type);
  if (value == AbilityValues.end()) return 0;
  return type == OfflineRewardValue || type == TipValue ? value->second / 100 : value->second;
}
