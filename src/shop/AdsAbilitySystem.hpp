// Abilities of the stage that an ad switches on for a while.
#pragma once
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"

#include <array>
#include <functional>

class AdsAbilitySystem {
public:
  enum class AdAbilityState { Hide, Show, Active, Wait };
  enum AdAbilityType { AddWood, Speed, SpeedSale, Vip, Material, VillageSpeed, Count };

  void Init() {}
  void UpdateOneSecond() {}
  bool IsSpeedSale() const { return false; }  // buyers come without a pause

  // Tells the present state at once, then every change.
  void AddAbsAbilityStateListener(AdAbilityType type, engine::Subscriptions& set,
                                  std::function<void(AdAbilityState)> stateCallback) {
    states_[type].subscribe(set, std::move(stateCallback));
  }
  // How much faster cats and machines work: 2 while the ad's time lasts.
  int speed() const { return states_[Speed] == AdAbilityState::Active ? 2 : 1; }
  // The same now, then at every change.
  void followSpeed(engine::Subscriptions& set, std::function<void(int factor)> change) {
    AddAbsAbilityStateListener(Speed, set, [this, change = std::move(change)](AdAbilityState) { change(speed()); });
  }
  // The same for everything that serves the buyers.
  void followSaleSpeed(engine::Subscriptions& set, std::function<void(float factor)> change) {
    AddAbsAbilityStateListener(SpeedSale, set, [this, change = std::move(change)](AdAbilityState now) {
      change(now == AdAbilityState::Active ? float(GetValue(SpeedSale).toDouble()) / 1000 : 1);
    });
  }
  BigInteger GetValue(AdAbilityType /*type*/) const { return 1000; }  // of SpeedSale: a factor in thousandths

private:
  std::array<engine::Property<AdAbilityState>, Count> states_;
};
