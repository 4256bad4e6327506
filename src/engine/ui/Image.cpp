/*
 * Shows a snapshot if there is one, otherwise the named sprite, fitted to the object's box. The
 * same choice decides the size that need reports to the layout and the one that setNativeSize
 * takes over.
 */
#include "engine/ui/Image.hpp"

#include "engine/Fields.hpp"

#include <algorithm>

namespace engine {

void Image::fields(Fields& f) {
  Graphic::fields(f);
  f.add<&Image::amount, &Image::fill, &Image::grey, &Image::mirror, &Image::tiled, &Image::keepAspect,
        &Image::setSprite, &Image::setNativeSize>(this);
  f.named("sprite", sprite_);
}

void Image::setSprite(std::string_view name) {
  // The room that need asks for depends on the picture, so a new one calls for a new layout.
  if (sprite_.set(name)) object.place.needLayout();
}
void Image::setTexture(std::shared_ptr<Texture> texture) {
  snapshot_ = texture ? std::make_shared<const Picture>(whole(std::move(texture))) : nullptr;
}
void Image::setNativeSize() {
  if (const Picture* shown = picture()) object.place.setSize(shown->size);
}

// A sliced picture only needs room for its corners.
float Image::need(Axis axis) const {
  const Picture* shown = picture();
  if (!shown) return 0;
  const Border& border = shown->border;
  if (border == Border{}) return shown->size[axis];
  return axis == Axis::X ? border.left + border.right : border.bottom + border.top;
}

// The largest box of the picture's shape within this one.
static Box shapedLike(const Picture& picture, Box box) {
  // The smaller ratio makes both sides fit: a picture of 100 by 50 in a box of 200 by 200 grows by
  // 2 to 200 by 100, centred.
  Vec2 size = picture.size * std::min(box.size.x / picture.size.x, box.size.y / picture.size.y);
  return {box.center() - size / 2, size};
}

void Image::draw(Painter& painter, const Look& look) const {
  const Picture* shown = picture();
  Box box = object.place.box();
  if (!shown || box.size.x <= 0 || box.size.y <= 0) return;
  if (keepAspect) box = shapedLike(*shown, box);
  Affine place = look.place;
  // Turns x into twice the centre minus x, so the picture stays in its box: in one from 0 to 40,
  // 10 becomes 30.
  if (mirror) place = place * Affine{{-1, 0}, {0, 1}, {2 * box.center().x, 0}};
  Paint paint{.colour = colour.faded(look.alpha), .grey = grey};
  // The first case that fits wins: a partly filled picture is neither tiled nor sliced, and a
  // tiled one ignores its borders.
  if (amount < 1)
    painter.filled(place, box, *shown, fill, amount, paint);
  else if (tiled)
    painter.tiled(place, box, *shown, paint, tileShift);
  else if (shown->border != Border{})
    painter.sliced(place, box, *shown, paint);
  else
    painter.picture(place, box, *shown, paint);
}

static Known<Image> image{"Image"};

}  // namespace engine
