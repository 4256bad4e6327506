/*
 * Sleeps until one step after the last due time; if that has passed, counting starts again from
 * now, so no burst follows a slow picture.
 */
#include "engine/platform/Pace.hpp"

#include <algorithm>
#include <thread>

namespace engine {

using Clock = std::chrono::steady_clock;

void Pace::rest(double picturesASecond) {
  auto step = std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(1 / picturesASecond));
  next_ = std::max(next_ + step, Clock::now());
  std::this_thread::sleep_until(next_);
}

}  // namespace engine
