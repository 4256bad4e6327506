// How a motion speeds up and slows down: a curve from 0 to 1 over a time from 0 to 1.
#pragma once

namespace engine {

enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InQuint,
  OutQuint,
  InOutQuint,
  InExpo,
  OutExpo,
  InOutExpo,
  InBack,
  OutBack,
  InOutBack,
  OutElastic,
  OutBounce,
};

float eased(Ease ease, float time);

}  // namespace engine
