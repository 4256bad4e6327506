/*
 * Checks who owns manager cards, when a manager works by himself, how buffs add up and how a
 * legendary skill cools down. The fixture creates the card system for a new player. Most tests
 * then put a card straight into the data of the current sawmill, ask the system about it and
 * change its level, the stage or the clock between two questions. The system must therefore answer
 * from the current records rather than from what it read earlier.
 */
#include "framework/NewPlayer.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/BuffSystem.hpp"

class ManagerCardSystemTest : public NewPlayer {
protected:
  ManagerCardSystemTest() { managers().Create(); }
  ManagerCardSystem& managers() { return GameRoot::ManagerCardSystem(); }
};

TEST_F(ManagerCardSystemTest, TheEventSawmillHasItsOwnCards) {
  managers().AddManagerCardData(16, 1);
  enterEvent();
  EXPECT_EQ(ManagerCardSystem::FindManagerCardData(16), nullptr);
  // In the event the reward for manager 16 counts for 1016. Its 2 cards and the 3 added next share
  // one row of 5.
  GameRoot::UserData().SetReward(Config::RewardType::Card, 16, 2, false);
  managers().AddManagerCardData(1016, 3);
  ASSERT_EQ(mode().ManagerCardData.size(), 1u);
  EXPECT_EQ(mode().ManagerCardData[0].ManagerIdx, 1016);
  EXPECT_EQ(mode().ManagerCardData[0].CardCount(), 5);
}

TEST_F(ManagerCardSystemTest, TellsWhenAManagerWorksByItself) {
  constexpr int truck = ManagerCardSystem::TruckManagerIdx;
  EXPECT_FALSE(managers().CheckManagerAuto(truck, 1000));  // no card
  auto& card = mode().ManagerCardData.add(truck, 0, 1, true);
  int needed = managers().StageManagerAutoLevel(truck);
  ASSERT_GT(needed, 1);
  int cards = 0;
  // Adds the price of each step from level 1 up to the needed one. For a needed level of 3 these
  // are the steps at levels 1 and 2.
  for (int level = 1; level < needed; ++level) cards += managers().ManagerNeedCard(truck, level);
  EXPECT_FALSE(managers().CheckManagerAuto(truck, cards - 1));
  EXPECT_TRUE(managers().CheckManagerAuto(truck, cards));
  // The check with a number of cards tells what they would be enough for. This one looks at the
  // level reached, so it says no until the card is raised.
  EXPECT_FALSE(managers().IsManagerStageAutoCheck(truck));
  card.LevelProperty = needed;
  EXPECT_TRUE(managers().IsManagerStageAutoCheck(truck));
}

TEST_F(ManagerCardSystemTest, TellsBeforeWhoWillNotWorkByItselfInTheNextSawmill) {
  constexpr int truck = ManagerCardSystem::TruckManagerIdx;
  auto& card = mode().ManagerCardData.add(truck, 0, 1, true);
  // A reference, so the increment below moves the player to the next stage for the following
  // question.
  int& stage = currentStage().StageIdx;
  // Ends at the first stage without such a level, where the answer is 0.
  while (int good = managers().StageManagerAutoLevel(truck)) {
    card.LevelProperty = good;
    int told = managers().NextStageAutoLevel(truck);
    ++stage;
    int needed = managers().StageManagerAutoLevel(truck);
    // Zero means there is nothing to warn about. With a level of 5, a next stage that needs 7
    // gives 7, and one that needs 4 gives 0.
    EXPECT_EQ(told, needed > good ? needed : 0) << stage;
  }
}

TEST_F(ManagerCardSystemTest, BuffsOfTheSameKindAddUp) {
  using Buffs = BuffSystem;
  auto& buffs = GameRoot::BuffSystem();
  buffs.AddBuff(Buffs::ManagerUpgradeValue, 1, 2, Buffs::AllSlot, -1, 0);
  buffs.AddBuff(Buffs::ManagerUpgradeValue, 2, 3, Buffs::AllSlot, -1, 0);
  buffs.AddBuff(Buffs::ManagerSpeedValue, 3, 50, Buffs::AllSlot, -1, 0);
  // 10 + 2 + 3 = 15. The speed buff is of another kind and adds nothing, and for another slot the
  // value stays at 10.
  EXPECT_EQ(managers().GetManagerBuffValue(Buffs::ManagerUpgradeValue, Buffs::AllSlot, 10), 15);
  EXPECT_EQ(managers().GetManagerBuffValue(Buffs::ManagerUpgradeValue, Buffs::AllStaff, 10), 10);
}

TEST_F(ManagerCardSystemTest, ALegendarySkillCoolsDown) {
  constexpr int gems = ManagerCardSystem::Legend_Gem_Manager_Midx;
  GameTime start = GameTime::of(2024, 3, 5);
  TimeSystem::stopAt(start);
  managers().SetLegendCoolTime(gems);  // no card: nothing to wait for
  EXPECT_TRUE(managers().LegendManagerCool.empty());
  mode().ManagerCardData.add(gems, 0, 1, true);
  managers().SetLegendCoolTime(gems);
  EXPECT_EQ(*managers().LegendManagerCool.find(gems), 24 * 3600);
  // The recorded end now lies 366 days ahead. The wait must be cut back to a full 24 hours that
  // count from the corrected clock.
  TimeSystem::stopAt(start.plusMinutes(-365 * 24 * 60));  // the clock was a year ahead
  managers().UpdateOneSecond();
  EXPECT_EQ(*managers().LegendManagerCool.find(gems), 24 * 3600);
  // One day after the corrected clock the wait is over, and its record has to go too.
  TimeSystem::stopAt(start.plusMinutes(-364 * 24 * 60));
  managers().UpdateOneSecond();
  EXPECT_EQ(*managers().LegendManagerCool.find(gems), 0);
  EXPECT_TRUE(GameRoot::UserData().mainData->LegendManagerCoolTimeDict.empty());
}
