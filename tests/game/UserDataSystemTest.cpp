/*
 * Plays the user data against a disk in memory and checks when it saves, where rewards and
 * counters end up, and that both data sets stay whole. The fixture connects the user data to a
 * store whose disk the test also holds, so a test can count the writes or refuse them. Time passes
 * through pass(), which drives Update. The main data and the event's data exist side by side, and
 * the tests look into both to see which of them a call has changed.
 */
#include "events/EventData.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "save/MemoryStore.hpp"

#include <gtest/gtest.h>

using CurrencyID = Config::CurrencyID;
using RewardType = Config::RewardType;

class UserDataSystemTest : public testing::Test {
protected:
  void SetUp() override { user_.useStore(std::make_unique<MemoryStore>(disk_)); }
  // Goes in steps of a tenth of a second, so pass(2) makes 20 updates and timers run as they do
  // over many frames.
  void pass(int seconds) {
    for (int frame = 0; frame < seconds * 10; ++frame) user_.Update(0.1f);
  }

  // Has to stay above user_: members are initialised in the order of their declaration, and
  // UserData() is asked for while user_ is initialised.
  GameRoot root_;
  UserDataSystem& user_ = GameRoot::UserData();
  std::shared_ptr<MemoryStore::Disk> disk_ = std::make_shared<MemoryStore::Disk>();
};

TEST_F(UserDataSystemTest, TenChangesWithinThirtySecondsMakeOneWrite) {
  auto& card = user_.mainData->ManagerCardData.add(1, 0, 0, false);
  for (int change = 1; change <= 10; ++change) {
    card.LevelProperty = change;
    pass(2);
  }
  // Ten changes with 2 seconds after each make 20 seconds, so the delay that began with the first
  // change is still running.
  EXPECT_EQ(disk_->writes, 0);
  pass(60);
  EXPECT_EQ(disk_->writes, 1);
}

TEST_F(UserDataSystemTest, ARefusedWriteIsTriedAgain) {
  disk_->full = true;
  // The full disk refuses this save. The data must stay marked as unsaved, so that the updates of
  // the next 31 seconds write it without another change.
  user_.Save(true);
  disk_->full = false;
  pass(31);
  EXPECT_EQ(disk_->writes, 1);
}

TEST_F(UserDataSystemTest, RewardsReachTheirSawmill) {
  user_.SetReward(RewardType::Currency, CurrencyID::Money, 300, true);
  // The game type given here sends the 50 to the event, and the money on the HUD stays that of the
  // main sawmill.
  user_.SetReward(RewardType::Currency, CurrencyID::Money, 50, true, GameType::Event);
  EXPECT_EQ(user_.mainData->Money.get(), 300);
  EXPECT_EQ(user_.eventData->Money.get(), 50);
  EXPECT_EQ(user_.HUDMoney.get(), 300);
  // Money may become a debt, 300 - 500 = -200, while tickets stop at 0.
  user_.SetReward(RewardType::Currency, CurrencyID::Money, -500, false);
  EXPECT_EQ(user_.mainData->Money.get(), -200);
  user_.SetReward(RewardType::Currency, CurrencyID::MiniGameTicket, -5, false);
  EXPECT_EQ(user_.userEventData->MinigameTicket, 0);
}

TEST_F(UserDataSystemTest, ItemsOfOneKindShareARow) {
  // Taking away an item the player doesn't have must not create a row for it.
  user_.SetReward(RewardType::Box, 4, -1, false);
  EXPECT_TRUE(user_.ItemData.empty());
  user_.SetReward(RewardType::Box, 4, 2, false);
  // Both reward types with index 4 mean the same row, so 2 + 2 makes 4. Taking 10 from these 4
  // leaves a row with 0.
  user_.SetReward(RewardType::TimeTrevel, 4, 2, false);
  ASSERT_EQ(user_.ItemData.size(), 1u);
  EXPECT_EQ(user_.ItemData[0].ItemCount(), 4);
  user_.SetReward(RewardType::Box, 4, -10, false);
  EXPECT_EQ(user_.ItemData[0].ItemCount(), 0);
}

TEST_F(UserDataSystemTest, TheEventCountsForItself) {
  using Keys = Config::RecordCountKeys;
  user_.AddRecordCount(Keys::TreeCarryCnt, 1);
  // Neither call names a sawmill: the current game type decides which counter is written and which
  // is read.
  GameRoot::CurGameType = GameType::Event;
  user_.AddRecordCount(Keys::TreeCarryCnt, 5);
  EXPECT_EQ(user_.GetRecordCount(Keys::TreeCarryCnt), 5);
  GameRoot::CurGameType = GameType::Main;
  EXPECT_EQ(user_.GetRecordCount(Keys::TreeCarryCnt), 1);
}

TEST_F(UserDataSystemTest, DiscardingTheEventWhileItIsPlayedLeavesAWholeDataSet) {
  user_.ChangeDataMode(DataState::Event);
  user_.RemoveEventData();
  // The mode in use must be the event data that exists after the removal, not the discarded one.
  EXPECT_EQ(user_.CurMode, user_.eventData.get());
}

TEST_F(UserDataSystemTest, ASawmillGrowsByItselfWhileAnotherOneIsPlayed) {
  user_.ChangeDataMode(DataState::Event);
  // This data set is not the current one. AddTruck and AddUnit have to write into the data they
  // belong to, or the records would land in the event.
  auto& other = *user_.mainData;
  other.StageData.AddTruck();
  other.StageData.StageUnitData.Worker.AddUnit();
  EXPECT_EQ(other.InGameTruckDataList.size(), 1u);
  EXPECT_EQ(other.StageData.StageUnitData.WorkerInGameUnitList.size(), 1u);
}

TEST_F(UserDataSystemTest, AMissingTruckRecordIsAddedOnce) {
  auto& stage = user_.mainData->StageData;
  user_.mainData->InGameTruckDataList.add(2);
  stage.TruckCount = 1;
  stage.AddTruck();
  // Two trucks come, but just one record: number 2 was there already, and number 3 is new.
  stage.AddTruck();
  ASSERT_EQ(user_.mainData->InGameTruckDataList.size(), 2u);
  EXPECT_EQ(user_.mainData->InGameTruckDataList.back().Index, 3);
}

TEST_F(UserDataSystemTest, OldItemNumbersFoldIntoTheNewOnes) {
  for (auto [number, count] : {std::pair(10001, 5), {1, 7}, {1, 3}, {204, 2}}) user_.ItemData.add(number, count);
  user_.FixItemData();
  ASSERT_EQ(user_.ItemData.size(), 2u);
  EXPECT_EQ(user_.ItemData[0].ItemIdx, 1);
  // 7 is the largest of the counts 5, 7 and 3 that fold into item 1, not their sum 15.
  EXPECT_EQ(user_.ItemData[0].ItemCount(), 7);
  EXPECT_EQ(user_.ItemData[1].ItemIdx, 12);
}
