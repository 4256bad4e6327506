/*
 * Answers where a traveller is on a fixed route, from a ratio, a time or a point's number. Times
 * are divided by totalTime and take the same way as ratios. The spline is kept as seen from this
 * object, so points are turned into world places on the way out, and a world place into a local
 * one on the way in.
 */
#include "production/InGamePath.hpp"

#include "engine/Fields.hpp"

using engine::PathEnd;
using engine::Vec2;

static engine::Known<InGamePath> known{"InGamePath"};

void InGamePath::fields(engine::Fields& f) {
  f.add<&InGamePath::mainPath, &InGamePath::State, &InGamePath::totalTime, &InGamePath::speed, &InGamePath::yields>(
      this);
}
void InGamePath::loaded() {
  // A speed above 0 replaces whatever totalTime was set: a route 10 long at speed 2 takes 5
  // seconds. With speed 0 the time stands.
  if (speed > 0) totalTime = mainPath.length() / speed;
}

Vec2 InGamePath::GetPathByRatio(float ratio, PathEnd inst) const {
  return object.place.toWorld(mainPath.at(ratio, inst));
}
Vec2 InGamePath::GetPathByTime(float time, PathEnd inst) const { return GetPathByRatio(time / totalTime, inst); }

Vec2 InGamePath::directionAt(float ratio) const {
  constexpr float nearby = 0.02f;
  // The direction comes from two samples 0.04 of the route apart. At ratio 1 the later sample
  // stays at the end, so the earlier one alone decides.
  Vec2 step = GetPathByRatio(ratio + nearby) - GetPathByRatio(ratio - nearby);
  float length = step.length();
  // When both samples fall on one place there is nothing to divide by, and the answer is to the
  // right.
  return length > 0 ? step / length : Vec2{1, 0};
}

Vec2 InGamePath::GetPathIndex(int idx) const {
  // This point is returned as it is, not moved by the object's place.
  if (idx < 0 || idx >= GetPathIndexMax()) return {5000, 0};
  return object.place.toWorld(mainPath.points()[size_t(idx)]);
}
float InGamePath::GetTimebyIdx(int idx) const { return idx < 0 ? 0 : mainPath.fractionOf(size_t(idx)); }
int InGamePath::GetPathIdxAtRatio(float ratio, PathEnd inst) const { return int(mainPath.pointAfter(ratio, inst)); }
int InGamePath::GetPathIdxAtTime(float time, PathEnd inst) const { return GetPathIdxAtRatio(time / totalTime, inst); }
int InGamePath::GetRatioByIdx(Vec2 place) const { return int(mainPath.nearest(object.place.toLocal(place))); }
