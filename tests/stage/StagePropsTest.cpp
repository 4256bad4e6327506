// Small things of the stage: pictures that follow each other, and groups that appear step by step.
#include "engine/Prefab.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "stage/SpriteAnimation.hpp"
#include "stage/StageObjectGroupActive.hpp"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// The members are built in this order and taken down in reverse, so the world is there before the
// screen and outlasts both others.
struct StagePropsTest : testing::Test {
  World world;
  Screen screen{world, {1080, 1920}};
  GameRoot root;
  Object& show(std::string_view file) {
    // The object is hung below the root of the world and switched on here, so each test starts
    // with active objects.
    Object& object = Prefab::fromText("test", file).instantiate(world.root());
    object.setActive(true);
    return object;
  }
};

TEST_F(StagePropsTest, PicturesFollowEachOtherInTheirTimes) {
  Object& cat = show(R"(Sprite Cat with=SpriteAnimation IsRandomPlayer=no OnAwakePlayAniName=Wave
  infos aniName=Idle list="A 0.1, B 0.2, C 0.1"
  infos aniName=Wave nextAniName=Idle loop=no list="W"
  infos aniName=Sleep loop=no list="Y, Z 5"
)");
  auto& animation = *cat.get<SpriteAnimation>();
  // The time of a whole round: 0.1 + 0.2 + 0.1.
  EXPECT_FLOAT_EQ(animation.GetAniPlayTime("Idle"), 0.4f);
  // Notes the picture before it moves on by 0.06 seconds, so the first letter is what was there
  // before any time passed.
  auto steps = [&](int count) {
    std::string shown;
    for (int i = 0; i < count; ++i) {
      shown += cat.get<Sprite>()->sprite();
      animation.PlayFrame(0.06f);
    }
    return shown;
  };
  // Wave comes first because it is named for the start. It doesn't loop, so Idle follows, and the
  // A after C shows its second round.
  EXPECT_EQ(steps(14), "WWWAAABBBBCAAA") << "it goes on to Idle, which goes round";
  animation.Play("Sleep");
  EXPECT_EQ(steps(5), "YYYZZ");
  // One step longer than the whole animation must not run past its last picture.
  animation.PlayFrame(9);
  EXPECT_EQ(steps(5), "ZZZZZ") << "it rests";
  // A name that isn't in the list leaves the picture as it was.
  animation.Play("Unknown");
  EXPECT_EQ(cat.get<Sprite>()->sprite(), "Z");
}

TEST_F(StagePropsTest, GroupsAppearAndTakeInLateComers) {
  Object& stage = show(R"(StageObjectGroupActive Stage
  StepObjects Step=step1 Objects="Debarker Forklift"
  StepObjects Step=step2 Objects=Room
  Group Debarker
  Group Forklift
  Group Room
)");
  auto& groups = *stage.get<StageObjectGroupActive>();
  Object& sign = stage.addChild("Sign");
  // The sign isn't named in the text above, but from here on it must follow step1 like the others.
  groups.AddDynamicObject("step1", sign);
  groups.SetActive("step1", false);
  // No such step exists, and asking for it must change nothing.
  groups.SetActive("step9", false);
  EXPECT_FALSE(stage.find("Debarker")->active() || stage.find("Forklift")->active() || sign.active());
  EXPECT_TRUE(stage.find("Room")->active());
  groups.SetActive("step1", true);
  EXPECT_TRUE(stage.find("Debarker")->active() && sign.active());
}

}  // namespace
