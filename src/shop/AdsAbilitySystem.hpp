// The offers of the stage that an ad pays for: a truck full of logs, double speed, quicker sales, a VIP's money, the
// workshop's materials, and double speed in the village. They come one by one while the player plays. Vehicles, cats,
// machines and buyers follow them; the HUD and the popups offer them.
//
// The VIP is a visitor: his car brings him shortly before his offer, and he leaves happy or sad.
#pragma once
#include "engine/Ref.hpp"
#include "shop/AdAbilityValues.hpp"

#include <array>

class InGameManagerVip;
class InGameVipCar;

class AdsAbilitySystem {
public:
  using AdAbilityState = ::AdAbilityState;
  enum AdAbilityType { AddWood, Speed, SpeedSale, Vip, Material, VillageSpeed };
  static constexpr int Count = VillageSpeed + 1;

  AdsAbilitySystem();
  void Init();  // all of them wait anew
  void UpdateOneSecond();

  // --- what the player does ---
  void SetWait(AdAbilityType type) { abilities_[type].Wait(); }
  void OnOffSwitch(AdAbilityType type, bool value);  // takes or declines it
  void ForceShow(AdAbilityType type);                // now

  // --- what follows them ---
  AdAbilityValues& GetAbilityValues(AdAbilityType type) { return abilities_[type]; }
  const BigInteger& GetValue(AdAbilityType type) const { return abilities_[type].Value; }
  const engine::Property<AdAbilityState>& VipState() const { return abilities_[Vip].State; }
  static int speedSaleTime();                           // seconds
  bool IsSpeedSale() const { return isOn(SpeedSale); }  // buyers come without a pause
  // Tells the present state at once, then every change.
  void AddAbsAbilityStateListener(AdAbilityType type, engine::Subscriptions& set,
                                  std::function<void(AdAbilityState)> stateCallback);
  // How much faster cats and machines work: 2 while the ad's time lasts.
  int speed() const { return isOn(Speed) ? 2 : 1; }
  // The same now, then at every change.
  void followSpeed(engine::Subscriptions& set, std::function<void(int factor)> change);
  // The same for everything that serves the buyers.
  void followSaleSpeed(engine::Subscriptions& set, std::function<void(float factor)> change);

  // --- the VIP's visit; both of them make themselves known ---
  void RegisterVipManager(InGameManagerVip& manager);
  void RegisterVipManager(InGameVipCar& car);
  void VipAction();     // the car brings him
  void VipIsThere();    // he waits there already
  void VipDownCar();    // he gets out
  void VipUpCar();      // he gets in again, and it leaves
  void EndVipAction();  // it has left

private:
  bool isOn(AdAbilityType type) const { return abilities_[type].State == AdAbilityState::Active; }
  void SetVillageSpeed(bool on);
  void bringVip();
  void sendVipHome(bool happy);

  std::array<AdAbilityValues, Count> abilities_;
  engine::Subscriptions disposables;
  engine::Ref<InGameManagerVip> vipManager;
  engine::Ref<InGameVipCar> vipCar;
  bool vipAction = false;       // the visit is under way
  bool isVipExpected_ = false;  // his offer has not been answered
};
