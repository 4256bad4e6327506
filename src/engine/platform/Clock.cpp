#include "engine/platform/Clock.hpp"

#include <ctime>

namespace engine {

double Clock::now() {
  timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);  // the other steady ones stand still while the machine sleeps
  return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

double Clock::tick() {
  double before = last_;
  last_ = now();
  return step_ > 0 ? step_ : last_ - before;
}

}  // namespace engine
