// The hand that shows where to tap. While a tutorial runs, the tutorial's own hand does.
#pragma once
#include "engine/Property.hpp"
#include "stage/Effect.hpp"

class GuideHands : public Effect {
public:
  static constexpr EffectPath path{"Effect/GuideHands", true};

  void Play(engine::Vec2 worldPos, engine::Object* followTrans) override;  // points until it is stopped
  void lateUpdate(float seconds) override;                                 // stays on the middle of what it points at
  void ChangeDepth(int depth);

  void enabled() override;
  void disabled() override { tutorials_.clear(); }

private:
  engine::Subscriptions tutorials_;
};
