// Darkens what lies behind a popup or a reward. Several of them together darken the game only as much as one, else it
// would sink into the night.
//
// A popup leaves its darkness to the AfterShade, which keeps it until the next screen is as dark, or fades it. It also
// reckons how dark each of them is, once everything that fades them has moved.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"

class PopupShade : public engine::Component {
public:
  void loaded() override;
  void enabled() override;
  void disabled() override;

  float add(float light);  // what it lacks when so much light comes through those above it; tells what it lets through
  void leave();            // hands its darkness over
  bool hasSunk() const;
  int order() const;
  int lastOrder() const { return lastOrder_; }  // when it was last reckoned
  static constexpr int isNew = -1;              // it never was
  float opacity() const;                        // with all that fades it
  float fullDarkness() const { return float(colour_.a) / 255; }

private:
  engine::Colour colour_;  // when it is alone
  int lastOrder_ = isNew;
};

class AfterShade : public engine::Component {
public:
  void keep(const PopupShade& gone);
  void lateUpdate(float seconds) override;

private:
  float add(float light, float wanted, float seconds);

  float level_ = 0;  // how dark the screen is to be, for whatever reason
  float kept_ = 0;   // seconds since the last shade went
};
