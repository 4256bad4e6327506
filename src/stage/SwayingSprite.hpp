// A sprite that leans in the wind about its foot: the crowns of trees. The wind is computed while it is drawn, so what
// nobody sees costs nothing.
#pragma once
#include "engine/ui/Sprite.hpp"

class SwayingSprite : public engine::Sprite {
public:
  float sway = 0.06f;  // how far it leans at most, for each unit of its height

  void fields(engine::Fields& f) override;
  void draw(engine::Painter& painter, const engine::Look& look) const override;
};
