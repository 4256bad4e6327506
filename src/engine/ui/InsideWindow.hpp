// Keeps its object inside the window, wherever that would stand, and no mask above cuts it: for a bubble that tells of
// something near an edge.
//
//   Column Bubble at=bottom with="InsideWindow Image"
#pragma once
#include "engine/Component.hpp"

namespace engine {

class InsideWindow : public Component {
public:
  void lateUpdate(float seconds) override;
  void show(DrawList& list) override;
};

}  // namespace engine
