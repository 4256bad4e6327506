// The hole that a step cuts into the dim: how far it reaches around its target, and where in it a touch counts.
#pragma once
#include "engine/Geometry.hpp"

namespace engine {
class Fields;
class Object;
}  // namespace engine

struct TutorialHole {
  float paddingValue = 1.5f;                                // times the target's size
  float paddingAddYValue = 0;                               // so much more of its height
  engine::Vec2 ClickableOffsetMin{}, ClickableOffsetMax{};  // move the hole's lower left and upper right corner

  struct Boxes {
    engine::Box hole, touch;
  };
  Boxes around(const engine::Object& target) const;  // in pixels

  void fields(engine::Fields& f);  // among those of the step
};
