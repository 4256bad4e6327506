// Abilities of the stage that an ad switches on for a while.
#pragma once
#include "engine/Property.hpp"

#include <array>
#include <functional>

class AdsAbilitySystem {
public:
  enum class AdAbilityType { AddWood, Speed, SpeedSale, Vip, Material, VillageSpeed };
  enum class AdAbilityState { Hide, Show, Active, Wait };

  void Init() {}
  void UpdateOneSecond() {}

  // Told the present state at once, then every change.
  void AddAbsAbilityStateListener(AdAbilityType type, engine::Subscriptions& set,
                                  std::function<void(const AdAbilityState&)> stateCallback) {
    states_[size_t(type)].subscribe(set, std::move(stateCallback));
  }

private:
  std::array<engine::Property<AdAbilityState>, 6> states_;
};
