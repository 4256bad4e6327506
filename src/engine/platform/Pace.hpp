// Keeps pictures from coming faster than anybody can see them.
#pragma once
#include <chrono>

namespace engine {

class Pace {
public:
  void rest(double picturesASecond);  // until the next one is due; no time is made up for

private:
  std::chrono::steady_clock::time_point next_;
};

}  // namespace engine
