/*
 * Turns a way of grid cells into a line of places beside it, and finds the point on that line for
 * a distance driven. The constructor shifts each cell sideways and adds up the distances; after
 * then searches those sums. gapTo compares the ground that two forklifts cover.
 */
#include "production/ForkliftLane.hpp"

#include <algorithm>
#include <cmath>

using engine::Vec2;

// --- the ground that it covers, seen along the two directions in which everything stands and drives ---

static constexpr float halfLength = 0.44f, halfWidth = 0.25f;

float ForkliftSpot::gapTo(const ForkliftSpot& other) const {
  Vec2 way = other.place - place;
  auto half = [](bool isAlong) { return isAlong ? halfLength : halfWidth; };
  float rising = std::abs(way.x / 2 + way.y) - half(rises) - half(other.rises);
  float falling = std::abs(way.x / 2 - way.y) - half(!rises) - half(!other.rises);
  return std::max(rising, falling);
}

// --- the lane ---

static Vec2 rightOf(Vec2 ahead) { return {ahead.y * 2, -ahead.x / 2}; }

ForkliftLane::ForkliftLane(const InGameAstar::Way& way, Vec2 from, Vec2 to, float right) {
  constexpr float change = 3;  // cells
  Vec2 start = from - way.front()->WorldPos, end = to - way.back()->WorldPos;
  size_t last = way.size() - 1;
  for (size_t i = 0; i <= last; ++i) {
    Vec2 cell = way[i]->WorldPos;
    Vec2 in = i > 0 ? cell - way[i - 1]->WorldPos : Vec2{}, out = i < last ? way[i + 1]->WorldPos - cell : Vec2{};
    bool turns = distance(in, out) > 0.01f;
    // In a bend both steps are added, which moves the place diagonally towards the corner and
    // keeps the lane equally far from both legs.
    Vec2 side = rightOf(turns ? in + out : in) * right;
    // The shift grows over three cells: at 0, 1, 2 and 3 begun is 0, 1/3, 2/3 and 1. It fades
    // likewise at the end, so the line starts exactly at from and ends at to.
    float begun = std::min(float(i) / change, 1.f), left = std::min(float(last - i) / change, 1.f);
    cells_.push_back(cell);
    places_.push_back(cell + (start * (1 - begun) + side * begun) * left + end * (1 - left));
  }
  if (last == 0) {  // it only moves within its cell
    cells_.push_back(cells_[0]);
    places_ = {from, to};
  }
  ends_ = {0};
  for (size_t i = 1; i < places_.size(); ++i) ends_.push_back(ends_.back() + distance(places_[i - 1], places_[i]));
}

// Needs a lane built from a way. With ends at 0, 1 and 3, a distance of 2 lies halfway between the
// second and the third place; distances outside the lane give its first or last place.
ForkliftLane::Point ForkliftLane::after(float driven) const {
  size_t next = size_t(std::upper_bound(ends_.begin(), ends_.end(), driven) - ends_.begin());
  next = std::clamp<size_t>(next, 1, ends_.size() - 1);
  float part = ends_[next] - ends_[next - 1], past = std::clamp(driven - ends_[next - 1], 0.f, part);
  Vec2 place = part > 0 ? lerp(places_[next - 1], places_[next], past / part) : places_[next];
  return {place, cells_[next - 1], cells_[next] - cells_[next - 1]};
}
