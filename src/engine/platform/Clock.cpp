#include "engine/platform/Clock.hpp"

#include <algorithm>

namespace engine {

double Clock::tick() {
  auto now = Real::now();
  double passed = std::chrono::duration<double>(now - last_).count();
  last_ = now;
  return step_ > 0 ? step_ : std::min(passed, 0.25);
}

}  // namespace engine
