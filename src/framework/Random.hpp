// The game's one source of chance. Seeded anew, it repeats itself, so the order of draws is part of what a draw does.
#pragma once
#include <cstdint>

struct Random {
  static void seed(uint64_t number);  // without one, each run differs

  static int between(int from, int end);  // end is drawn only when it is from
  static float fraction();                // 0 to 1, both included
  static int ofLooks(int end);            // from 0, for what is only seen: the game's own draws stay as they are
};
