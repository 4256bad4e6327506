// The part of the attribution that lives in the scene, on the root's object SDKObject: it introduces this installation
// to the server. Without it the attribution counts as ready at once.
#pragma once
#include "engine/Component.hpp"

#include <string>

class AttributionKit : public engine::Component {
public:
  static inline engine::Ref<AttributionKit> instance;

  void begin(const std::string& id);
  void loaded() override { instance = this; }
};
