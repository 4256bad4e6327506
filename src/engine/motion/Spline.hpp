// A smooth way through the plane, travelled at an even speed. It begins at the first control point, ends at the last
// one and is drawn towards those between, so it leaves along the first leg and arrives along the last: a road's turn is
// written "0 0, 2 0, 2 2" and joins the straight roads at both ends without a kink. Two points make a straight line.
#pragma once
#include "engine/Geometry.hpp"

#include <string_view>
#include <vector>

namespace engine {

enum class PathEnd { Loop, Reverse, Stop };  // what comes after fraction 1

class Spline {
public:
  Spline() = default;
  explicit Spline(std::vector<Vec2> controls, float spacing = 0.1f);

  Vec2 at(float fraction, PathEnd end = PathEnd::Stop) const;  // 0: the start, 1: the end
  float length() const { return length_; }

  // The curve as points at even distances.
  const std::vector<Vec2>& points() const { return points_; }
  float fractionOf(size_t point) const;
  size_t pointAfter(float fraction, PathEnd end = PathEnd::Stop) const;
  size_t nearest(Vec2 place) const;  // the first of equals

private:
  std::vector<Vec2> points_;
  float length_ = 0;
};

bool read(std::string_view text, Spline& value);  // "0 0, 2 0, 2 2"

}  // namespace engine
