/*
 * Maps between the world and the screen's pixels and takes pictures of the stage. Both the live
 * view and the snapshots use viewOf(), with a scale that comes from `size`, half the visible
 * height, or from the caller.
 */
#include "engine/ui/Camera.hpp"

#include "engine/Fields.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Screen.hpp"

namespace engine {

void Camera::fields(Fields& f) {
  f.add<&Camera::background>(this);
  f.named("view", size);  // every object has a key `size` of its own
}
void Camera::enabled() { Screen::current().setCamera(this); }

Vec2 Camera::pixelSize() const { return Screen::current().pixels(); }
Vec2 Camera::worldSize() const { return pixelSize() * (2 * size / pixelSize().y); }

Affine Camera::view() const { return viewOf(object.place.worldPosition(), pixelSize(), pixelSize().y / (2 * size)); }

// Puts `middle` at the centre of the picture. With 1000 x 2000 pixels, 100 per unit and middle (3,
// 4), the shift is (200, 600), so (3, 4) lands on (500, 1000).
Affine Camera::viewOf(Vec2 middle, Vec2 pixels, float pixelsPerUnit) {
  return {{pixelsPerUnit, 0}, {0, pixelsPerUnit}, pixels / 2 - middle * pixelsPerUnit};
}

// Shows the same height of the world whatever the picture's size; the width follows its
// proportions.
std::shared_ptr<Texture> Camera::snapshot(Vec2 pixels) const {
  return draw(viewOf(object.place.worldPosition(), pixels, pixels.y / (2 * size)), pixels, nullptr);
}
std::shared_ptr<Texture> Camera::snapshot(const Object& only, Vec2 pixels, float pixelsPerUnit) const {
  return draw(viewOf(only.place.worldPosition(), pixels, pixelsPerUnit), pixels, &only);
}
std::shared_ptr<Texture> Camera::draw(const Affine& view, Vec2 pixels, const Object* only) const {
  Painter* painter = Screen::current().painter;
  if (!painter) return nullptr;
  DrawList list;
  list.addStage(view, only);
  list.sort();
  return painter->snapshot(pixels, [&] {
    if (!only) painter->box({}, {{0, 0}, pixels}, {background});
    list.draw(*painter);
  });
}

static Known<Camera> camera{"Camera"};

}  // namespace engine
