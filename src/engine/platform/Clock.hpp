// Measures the frames. A fixed clock moves by its step alone, so that headless play gives the same game every time.
#pragma once
#include <chrono>

namespace engine {

class Clock {
public:
  explicit Clock(double fixedStep = 0) : step_(fixedStep) {}  // 0: the real time

  // Time since the last call, at most a quarter of a second: after a pause the game goes on where it was.
  double tick();

private:
  using Real = std::chrono::steady_clock;
  double step_;
  Real::time_point last_ = Real::now();
};

}  // namespace engine
