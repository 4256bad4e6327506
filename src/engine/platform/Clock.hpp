// Measures the frames. A fixed clock moves by its step alone, so that headless play gives the same game every time.
#pragma once
namespace engine {

class Clock {
public:
  explicit Clock(double fixedStep = 0) : step_(fixedStep) {}  // 0: the real time

  double tick();  // the time since the last call, also what the machine has slept

private:
  static double now();
  double step_, last_ = now();
};

}  // namespace engine
