/*
 * Draws come from one shared 64-bit generator, which starts at random and which seed restarts;
 * ofLooks has its own.
 */
#include "framework/Random.hpp"

#include <algorithm>
#include <random>

static std::mt19937_64& generator() {
  static std::mt19937_64 one(std::random_device{}());
  return one;
}

void Random::seed(uint64_t number) { generator().seed(number); }

int Random::between(int from, int end) {
  return std::uniform_int_distribution(from, std::max(from, end - 1))(generator());
}

float Random::fraction() {
  constexpr int steps = 1 << 24;  // as fine as a float between 0 and 1 goes
  return float(between(0, steps + 1)) / float(steps);
}
int Random::ofLooks(int end) {
  // Never seeded, so each run goes through the same numbers here.
  static std::minstd_rand chance;
  return int(chance() % unsigned(end));
}
