// Money that rises from whatever has earned it.
#pragma once
#include "engine/ui/Text.hpp"
#include "stage/Effect.hpp"

#include <string>

// In the village: always its own coin.
class VillageIconTextEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/VillageIconText", false, true};

  engine::Ref<engine::Object> mainobj;  // the coin
  engine::Ref<engine::Text> text;

  void SetText(const std::string& amount, bool playAni);  // "+" and the amount, with the sound of coins
  void fields(engine::Fields& f) override;
};

// In both sawmills: the event has a coin of its own.
class IconTextEffect : public VillageIconTextEffect {
public:
  static constexpr EffectPath path{"Effect/IconText", false, true};

  engine::Ref<engine::Object> seasonalobj;

  void SetText(const std::string& amount, bool playAni);
  void fields(engine::Fields& f) override;
};
