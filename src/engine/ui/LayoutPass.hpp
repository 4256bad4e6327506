// Gives every object below a root its size and place: first all widths, then all heights, because the height of a text
// depends on its width. Sizes are asked from below and handed out from above. Only what changed is visited.
#pragma once
#include "engine/Geometry.hpp"

namespace engine {

class Object;

class LayoutPass {
public:
  static void run(Object& top);

  static float need(Object& object, Axis axis);      // of its content
  static float smallest(Object& object, Axis axis);  // that its parent must offer
  static float wanted(Object& object, Axis axis, float room);

  static void put(Object& object, Axis axis, float from, float size);

private:
  static void visit(Object& object, Axis axis);
};

}  // namespace engine
