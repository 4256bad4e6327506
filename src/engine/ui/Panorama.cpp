/*
 * Draws the same image five times side by side, every second one mirrored, so that equal edges
 * meet.
 */
#include "engine/ui/Panorama.hpp"

#include "engine/Fields.hpp"

namespace engine {

void Panorama::draw(Painter& painter, const Look& look) const {
  static constexpr int farthest = 2;  // five pictures: wider than any screen
  static constexpr float overlap = 2;
  Box box = object.place.box();
  for (int i = -farthest; i <= farthest; ++i) {
    float to = float(i) * (box.size.x - overlap);
    // The mirrored x is twice the centre minus x, which keeps the picture on its box before the
    // shift.
    Affine next = i % 2 == 0 ? Affine{{1, 0}, {0, 1}, {to, 0}} : Affine{{-1, 0}, {0, 1}, {to + 2 * box.center().x, 0}};
    Image::draw(painter, {look.place * next, look.alpha});
  }
}

static Known<Panorama> panorama{"Panorama"};

}  // namespace engine
