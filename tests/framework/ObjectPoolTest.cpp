#include "engine/Fields.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/World.hpp"
#include "framework/ObjectPool.hpp"

#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>
#include <unistd.h>

namespace {

struct Chip : engine::Component {};
engine::Known<Chip> chip{"Chip"};

// Works with assets of its own: a single prefab.
class Pool : public testing::Test {
protected:
  Pool() {
    std::filesystem::create_directories(folder_ / "prefabs");
    std::ofstream(folder_ / "prefabs/Chip.ui") << "Chip Chip\n";
    engine::useAssets(folder_);
  }
  ~Pool() override {
    engine::Prefab::forgetAll();
    engine::useAssets("");
    std::filesystem::remove_all(folder_);
  }
  auto take() {
    return [this](Chip& item) { taken.push_back(&item); };
  }

  engine::World world;
  ObjectPool<Chip> pool;
  std::vector<Chip*> taken;

private:
  std::filesystem::path folder_ = std::filesystem::temp_directory_path() / ("pool-" + std::to_string(getpid()));
};

}  // namespace

TEST_F(Pool, ReusesWhatComesBack) {
  int loaded = 0;
  pool.Init("Chip", world.root(), 2, [&] { ++loaded; });
  pool.Get(take());
  EXPECT_TRUE(taken.empty()) << "nothing has arrived yet";
  world.frame(0.1f);
  EXPECT_EQ(loaded, 1);
  ASSERT_EQ(taken.size(), 1u);
  EXPECT_TRUE(taken[0]->object.active());

  pool.Return(*taken[0]);
  EXPECT_FALSE(taken[0]->object.active());
  for (int i = 0; i < 3; ++i) pool.Get(take());
  EXPECT_EQ(taken.back(), taken[0]) << "what came back last is handed out last";
}

TEST_F(Pool, AnswersRequestsTogether) {
  pool.Init("Chip", world.root(), 0, nullptr);
  pool.Get(take());
  pool.Get(take());
  world.frame(0.1f);
  ASSERT_EQ(taken.size(), 2u);
  EXPECT_NE(taken[0], taken[1]);
}
