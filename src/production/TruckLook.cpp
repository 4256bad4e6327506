/*
 * Turns a driving direction into one of eight headings and picks the sprites that match it. face()
 * stores the heading; spot() and the waking half of doze() read it, so a truck has to face
 * somewhere before either is called.
 */
#include "production/TruckLook.hpp"

#include "engine/Fields.hpp"

#include <cmath>
#include <numbers>

#include <fmt/core.h>

static engine::Known<TruckLook> known{"TruckLook"};

void TruckLook::fields(engine::Fields& f) {
  f.add<&TruckLook::picture, &TruckLook::Body, &TruckLook::Over, &TruckLook::Logs, &TruckLook::OverCab>(this);
}

static constexpr const char* headings[] = {"Right", "Back_Right", "Back",  "Back_Left",
                                           "Left",  "Front_Left", "Front", "Front_Right"};

// The stage is seen at a slant: roads that run along its diagonals rise by one unit in two.
void TruckLook::face(engine::Vec2 direction) {
  // A zero vector has no direction; atan2 would give 0 and turn a halting truck to the right.
  if (direction == engine::Vec2{}) return;
  // Doubling y undoes the slant: {2, 1} gives atan2(2, 2), which is 45 degrees and heading 1,
  // Back_Right.
  float angle = std::atan2(direction.y * 2, direction.x);
  // The rounded quotient lies between -4 and 4. Adding 8 keeps the remainder from being negative:
  // -2 becomes 6, Front, and both -4 and 4 become 4, Left.
  int heading = int(std::round(angle / (std::numbers::pi_v<float> / 4)) + 8) % 8;
  if (heading == heading_) return;
  heading_ = heading;
  if (OverCab) {
    static constexpr float ahead = 1.05f, above = 1.7f;
    float to = float(heading) * std::numbers::pi_v<float> / 4;
    // Halving the sine brings the slant back: heading 0 gives {1.05, 1.7}, heading 2 about {0,
    // 2.225}.
    OverCab->place.setPosition({std::cos(to) * ahead, std::sin(to) * ahead / 2 + above});
  }
  Body->setSprite(fmt::format("{}_{}", picture, headings[heading]));
  if (Over) Over->setSprite(fmt::format("{}_{}_Over", picture, headings[heading]));
  for (size_t i = 0; i < Logs.size(); ++i) Logs[i]->setSprite(fmt::format("TruckLog_{}_{}", headings[heading], i + 1));
}

void TruckLook::doze(bool asleep) {
  // face() returns early while the heading is unchanged, so waking has to restore the heading's
  // sprite here.
  Body->setSprite(asleep ? picture + "_Asleep" : fmt::format("{}_{}", picture, headings[heading_]));
}

// All logs are drawn at the truck's place: they lie behind its cab.
WoodSpot TruckLook::spot(int log) const {
  constexpr float bed = 0.5f, height = 0.7f;
  float angle = float(heading_) * std::numbers::pi_v<float> / 4;
  return {Logs[size_t(log)]->object, {-bed * std::cos(angle), height - bed * std::sin(angle) / 2}};
}

void TruckLook::setLogs(int count) {
  for (size_t i = 0; i < Logs.size(); ++i) Logs[i]->object.setActive(int(i) < count);
}
