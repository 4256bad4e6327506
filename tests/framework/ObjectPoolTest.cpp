/*
 * Checks a pool that lends out copies of a prefab. Requests made before the prefab has arrived
 * wait for a frame of the world, and a copy that is given back goes inactive and waits to be lent
 * again. The fixture provides an asset folder with a single prefab, and the callback from take()
 * collects the copies in the order in which they are handed out.
 */
#include "engine/Fields.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/World.hpp"
#include "framework/ObjectPool.hpp"

#include <gtest/gtest.h>

namespace {

struct Chip : engine::Component {};
engine::Known<Chip> chip{"Chip"};

// Works with assets of its own: a single prefab.
class Pool : public testing::Test {
protected:
  Pool() {
    folder_.write("prefabs/Chip.ui", "Chip Chip\n");
    engine::useAssets(folder_ / "");
  }
  ~Pool() override {
    // Prefabs loaded from the temporary folder must not outlive it, or a later test could still
    // get this one.
    engine::Prefab::forgetAll();
    engine::useAssets("");
  }
  auto take() {
    return [this](Chip& item) { taken.push_back(&item); };
  }

  engine::World world;
  ObjectPool<Chip> pool;
  std::vector<Chip*> taken;

private:
  TemporaryFolder folder_;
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
  // The returned copy comes up only at the third request, because two others stand before it in
  // the line.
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

TEST_F(Pool, ForgetsNoRequestWhenACopyComesBackMeanwhile) {
  pool.Init("Chip", world.root(), 1, nullptr);
  world.frame(0.1f);
  pool.Get(take());
  pool.Get(take());
  pool.Get(take());
  // The one copy made ahead answers the first request at once, which at(0) relies on: it throws if
  // nothing was taken yet.
  pool.Return(*taken.at(0));
  pool.Get(take());
  world.frame(0.1f);
  EXPECT_EQ(taken.size(), 4u);
}
