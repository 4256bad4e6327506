// Darkens what lies behind a popup or a reward. Several of them together darken the game only as much as one, else it
// would sink into the night.
//
// A popup leaves its darkness to the AfterShade, which keeps it until the next screen is as dark, or fades it.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

class PopupShade : public engine::Component {
public:
  void loaded() override;
  void enabled() override;
  void disabled() override;
  void update(float seconds) override;

  int order() const;
  float opacity() const;   // with all that fades it
  float darkness() const;  // 0 to 1, as it is drawn
  float fullDarkness() const { return float(colour_.a) / 255; }

private:
  engine::Colour colour_;  // when it is alone
};

class AfterShade : public engine::Component {
public:
  void keep(const PopupShade& gone);
  void update(float seconds) override;

private:
  float level_ = 0;  // how dark the screen is to be, for whatever reason
  float kept_ = 0;   // seconds since the last shade went
};
