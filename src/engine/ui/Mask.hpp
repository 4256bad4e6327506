// Cuts off whatever leaves the object's box, and lets no touch through to it.
#pragma once
#include "engine/Component.hpp"

namespace engine {

class Mask : public Component {
public:
  void show(DrawList& list) override;
};

}  // namespace engine
