// Makes an object of the stage answer taps.
//
//   for (BoxCollider* hit : BoxCollider::at(camera.toWorld(pixel)))
//     if (hit->object.tag == "Truck") ...
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

#include <vector>

namespace engine {

class BoxCollider : public Component {
public:
  Vec2 offset;              // of its middle, from the object's pivot
  Vec2 size{1, 1};          // in the object's own units; files write box="2 1"
  bool comesFirst = false;  // before all that are drawn above it, whose boxes may reach beyond their pictures

  bool contains(Vec2 world) const;
  // All working ones at this point of the world. Of equals, what is drawn topmost comes first.
  static std::vector<BoxCollider*> at(Vec2 world);

  void fields(Fields& f) override;
  void enabled() override;
  void disabled() override;
};

}  // namespace engine
