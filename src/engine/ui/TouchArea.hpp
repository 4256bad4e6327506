// Draws nothing and catches touches: larger areas around small buttons, gaps in a list.
#pragma once
#include "engine/ui/Graphic.hpp"

namespace engine {

class TouchArea : public Graphic {
public:
  void draw(Painter&, const Look&) const override {}
};

}  // namespace engine
