#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/SeasonRewards.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "pass/LumberPassData.hpp"

namespace {

struct SeasonRewardsTest : NewPlayer {
  EventSystem& events = GameRoot::EventSystem();
  UserDataSystem& user = GameRoot::UserData();
  SeasonRewardsTest() { GameRoot::ManagerCardSystem().Create(); }  // which takes the cards

  // The player has reached this milestone in the first event, which is over; the next one has another theme.
  void endEvent(int milestone) {
    TimeSystem::stopAt(GameTime::of(2026, 1, 6));
    events.Init();
    events.SetRankBot();
    eventRecord().LastPlaySeasonalIdx = 1;
    eventRecord().LastMileStoneOrder = milestone;
    eventRecord().MileStoneMoneyProperty = 1000000000;
    TimeSystem::stopAt(GameTime::of(2026, 1, 18));
    events.Init();
  }
  int stars() const { return passRecord().LumberStarProperty; }
};

TEST_F(SeasonRewardsTest, EachReachedMilestonePaysOnce) {
  endEvent(3);
  int gems = 0, starsOfAll = 0;
  for (int index = 1; index <= 3; ++index) {
    auto& row = *Tables::GetTable<SeasonalReward>().GetData({20001, index});
    starsOfAll += row.seasonal_reward_star_value;
    if (row.seasonal_reward_type == Config::RewardType::Currency) gems += row.seasonal_reward_value;
  }
  auto paid = SeasonRewards::take(false);
  EXPECT_EQ(paid.milestones.size(), 3u);
  EXPECT_EQ(user.Cash, gems);
  EXPECT_EQ(stars(), starsOfAll);
  EXPECT_FALSE(events.HasLastReward());
  EXPECT_TRUE(SeasonRewards::take(true).milestones.empty());
  EXPECT_EQ(user.Cash, gems);
}

// The HUD has shown none of them when the player leaves, and the event ends before they are back.
TEST_F(SeasonRewardsTest, MoneyReachesMilestonesAlsoAtTheLastMoment) {
  auto& record = eventRecord();
  record.SetEventIdx(1, 20001);
  record.LastPlaySeasonalIdx = 1;
  record.MileStoneMoneyProperty = 3000000;
  TimeSystem::stopAt(GameTime::of(2026, 1, 18));
  events.Init();
  EXPECT_EQ(SeasonRewards::take(true).milestones.size(), 2u);
  events.Init();
  EXPECT_FALSE(events.HasLastReward());
}

// The clock is right only on the sixth of January, and at last on the eighteenth.
TEST_F(SeasonRewardsTest, AWrongClockNeitherEndsAnEventNorPaysItTwice) {
  auto& record = eventRecord();
  auto at = [this](int year, int month, int day) {
    TimeSystem::stopAt(GameTime::of(year, month, day));
    events.Init();
  };
  at(2026, 1, 6);
  record.SetEventIdx(1, 20001);
  record.isWeekInit = true;
  record.LastPlaySeasonalIdx = 1;
  record.LastMileStoneOrder = 2;
  at(2020, 1, 1);
  EXPECT_FALSE(events.HasLastReward());
  at(2026, 2, 3);
  events.SetRankBot();
  auto early = SeasonRewards::take(true);
  EXPECT_EQ(early.milestones.size(), 2u);
  EXPECT_FALSE(early.rank.empty());

  at(2026, 1, 6);
  EXPECT_TRUE(events.IsJoined());
  record.LastMileStoneOrder = 2;  // the HUD shows it again
  at(2026, 1, 18);
  EXPECT_FALSE(events.HasLastReward());
  record.LastMileStoneOrder = 3;
  auto rest = SeasonRewards::take(true);
  EXPECT_EQ(rest.milestones.size(), 1u);
  EXPECT_TRUE(rest.rank.empty());
  record.LastMileStoneOrder = 4;
  record.MileStoneMoneyProperty = BigInteger(1000000000) * 1000000000 * 1000000000;
  EXPECT_FALSE(SeasonRewards::take(true).rank.empty()) << "a better one";
}

// The last milestone brings cards of a manager that is drawn, and the rank its own reward.
TEST_F(SeasonRewardsTest, CardsAreThoseOfASuperManager) {
  endEvent(10);
  auto paid = SeasonRewards::take(true);
  auto& last = paid.milestones.back().reward;
  EXPECT_EQ(last.rewardType, Config::RewardType::Manager);
  auto* card = mode().managerCard(last.rewardIdx);
  ASSERT_TRUE(card);
  EXPECT_GE(card->CardCount(), 3);
  EXPECT_FALSE(paid.rank.empty());
}

}  // namespace
