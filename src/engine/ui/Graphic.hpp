// Whatever a canvas shows: pictures, texts, particles. It is drawn in its object's box, above its parents and above the
// siblings before it.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

namespace engine {

class Painter;

// How one graphic is shown right now.
struct Look {
  Affine place;     // from the object's pivot to pixels
  float alpha = 1;  // of the object and all its parents
};

class Graphic : public Component {
public:
  Colour colour;      // tints the picture; its alpha counts too
  bool touch = true;  // catches touches, also while it is invisible (alpha 0)

  virtual void draw(Painter& painter, const Look& look) const = 0;
  virtual bool covers(Vec2 point) const;  // seen from the pivot

  void fields(Fields& f) override;
  void show(DrawList& list) override;
};

}  // namespace engine
