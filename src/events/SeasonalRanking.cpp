// The ranking of an event: the player among rivals who are only simulated. The theme's brackets, each with the money
// that it takes, turn the order into ranks.
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/RivalNames.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"

#include <algorithm>
#include <vector>

using Bracket = Quenfel::SeasonalRankData;

bool EventSystem::IsOnRank() const { return !eventRecord().rankBotList.empty(); }

void EventSystem::SetRankBot() {
  auto& event = eventRecord();
  const BigInteger& earned = event.MileStoneMoneyProperty;
  event.rankBotList.clear();
  RivalNames names(Tables::GetTable<SeasonalRankBotName>().DataList());
  event.myName = names.ofPlayer();

  auto& player = event.rankBotList.add();
  player.name = event.myName;
  player.isUserRank = true;
  player.Refresh(earned);
  event.UserRank = &player;

  int secondsLeft = endDate_.wholeSecondsSince(TimeSystem::GetCurTime());
  int id = 0;
  for (auto& group : Tables::GetTable<SeasonalRankBot>().DataList())
    for (int i = 0; i < group.group_ratio; ++i) {
      auto& rival = event.rankBotList.add();
      rival.Set(id++, names.next(), group, earned, secondsLeft);
      rival.CreateRefresh();
    }
}

void EventSystem::RefreshBot() {
  auto& event = eventRecord();
  for (auto& row : event.rankBotList) row.Refresh(event.MileStoneMoneyProperty);
  event.rankBotList.sort([](auto& a, auto& b) { return a.curMoney > b.curMoney; });
  SetRanking();
}

// The first three brackets are full at their last rank. All others take everybody who has their money: once they are
// full, the player shares their last rank. So money never makes a rank worse.
void EventSystem::SetRanking() {
  static constexpr size_t limitedBrackets = 3;
  std::vector<const Bracket*> brackets;
  for (auto& row : Tables::GetTable<SeasonalRank>().DataList())
    if (row.theme_index == LastTheme()) brackets.push_back(&row);
  if (brackets.empty()) return;

  size_t bracket = 0;
  int placed = 0;  // in this bracket
  for (auto& row : eventRecord().rankBotList) {
    size_t reached = bracket;
    while (reached < brackets.size() && brackets[reached]->need_seasonal_gold > row.curMoney) ++reached;
    if (reached != bracket && reached < brackets.size()) placed = 0;
    bracket = std::min(reached, brackets.size() - 1);
    row.ranking = std::min(brackets[bracket]->rank_min + placed++, brackets[bracket]->rank_max);
    if (row.isUserRank) eventRecord().myRanking = row.ranking;
    if (bracket >= limitedBrackets || row.ranking < brackets[bracket]->rank_max) continue;
    ++bracket;
    placed = 0;
  }
}

const Quenfel::SeasonalRankRewardData* EventSystem::rankReward(int theme, int rank) {
  for (auto& row : Tables::GetTable<SeasonalRankReward>().DataList()) {
    bool isIn = row.rank_max == -1 ? rank == row.rank_min : rank >= row.rank_min && rank <= row.rank_max;
    if (row.theme_index == theme && isIn) return &row;
  }
  return nullptr;
}
