// The line along which a forklift drives over the cells of its way. It tells where the forklift will be after each bit
// of it, so that forklifts can see beforehand whether they would meet.
#pragma once
#include "production/InGameAstar.hpp"

#include <vector>

// What a forklift covers of the ground.
struct ForkliftSpot {
  engine::Vec2 place;
  bool rises = false;  // it stands from the lower left to the upper right, else from the upper left to the lower right

  float gapTo(const ForkliftSpot& other) const;  // below 0 when they stand in each other
};

class ForkliftLane {
public:
  ForkliftLane() = default;
  // Beside the middle of the way: to the right by so many cells, which takes a few cells at both ends.
  ForkliftLane(const InGameAstar::Way& way, engine::Vec2 from, engine::Vec2 to, float right);

  struct Point {
    engine::Vec2 place;
    engine::Vec2 cell;   // of the way, the last one that was reached
    engine::Vec2 ahead;  // from there to the next one
  };
  Point after(float driven) const;
  const std::vector<engine::Vec2>& places() const { return places_; }  // beside each cell
  float length() const { return ends_.empty() ? 0 : ends_.back(); }

private:
  std::vector<engine::Vec2> cells_, places_;
  std::vector<float> ends_;  // how far it is to each of them
};
