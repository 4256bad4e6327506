/*
 * Pays what a finished season still owes and returns the gifts for display. take brings the
 * ranking up to date, grants the milestones that are reached but unpaid, then the rank's rewards
 * if asked, and notes both in the event's record before it saves. sum only adds up gifts that were
 * granted already.
 */
#include "events/SeasonRewards.hpp"

#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"

#include <algorithm>
#include <utility>

using Gift = SeasonRewards::Gift;
using Reward = Config::RewardItemData;
using Type = Config::RewardType;

// The event is over: everything is for the main sawmill.
static Gifts::Given grant(const Reward& reward) {
  return Gifts::grant({reward},
                      {.sawmill = GameType::Main, .opened = Gifts::Opened::WoodBoxesToo, .isOneManager = true});
}

// Starts with the table's reward, but keeps what the grant reports instead when there is
// something, so that pages show what the player really got.
static Gift give(int type, int idx, int value) {
  Gift gift{{type, idx, value}};
  auto given = grant(gift.reward);
  if (!given.boxes.empty()) gift.box = given.boxes[0];
  if (!given.rewards.empty()) gift.reward = given.rewards[0];
  if (type == Type::Card)
    GameRoot::UserData().SetRecordValue(Config::RecordKeys::SeasonalManagerCardIdx, gift.reward.rewardIdx);
  return gift;
}

// Rewards are compared by address, so two ranks in the same table row count as equal. Paid at rank
// 5 and now at 3, the player gets something only if 3 lies in another row. A paid rank of 0 means
// none yet, and a worse rank brings nothing.
const Quenfel::SeasonalRankRewardData* SeasonRewards::rankDue() {
  auto& events = GameRoot::EventSystem();
  auto& record = eventRecord();
  int theme = events.LastTheme(), paid = record.paidRank();
  auto* reward = events.IsOnRank() ? EventSystem::rankReward(theme, record.myRanking) : nullptr;
  bool isBetter = paid == 0 || (record.myRanking < paid && reward != EventSystem::rankReward(theme, paid));
  return isBetter ? reward : nullptr;
}

SeasonRewards SeasonRewards::take(bool withRank) {
  auto& events = GameRoot::EventSystem();
  auto& record = eventRecord();
  SeasonRewards all;
  if (!events.HasLastReward()) return all;
  // Has to come before rankDue, which reads the rank that this sets.
  events.RefreshBot();
  int theme = events.LastTheme();
  all.paidBefore = record.paidMilestones();

  for (auto& row : Tables::GetTable<SeasonalReward>().DataList()) {
    // With 3 paid and 6 reached, rows 4, 5 and 6 of this theme pass.
    if (row.theme_index != theme || row.index <= all.paidBefore || row.index > record.LastMileStoneOrder) continue;
    auto& gift =
        all.milestones.emplace_back(give(row.seasonal_reward_type, row.seasonal_reward_idx, row.seasonal_reward_value));
    gift.stars = row.seasonal_reward_star_value;
    if (gift.stars > 0) grant({Type::Currency, Config::CurrencyID::LumberStar, gift.stars});
  }
  auto* rank = withRank ? rankDue() : nullptr;
  for (size_t i = 0; rank && i < rank->seasonal_rank_reward_type.size(); ++i)
    all.rank.push_back(give(rank->seasonal_rank_reward_type[i], rank->seasonal_rank_reward_idx[i],
                            rank->seasonal_rank_reward_value[i]));
  if (rank) record.setPaidRank(record.myRanking);
  // Moves the reached order into the paid mark and leaves -1 behind, so no row with a positive
  // index passes the test above until a new order is written.
  record.setPaidMilestones(std::exchange(record.LastMileStoneOrder, -1));
  // Comes after the grants and the marks, so this save holds both.
  GameRoot::UserData().Save(false);
  return all;
}

std::vector<Reward> SeasonRewards::sum() const {
  std::vector<Reward> all;
  for (auto* gifts : {&milestones, &rank})
    for (auto& gift : *gifts) {
      Gifts::add(all, gift.reward);
      // Stars were granted apart from the reward, so they are added apart as well.
      if (gift.stars > 0) Gifts::add(all, {Type::Currency, Config::CurrencyID::LumberStar, gift.stars});
    }
  return all;
}
