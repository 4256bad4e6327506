// Seconds since the clock was made, never backwards. A fixed clock moves only by its step, so that headless play gives
// the same game every time.
#pragma once
#include <chrono>

namespace engine {

class Clock {
public:
  explicit Clock(double fixedStep = 0) : step_(fixedStep) {}  // 0: the real time

  // Time since the last call, at most a quarter of a second: after a pause the game goes on where it was.
  double tick();
  double seconds() const { return seconds_; }  // at the last tick

private:
  using Real = std::chrono::steady_clock;
  double step_, seconds_ = 0;
  Real::time_point last_ = Real::now();
};

}  // namespace engine
