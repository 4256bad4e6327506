#include "stage/SwayingSprite.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/World.hpp"

#include <cmath>

static engine::Known<SwayingSprite> known{"SwayingSprite"};

void SwayingSprite::fields(engine::Fields& f) {
  Sprite::fields(f);
  f.add<&SwayingSprite::sway>(this);
}

// Gusts pass over the stage from left to right. Between them it is calm, since leaning pictures take long to draw.
static float wind(engine::Vec2 place, double time) {
  double gust = std::sin(time * 0.7 - place.x * 0.5 - place.y * 0.1);
  return gust < 0.5 ? 0 : float((gust - 0.5) * 2 * std::sin(time * 2.3 - place.x * 0.8));
}

void SwayingSprite::draw(engine::Painter& painter, const engine::Look& look) const {
  engine::Look leaning = look;
  float lean = sway * wind(object.place.worldPosition(), engine::World::current().time());
  leaning.place = look.place * engine::Affine{{1, 0}, {lean, 1}, {}};
  Sprite::draw(painter, leaning);
}
