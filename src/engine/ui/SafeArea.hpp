// Keeps its object clear of notches and rounded corners.
#pragma once
#include "engine/Component.hpp"

namespace engine {

class SafeArea : public Component {
public:
  void enabled() override;
  void lateUpdate(float seconds) override;
};

}  // namespace engine
