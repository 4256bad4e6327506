// A bubble in which a machine's cat says something.
#pragma once
#include "engine/ui/Text.hpp"
#include "stage/Effect.hpp"

class ManagerTalkEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/ManagerTalk", false, true};

  engine::Ref<engine::Text> text;

  void Play(engine::Vec2 worldPos, engine::Object* followTrans) override;
  void fields(engine::Fields& f) override;
};
