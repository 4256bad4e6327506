// The hidden way to the developers' panel: a swipe to the right and then one down, each over half of the screen,
// without lifting the finger or the mouse.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

class GestureDetector : public engine::Component {
public:
  enum class State { None, First, Second };

  void created() override;
  void update(float seconds) override;

private:
  void CheckFirstMove(engine::Vec2 touch);
  void CheckSecondMove(engine::Vec2 touch);
  void Complete();

  engine::Vec2 fingerDownPosition;
  float firstX = 400, secondY = 400;   // pixels to go
  float offsetX = 300, offsetY = 100;  // and how far from the straight line
  State state = State::None;
};
