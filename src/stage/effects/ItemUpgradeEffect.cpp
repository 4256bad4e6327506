/*
 * Plays sparks at the place of the component that is passed in and turns on their automatic
 * removal, so the caller keeps nothing.
 */
#include "stage/effects/ItemUpgradeEffect.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "game/GameRoot.hpp"
#include "stage/EffectSystem.hpp"

static engine::Known<ItemUpgradeEffect> known{"ItemUpgradeEffect"};

void ItemUpgradeEffect::sparkle(const engine::Component& bought) {
  GameRoot::EffectSystem().MultiPlay<ItemUpgradeEffect>(
      bought.object.place.worldPosition(), [](ItemUpgradeEffect& effect) { effect.SetAutoRemove(true, 2); });
}
