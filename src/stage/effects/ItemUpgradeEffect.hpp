// Sparks over a cat or a vehicle that was hired or improved.
#pragma once
#include "stage/Effect.hpp"

class ItemUpgradeEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/ItemUpgrade", true};

  static void sparkle(const engine::Component& bought);  // over the button that sold it
};
