// A landscape that goes on at both sides, each time mirrored, so that no window is too wide for it.
#pragma once
#include "engine/ui/Image.hpp"

namespace engine {

class Panorama : public Image {
public:
  void draw(Painter& painter, const Look& look) const override;
  bool covers(Vec2) const override { return true; }
};

}  // namespace engine
