/*
 * Checks which contents are open on a stage, with or without an upgrade, and a few counts about
 * the player. The opening stages are read from the tables instead of being written here, so the
 * tests go on working when those numbers change. Each test moves the player by setting the current
 * stage before it asks.
 */
#include "economy/Unlocks.hpp"
#include "events/EventData.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"

using Unlocks = NewPlayer;

TEST_F(Unlocks, FollowTheStage) {
  auto content = Config::ContentsOpenType::eventmap;
  int opens = Tables::GetTable<ContentsOpen>().GetData(content)->open_stage;
  for (int stage : {opens - 1, opens, opens + 1}) {
    currentStage().StageIdx = stage;
    EXPECT_EQ(ProjectUtility::ContentsOpenCheck(content), stage >= opens) << stage;
  }
  EXPECT_FALSE(ProjectUtility::ContentsOpenCheck(Config::ContentsOpenType::helper)) << "never opens";

  currentStage().StageIdx = Tables::GetTable<ContentsOpen>().GetData(Config::ContentsOpenType::AdsCardBox)->open_stage;
  EXPECT_TRUE(ProjectUtility::ShopContentsOpenConvert(101));
  EXPECT_FALSE(ProjectUtility::ShopContentsOpenConvert(3)) << "no kind of box";

  int cutting = Tables::GetTable<MachineInfo>().GetData(301)->require_stage;
  EXPECT_FALSE(ProjectUtility::IsUnlockCutting(cutting - 1));
  EXPECT_TRUE(ProjectUtility::IsUnlockCutting(cutting));
}

TEST_F(Unlocks, MayWaitForAnUpgradeOnTheirStage) {
  auto content = Config::ContentsOpenType::helper;
  // The row belongs to the shared table, so the change is seen by whoever reads it until the copy
  // is put back at the end.
  auto& row = const_cast<Quenfel::ContentsOpenData&>(*Tables::GetTable<ContentsOpen>().GetData(content));
  const Quenfel::ContentsOpenData before = row;
  row.open_upgrade_order = 5;
  struct Case {
    int openStage, stage;
    bool opens, opensWithUpgrade;
  };
  // The upgrade helps only once the stage is reached: with 3, stage 2 stays closed, stage 3 needs
  // upgrade 5 and stage 4 opens without it. With -1 the stage alone opens nothing, but the upgrade
  // does.
  for (auto [openStage, stage, opens, opensWithUpgrade] : std::initializer_list<Case>{
           {3, 2, false, false}, {3, 3, false, true}, {3, 4, true, true}, {-1, 1, false, true}}) {
    row.open_stage = openStage;
    currentStage().StageIdx = stage;
    // Else the upgrade from the case before would still count.
    mode().UpdatedData.clear();
    EXPECT_EQ(ProjectUtility::ContentsOpenCheck(content), opens) << stage;
    mode().UpdatedData.add(5);
    EXPECT_EQ(ProjectUtility::ContentsOpenCheck(content), opensWithUpgrade) << stage;
  }
  row = before;
}

TEST_F(Unlocks, CountWhatThePlayerKeeps) {
  GameRoot::UserData().SetReward(Config::RewardType::Box, 4, 2, false);
  GameRoot::UserData().SetReward(Config::RewardType::TimeTrevel, 8, 3, false);
  EXPECT_EQ(ProjectUtility::GetItemTotalCount(), 5);
  currentStage().StageIdx = 4;
  EXPECT_EQ(ProjectUtility::GetRunStage(), 4);
  enterEvent();
  EXPECT_EQ(ProjectUtility::GetItemTotalCount(), 0) << "the event's sawmill has things of its own";
  EXPECT_EQ(ProjectUtility::GetRunStage(), eventRecord().EventIdx);
  // A whole of 0 has to give 0 instead of a division by zero.
  for (auto [part, whole, percent] : {std::tuple{1, 3.f, 33}, {3, 3.f, 100}, {1, 0.f, 0}})
    EXPECT_EQ(ProjectUtility::PercentCalculation(part, whole), percent);
}
