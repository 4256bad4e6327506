#include "save/MemoryStore.hpp"
#include "save/RandomPlayer.hpp"

#include <chrono>

#include <gtest/gtest.h>

// Saving happens within a frame. The benchmarks measure it closely; this notices when it has become many times slower.
TEST(SaveTimeTest, ALatePlayersSaveFitsIntoAFrame) {
  if (!Tables::IsCreate()) Tables::Create();
  GameRoot root;
  auto& user = GameRoot::UserData();
  user.useStore(std::make_unique<MemoryStore>(std::make_shared<MemoryStore::Disk>()));
  RandomPlayer(1, 200).play(user);
  using Clock = std::chrono::steady_clock;
  auto best = Clock::duration::max();
  for (int i = 0; i < 20; ++i) {
    auto start = Clock::now();
    ASSERT_TRUE(user.SaveFile());
    best = std::min(best, Clock::now() - start);
  }
  EXPECT_LT(best, std::chrono::milliseconds(15));
}
