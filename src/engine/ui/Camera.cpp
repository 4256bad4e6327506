#include "engine/ui/Camera.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Screen.hpp"

namespace engine {

void Camera::fields(Fields& f) { f.add<&Camera::size, &Camera::background>(this); }
void Camera::enabled() { Screen::current().setCamera(this); }

Vec2 Camera::pixelSize() const { return Screen::current().pixels(); }
Vec2 Camera::worldSize() const { return pixelSize() * (2 * size / pixelSize().y); }

Affine Camera::view() const { return viewOf(object.place.worldPosition(), pixelSize(), pixelSize().y / (2 * size)); }

Affine Camera::viewOf(Vec2 middle, Vec2 pixels, float pixelsPerUnit) {
  return {{pixelsPerUnit, 0}, {0, pixelsPerUnit}, pixels / 2 - middle * pixelsPerUnit};
}

static Known<Camera> camera{"Camera"};

}  // namespace engine
