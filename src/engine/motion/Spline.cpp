/*
 * Turns control points into points at even distances along a smooth curve, and looks up places on
 * it by fraction. The constructor draws the curve finely and then measures off points_; at() and
 * pointAfter() bring a fraction into 0 to 1 with within() before they index points_.
 */
#include "engine/motion/Spline.hpp"

#include "engine/Values.hpp"

#include <cmath>

namespace engine {

// Each control point between the ends bends the way from the middle of one leg to the middle of the next.
static std::vector<Vec2> draw(const std::vector<Vec2>& controls) {
  constexpr int steps = 32;
  if (controls.size() < 3) return controls;
  std::vector<Vec2> drawn{controls.front()};
  for (size_t i = 1; i + 1 < controls.size(); ++i) {
    Vec2 bend = controls[i];
    // With "0 0, 2 0, 2 2" there is one bend, from the first point to the last; at t = 0.5 it
    // passes through 1.5 0.5.
    Vec2 from = i == 1 ? controls.front() : lerp(controls[i - 1], bend, 0.5f);
    Vec2 to = i + 2 == controls.size() ? controls.back() : lerp(bend, controls[i + 1], 0.5f);
    for (int step = 1; step <= steps; ++step) {
      float t = float(step) / steps;
      drawn.push_back(lerp(lerp(from, bend, t), lerp(bend, to, t), t));
    }
  }
  return drawn;
}

Spline::Spline(std::vector<Vec2> controls, float spacing) {
  std::vector<Vec2> drawn = draw(controls);
  if (drawn.empty()) return;
  for (size_t i = 1; i < drawn.size(); ++i) length_ += distance(drawn[i - 1], drawn[i]);
  // Rounded up, so that the pieces are not longer than spacing: a length of 1.05 at 0.1 gives 11.
  // At least one piece means two points or more in points_, even for a single control, and at()
  // relies on that.
  auto pieces = std::max(1, int(std::ceil(length_ / spacing)));
  points_.push_back(drawn.front());
  float passed = 0;  // up to drawn[at]
  size_t at = 0;
  for (int i = 1; i < pieces; ++i) {
    float wanted = length_ * float(i) / float(pieces);
    // The bound keeps drawn[at + 1] valid if rounding makes the sum fall short.
    while (at + 2 < drawn.size() && passed + distance(drawn[at], drawn[at + 1]) < wanted) {
      passed += distance(drawn[at], drawn[at + 1]);
      ++at;
    }
    points_.push_back(lerp(drawn[at], drawn[at + 1], (wanted - passed) / distance(drawn[at], drawn[at + 1])));
  }
  points_.push_back(drawn.back());
}

static float within(float fraction, PathEnd end) {
  // 1.25 becomes 0.25 for Loop and 0.75 for Reverse; exactly 1 stays the end.
  if (end == PathEnd::Loop && fraction > 1) fraction -= std::floor(fraction);
  if (end == PathEnd::Reverse) fraction = 1 - std::abs(1 - std::fmod(std::abs(fraction), 2.f));
  return fraction > 0 ? std::min(fraction, 1.f) : 0;
}

Vec2 Spline::at(float fraction, PathEnd end) const {
  if (points_.empty()) return {};
  float place = within(fraction, end) * float(points_.size() - 1);
  // Fraction 1 falls on the last point, which has no next one to blend with.
  size_t before = std::min(size_t(place), points_.size() - 2);
  return lerp(points_[before], points_[before + 1], place - float(before));
}

float Spline::fractionOf(size_t point) const {
  return point < points_.size() ? float(point) / float(points_.size() - 1) : 0;
}
size_t Spline::pointAfter(float fraction, PathEnd end) const {
  if (points_.empty()) return 0;
  return std::min(size_t(within(fraction, end) * float(points_.size() - 1)) + 1, points_.size() - 1);
}
size_t Spline::nearest(Vec2 place) const {
  auto closer = [place](Vec2 a, Vec2 b) { return distance(a, place) < distance(b, place); };
  // Without points this gives 0.
  return size_t(std::min_element(points_.begin(), points_.end(), closer) - points_.begin());
}

bool read(std::string_view text, Spline& value) {
  std::vector<Vec2> controls;
  if (!read(text, controls)) return false;
  value = Spline(std::move(controls));
  return true;
}

}  // namespace engine
