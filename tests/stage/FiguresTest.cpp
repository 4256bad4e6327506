// Managers and others who stand about, also in places that nobody has built yet.
#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/figures/InGameManager.hpp"
#include "production/InGamePath.hpp"
#include "shop/BuffSystem.hpp"
#include "stage/Effect.hpp"
#include "stage/PlayedGame.hpp"
#include "stage/props/CharacterParts.hpp"
#include "ui/stage/Tip.hpp"
#include "village/VillageData.hpp"

#include <gtest/gtest.h>

namespace {

// The object goes into the current world, so a PlayedGame has to exist before this is called.
engine::Object& place(std::string_view file) {
  auto& object = engine::Prefab::fromText("test", file).instantiate(engine::World::current().root());
  object.setActive(true);
  return object;
}

TEST(Figures, AManagerOfTheVillageAppearsOnceWithHisHouse) {
  PlayedGame game;
  auto& village = place(R"(Group Village
  InGamePath Way mainPath="0 0, 4 0" speed=1
  InGameManagerVillage Landlord with="Sprite Animator" states=Manager ManagerIdx=10001 roadPath=Way LegendGemManagerTr=none
)");
  auto& landlord = *village.below<InGameManager>()[0];
  // Owning the manager isn't enough: he stays hidden without a house and also while its level is
  // 0.
  game.run("manager 10001 1");
  game.play(1);
  EXPECT_FALSE(landlord.object.activeSelf());
  auto& house = villageRecord().VillageHouseDict.add(1, 1, GameTime{}, 0, 0, 0, 1);
  game.play(1);
  EXPECT_FALSE(landlord.object.activeSelf()) << "it isn't built";
  // Only the record changes here; nothing tells the figure, which has to notice the new level by
  // itself while the game plays.
  house.level = 1;
  game.play(2);
  EXPECT_TRUE(landlord.object.activeSelf());
  engine::Vec2 before = landlord.position();
  // The path begins at 0 and he walks at speed 1, so after two seconds he can't have reached 3.
  EXPECT_LT(before.x, 3);
  house.level = 2;
  game.play(0.1);
  // In a tenth of a second he walks about 0.1, so half a unit allows for his step but not for a
  // jump along the path.
  EXPECT_LT(distance(landlord.position(), before), 0.5f) << "he isn't put back";
}

// For each part the best grade that was asked for.
TEST(Figures, WearTheBestCostumeThatTheyMay) {
  PlayedGame game;
  auto& cat = place(R"(CostumeEquip Cat
  CostumeSet Hair_0 keyIdx=1
  CostumeSet Hair_2 keyIdx=1 keyGrade=2
  CostumeSet Hair_5 keyIdx=1 keyGrade=5
)");
  // The names of all visible pieces are joined, so two worn at once would give "Hair_0Hair_2" and
  // fail.
  auto worn = [&] {
    std::string names;
    for (auto& piece : cat.children())
      if (piece->activeSelf()) names += piece->name;
    return names;
  };
  EXPECT_EQ(worn(), "Hair_0");
  // Grade 3 allows Hair_0 and Hair_2, and the higher one wins; 9 allows all three. Going back to 0
  // checks that a better piece is taken off again.
  for (auto& [grade, name] : {std::pair{3, "Hair_2"}, {9, "Hair_5"}, {0, "Hair_0"}}) {
    cat.get<CostumeEquip>()->UpdateCostume(Config::CostumeParts::Hair, 1, grade);
    EXPECT_EQ(worn(), name) << grade;
  }
  // No piece has key 7, so nothing is worn, not even the hair from before.
  cat.get<CostumeEquip>()->UpdateCostume(Config::CostumeParts::Hair, 7, 9);
  EXPECT_EQ(worn(), "");
}

TEST(Figures, ABoosterFillsATipJarByWholeTimes) {
  PlayedGame game;
  auto& jar = *place("Tip Jar ValueTrans=Jar").get<Tip>();
  auto& money = GameRoot::UserData().CurMode->Money;
  BigInteger before = money;
  jar.AddPrice(120);
  // The booster comes after the money is in the jar, so it has to count when the jar is emptied.
  // Of 2.7 only the whole 2 is used: 120 becomes 240, not 324.
  GameRoot::BuffSystem().AddBuff(BuffSystem::Boost, 1, 2.7f, BuffSystem::SlotGroupAll, -1, 0);
  jar.OnClick();
  EXPECT_EQ(money.get() - before, 240);
  EXPECT_FALSE(jar.isActive());
}

TEST(Effects, AllOfThemPlayAndEnd) {
  PlayedGame game;
  auto playing = [] {
    int count = 0;
    for (auto* effect : engine::World::current().root().below<Effect>()) count += effect->object.active();
    return count;
  };
  for (auto name : {"ClickEffect",
                    "ClickEffect02",
                    "ClickFacilityEffect",
                    "DiceEffect",
                    "DirectMakeEffect",
                    "DustEffect",
                    "FacilityEarnGoldEffect",
                    "FacilityEndChangeClawSecond",
                    "FacilityEndChangeClawThird",
                    "FacilityInfluencerEffect",
                    "FacilityLvUpEffect",
                    "FacilityOpenEffect",
                    "FacilitySlotEffect",
                    "FacilityUpgradeEffect",
                    "GetGoldEffect",
                    "SlotClearEffect",
                    "StageClearEffect",
                    "StageOpenEffect",
                    "StarTrailEffect",
                    "UpgradeEffect",
                    "WorldStageopenEffect",
                    "IconTextEffect",
                    "ManagerTalkEffect"}) {
    // The game may have effects of its own on show, so the count is compared with the one just
    // before the command.
    int before = playing();
    game.run(std::string("effect ") + name);
    game.play(0.2);
    EXPECT_EQ(playing(), before + 1) << name;
    // Together with the 0.2 seconds above, an effect has 2.7 seconds to end and leave the count as
    // it was.
    game.play(2.5);
    EXPECT_EQ(playing(), before) << name;
  }
}

}  // namespace
