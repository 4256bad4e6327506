// Darkens what lies behind a popup. Several popups together darken the game only as much as one, else it would sink
// into the night.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

class PopupShade : public engine::Component {
public:
  void loaded() override;
  void enabled() override;
  void disabled() override;
  void update(float seconds) override;

private:
  int order() const;
  float darkness() const;  // 0 to 1, as it is drawn

  engine::Colour colour_;  // when it is alone
};
