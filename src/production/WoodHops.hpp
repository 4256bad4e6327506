// Pieces of wood hop from place to place instead of jumping: tree to pile, pile to truck, truck to yard, storage to
// fork and back. Only the picture travels; whoever moves the wood has already done so.
//
//   WoodHops::hop(*picture, truckPlace);  // it appears there and lands where it lies now
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

#include <vector>

class WoodHops : public engine::Component {
public:
  static constexpr float time = 0.35f;  // seconds in the air

  // From a place of the world, so many seconds later; until then the picture can't be seen. Nothing hops out of sight,
  // nor where enough is in the air already.
  static void hop(engine::Object& picture, engine::Vec2 from, float after = 0);

  void update(float seconds) override;

private:
  struct Hop {
    engine::Ref<engine::Object> picture;
    engine::Vec2 from, to;  // seen from the picture's parent
    float height;           // as well
    float seconds;          // since it took off
  };

  std::vector<Hop> hops_;
};
