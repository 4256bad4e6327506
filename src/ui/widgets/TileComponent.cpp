/*
 * Shifts a tiled image along a diagonal by an amount taken from the world's time.
 */
#include "ui/widgets/TileComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/World.hpp"

#include <cmath>

static engine::Known<TileComponent> known{"TileComponent"};

void TileComponent::fields(engine::Fields& f) { f.add<&TileComponent::moveSpeed, &TileComponent::direction>(this); }

void TileComponent::update(float) {
  static constexpr engine::Vec2 ways[] = {{1, -1}, {-1, -1}, {1, 1}, {-1, 1}};
  // fmod drops whole pictures: at 0.1 a second, 25 seconds give 2.5, so the shift is 0.5.
  float moved = float(std::fmod(engine::World::current().time() * moveSpeed, 1));
  object.get<engine::Image>()->tileShift = ways[int(direction)] * moved;
}
