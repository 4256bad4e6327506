// Shrinks something while a button is held: another part than the button, or all of it by more than buttons usually do.
//
//   Button Gift sink=0 with=ButtonScale
//     Icon tweenTarget sprite=HUD_Icon_Gift
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Pointer.hpp"

namespace engine {
class Sequence;
}

class ButtonScale : public engine::Component, public engine::PointerTarget {
public:
  engine::Maybe<engine::Object> tweenTarget;  // else the button
  engine::Vec2 pressed{0.9f, 0.9f};           // of its usual size
  float duration = 0.1f;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override;
  void pointerDown(const engine::Pointer&) override;
  void pointerUp(const engine::Pointer&) override;
  void pointerEnter(const engine::Pointer&) override;
  void pointerExit(const engine::Pointer&) override;

private:
  void scaleTo(engine::Vec2 scale);

  engine::Vec2 mScale{1, 1};  // at rest
  bool isPress = false;
  engine::Ref<engine::Sequence> tweenerCore;
};
