/*
 * Turns a share of the time into a share of the way. eased() settles both ends and the single
 * shapes itself; for the rest it takes a family's slow beginning from in() and mirrors it.
 */
#include "engine/motion/Ease.hpp"

#include <cmath>
#include <numbers>

namespace engine {

static constexpr float pi = std::numbers::pi_v<float>;

// The slow beginnings; ends and middles are made from them.
static float in(Ease family, float t) {
  switch (family) {
    case Ease::InSine:
      return 1 - std::cos(t * pi / 2);
    case Ease::InQuad:
      return t * t;
    case Ease::InCubic:
      return t * t * t;
    case Ease::InQuart:
      return t * t * t * t;
    case Ease::InQuint:
      return t * t * t * t * t;
    case Ease::InExpo:
      return t <= 0 ? 0 : std::exp2(10 * t - 10);
    case Ease::InBack:
      return t * t * (2.70158f * t - 1.70158f);
    default:
      return t;
  }
}

static float bounce(float t) {
  constexpr float n = 7.5625f, d = 2.75f;
  if (t < 1 / d) return n * t * t;
  if (t < 2 / d) return t -= 1.5f / d, n * t * t + 0.75f;
  if (t < 2.5f / d) return t -= 2.25f / d, n * t * t + 0.9375f;
  return t -= 2.625f / d, n * t * t + 0.984375f;
}

float eased(Ease ease, float t) {
  if (t <= 0) return 0;
  if (t >= 1) return 1;
  if (ease == Ease::Linear) return t;
  if (ease == Ease::OutElastic) return std::exp2(-10 * t) * std::sin((10 * t - 0.75f) * 2 * pi / 3) + 1;
  if (ease == Ease::OutBounce) return bounce(t);
  // Rests on the order of the enum: after Linear each family has three values in a row. Value 5
  // gives place 1 and family 4.
  int place = (int(ease) - 1) % 3;  // in, out, in and out of the same family
  Ease family = Ease(int(ease) - place);
  if (place == 0) return in(family, t);
  if (place == 1) return 1 - in(family, 1 - t);
  // Two half-sized copies meet at 0.5, the second one turned round: InQuad's family at 0.75 gives
  // 1 - 0.25 / 2 = 0.875.
  return t < 0.5f ? in(family, 2 * t) / 2 : 1 - in(family, 2 - 2 * t) / 2;
}

}  // namespace engine
