/*
 * Listens to the state of the VIP ability and turns the object's box collider off during Show, on
 * otherwise.
 */
#include "stage/props/ColliderEnable.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "game/GameRoot.hpp"
#include "shop/AdsAbilitySystem.hpp"

static engine::Known<ColliderEnable> known{"ColliderEnable"};

void ColliderEnable::started() {
  // The object must carry a BoxCollider beside this component.
  GameRoot::AdsAbilitySystem().AddAbsAbilityStateListener(
      AdsAbilitySystem::Vip, disposables_,
      [this](AdAbilityState state) { object.get<engine::BoxCollider>()->setEnabled(state != AdAbilityState::Show); });
}
