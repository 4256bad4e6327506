/*
 * Plays the car's motions and tells AdsAbilitySystem when Idle or Run2 has played through, so the
 * VIP gets out or the visit ends. The action flag is cleared before the report, so one drive is
 * reported once.
 */
#include "shop/InGameVipCar.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "shop/AdsAbilitySystem.hpp"

static engine::Known<InGameVipCar> known{"InGameVipCar"};

void InGameVipCar::fields(engine::Fields& f) { f.add<&InGameVipCar::ani>(this); }
void InGameVipCar::loaded() { GameRoot::AdsAbilitySystem().RegisterVipManager(*this); }

void InGameVipCar::StartAction() {
  action = true;
  ani->play("Run1");
}
void InGameVipCar::Arrive() {
  // Without this, update would take the played Idle for an arrival and call VipDownCar.
  action = false;
  ani->play("Idle");
}
void InGameVipCar::GotoHome() {
  action = true;
  ani->play("Run2");
}

void InGameVipCar::update(float) {
  if (!action) return;
  if (ani->isPlayedThrough("Idle")) {
    action = false;
    GameRoot::AdsAbilitySystem().VipDownCar();
  } else if (ani->isPlayedThrough("Run2")) {
    action = false;
    ani->play("Init");
    GameRoot::AdsAbilitySystem().EndVipAction();
  }
}
