// Effects are kept for the next time, and none outlives its scene.
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/effects/IconTextEffect.hpp"
#include "stage/effects/ItemUpgradeEffect.hpp"
#include "stage/EffectSystem.hpp"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Members are built in the order they are declared, so root has to stand before effects, which is
// taken from it. The references in played turn empty when their effect is destroyed.
struct EffectSystemTest : testing::Test {
  World world;
  Screen screen{world, {1080, 1920}};
  GameRoot root;
  EffectSystem& effects = GameRoot::EffectSystem();
  std::vector<Ref<Effect>> played;

  EffectSystemTest() {
    GameRoot::UISystem().UIRootT = &screen.ui();
    GameRoot::UISystem().WorldCanvas = &screen.worldUI();
  }
  // The callback that fills played comes with a later frame while an effect is new, so run has to
  // follow. An effect that is played again is set up at once.
  void earn(Vec2 place, Object* follow = nullptr) {
    effects.MultiPlay<IconTextEffect>(place,
                                      {&effects,
                                       [this](IconTextEffect& effect) {
                                         effect.SetText("12", true);
                                         effect.SetAutoRemove(true, 1.5f);
                                         played.emplace_back(&effect);
                                       }},
                                      follow);
  }
  void run(float seconds) {
    for (float step = 0.05f; seconds > 0; seconds -= step) world.frame(step);
  }
};

TEST_F(EffectSystemTest, TheFirstThatIsOverPlaysAgain) {
  Object& truck = world.root().addChild("Truck");
  earn({1, 2});
  run(0.5f);
  earn({3, 4}, &truck);
  run(0.1f);
  ASSERT_EQ(played.size(), 2u);
  EXPECT_EQ(played[0]->object.place.worldPosition(), (Vec2{1, 2}));
  truck.place.setWorldPosition({7, 7});
  run(0.1f);
  EXPECT_NEAR(distance(played[1]->object.place.worldPosition(), {7, 7}), 0, 1e-3);
  // The second effect began half a second after the first and lasts 1.5 seconds, so by now both
  // are over.
  run(2);
  EXPECT_FALSE(played[0]->object.active() || played[1]->object.active());
  earn({5, 6});
  ASSERT_EQ(played.size(), 3u);
  EXPECT_EQ(played[2], played[0]);
  // One second is within the new 1.5; with its old time the effect would be gone already.
  run(1);
  EXPECT_TRUE(played[2]->object.active()) << "its time began anew";
}

TEST_F(EffectSystemTest, WhatTheLastSceneWantedNeverArrives) {
  earn({1, 2});
  run(0.1f);
  earn({1, 2});
  effects.Play<ItemUpgradeEffect>({1, 2});
  // The first effect is playing, the second is asked for but hasn't arrived. Clear has to destroy
  // the one and drop the other, so played stays at one entry, now empty.
  effects.Clear();
  run(0.1f);
  ASSERT_EQ(played.size(), 1u);
  EXPECT_FALSE(played[0]);
  EXPECT_EQ(effects.Get<ItemUpgradeEffect>(), nullptr);
  EXPECT_TRUE(screen.worldUI().below<Effect>().empty());
}

}  // namespace
