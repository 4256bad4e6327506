// The hand that shows where to tap.
#pragma once
#include "stage/Effect.hpp"

class GuideHands : public Effect {
public:
  static constexpr EffectPath path{"Effect/GuideHands", true};

  void Play(engine::Vec2 worldPos, engine::Object* followTrans) override;  // points until it is stopped
  void ChangeDepth(int depth);
};
