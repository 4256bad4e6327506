// The hand that shows where to tap.
#pragma once
#include "stage/Effect.hpp"

class GuideHands : public Effect {
public:
  static constexpr EffectPath path{"Effect/GuideHands", true};

  void Play(engine::Vec2 worldPos, engine::Object* followTrans) override;  // points until it is stopped
  void lateUpdate(float seconds) override;  // stays below what it points at, whose words can be read
  void ChangeDepth(int depth);
};
