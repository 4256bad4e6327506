// The rules of TableValidator for seasonal events and the one-time event.
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/TableValidator.hpp"

#include <algorithm>
#include <cstdio>
#include <map>
#include <set>

// A date such as "12/25/2026 09:00:00" as a number that grows with time; -1 when it is written otherwise.
static long long moment(const std::string& date) {
  int month, day, year, hour, minute, second, length = 0;
  int read =
      std::sscanf(date.c_str(), "%2d/%2d/%4d %2d:%2d:%2d%n", &month, &day, &year, &hour, &minute, &second, &length);
  // The count comes first, since numbers that sscanf didn't reach are unset. %n isn't counted in
  // it but leaves the length read, so text after the seconds is refused.
  if (read != 6 || length != int(date.size()) || month < 1 || month > 12 || day < 1 || day > 31) return -1;
  // Two digits for each part below the year: the date above becomes 20261225090000. The result is
  // for comparing only; differences are not seconds. LL is needed because it outgrows 32 bits.
  return ((((year * 100LL + month) * 100 + day) * 100 + hour) * 100 + minute) * 100 + second;
}

void TableValidator::checkCalendar() {
  needLadder<SeasonalInfo>(&Quenfel::SeasonalInfoData::idx, 1);
  // Holds the end of the row before. Starting at 0 makes an unreadable start, which is -1, fail in
  // the first row too.
  long long end = 0;
  each<SeasonalInfo>([&](auto& row) {
    needRow<SeasonalThemeData>(row.theme, "theme");
    // An event may start at the very moment the last one ends, but must itself last longer than
    // nothing.
    need(moment(row.start_date) >= end && moment(row.end_date) > moment(row.start_date),
         "start_date and end_date must be dates (12/25/2026 09:00:00) that follow each other");
    end = moment(row.end_date);
  });
  each<SeasonalThemeData>([&](auto& row) {
    needText(row.name, "name");
    needSprite(row.seasonal_mark, "seasonal_mark");
    needRow<TreeTimeColor>(std::pair(row.theme, 1), "theme");
    // Every theme needs a look for every event manager: 3 themes and 8 such cards take 24 rows of
    // SeasonalManagerInfo.
    for (auto& card : table<Quenfel::ManagerCard>().DataList())
      if (card.manager_gametype == Config::ManagerGameType::Event)
        needRow<SeasonalManagerInfo>(std::pair(row.theme, card.index), "theme");
  });
  each<SeasonalManagerInfo>([&](auto& row) { needSprite(row.ui_avater, "ui_avater"); });
}

void TableValidator::checkEventGoals() {
  // Counters per theme, which start at 0 when a theme is first met, so rows of different themes
  // may be mixed as long as each theme keeps its own order.
  std::map<int, int> rewards, missions;
  std::map<int, BigInteger> goals;
  each<SeasonalReward>([&](auto& row) {
    // The counter moves on with each row, so a gap or a repeated index fails: after 1 and 2, both
    // 2 and 4 are refused where 3 is due.
    need(row.index == ++rewards[row.theme_index], "index must count from 1 for each theme");
    need(row.seasonal_goal > goals[row.theme_index], "seasonal_goal must rise");
    goals[row.theme_index] = row.seasonal_goal;
    int type = row.seasonal_reward_type, index = row.seasonal_reward_idx;
    need(type == 1 || type == 2 || (type == 4 && index == 3),
         "the reward must be of type 1 or 2, or cards of category 3");
    needReward(type, index, "seasonal_reward_type");
    bool isOtherBox = index == Config::ItemId::EpicWoodBox || index == Config::ItemId::LegendBox;
    // Only type 2 is held to this, as the same index under another type is no box.
    need(type != 2 || !isOtherBox, "the boxes 5 and 10 are for ranks only");
  });
  each<SeasonalMission>([&](auto& row) {
    need(row.index == ++missions[row.theme_index], "index must count from 1 for each theme");
    need(row.value > 0, "value must be above 0");
    need(row.mission_type >= 1 && row.mission_type <= 19, "mission_type must be 1 to 19");
    // For these four types the object is a machine; for the others mission_object_idx isn't
    // checked here.
    if (std::set{1, 2, 16, 17}.contains(row.mission_type))
      needRow<MachineInfo>(row.mission_object_idx, "mission_object_idx");
    need(row.mission_reward_type == 1 || row.mission_reward_type == 2, "mission_reward_type must be 1 or 2");
    needReward(row.mission_reward_type, row.mission_reward_index, "mission_reward_type");
    // Currencies other than money pay the goal's number.
    need(row.mission_reward_type != 1 || row.mission_reward_index == 1 || row.mission_reward == row.value,
         "mission_reward must equal value for this currency");
  });
  // Has to come after the two passes above, which fill the counters. A theme without rows reads as
  // 0, and as 0 is a multiple of three as well, the lower bound is tested separately.
  each<SeasonalThemeData>([&](auto& row) {
    need(rewards[row.theme] >= 1, "it has no rewards in SeasonalReward");
    need(missions[row.theme] >= 3 && missions[row.theme] % 3 == 0, "its missions must be a multiple of three");
  });

  int normal = 0, lucky = 0, tutorial = 0;
  // The index alone picks the group: 99 is normal, 100 and 999 are lucky, 1000 and up tutorial.
  each<SeasonalMinigame>([&](auto& row) {
    (row.index < 100 ? normal : row.index < 1000 ? lucky : tutorial) += 1;
    need(row.mini_reward_appear > 0, "mini_reward_appear must be above 0");
    if (row.mini_reward_type != Config::RewardType::Manager)  // there the index is a category
      needReward(row.mini_reward_type, row.mini_reward_idx, "mini_reward_type");
  });
  // Counts rows, not their weights, and so can only be judged once the whole table has been seen.
  need(normal >= 6 && lucky >= 3 && tutorial >= 12, "there are too few cards for a game");
}

void TableValidator::checkRivals() {
  // The last rank covered so far in each theme; 0 at first, so the first bracket must begin at
  // rank 1.
  std::map<int, int> reached;
  each<SeasonalRank>([&](auto& row) {
    int& last = reached[row.theme_index];
    // Neither gaps nor overlaps: 1-1, 2-2, 3-3, 4-10 may be followed by 11-50, but not by 10-50 or
    // 12-50.
    need(row.rank_min == last + 1 && row.rank_max >= row.rank_min, "brackets must follow each other");
    last = row.rank_max;
    need(row.index > 3 || row.rank_min == row.rank_max, "the first three brackets must be single ranks");
    // The last bracket is the one without a row at the next index. Together with the next rule
    // this makes 0 mark the last bracket and no other.
    need(row.need_seasonal_gold > 0 || !table<SeasonalRank>().GetData({row.theme_index, row.index + 1}),
         "need_seasonal_gold must be above 0 before the last bracket");
    need(row.need_seasonal_gold == 0 || table<SeasonalRank>().GetData({row.theme_index, row.index + 1}),
         "need_seasonal_gold of the last bracket must be 0");
  });
  each<SeasonalRankReward>([&](auto& row) {
    needRewards(row.seasonal_rank_reward_type, row.seasonal_rank_reward_idx, row.seasonal_rank_reward_value,
                "seasonal_rank_reward_type");
    auto* bracket = table<SeasonalRank>().GetData({row.theme_index, row.index});
    // The bracket is tested first because there may be none at this index. A rank_max of -1 stands
    // for rank_min, so 2 and -1 match the bracket 2-2.
    need(bracket && row.rank_min == bracket->rank_min &&
             (row.rank_max == -1 ? row.rank_min : row.rank_max) == bracket->rank_max,
         "its ranks must be those of the same index in SeasonalRank");
  });
  int rivals = 0;
  each<SeasonalRankBot>([&](auto& row) {
    need(row.gold_multiple_min <= row.gold_multiple_max && row.time_per_min <= row.time_per_max, "a range is empty");
    need(row.multiple_time >= 1, "multiple_time must be above 0");
    // Adds up the rivals of all groups for the check of the names below.
    rivals += row.group_ratio;
  });
  // A set, so a name that is the same in several languages or rows counts once.
  std::set<std::string> names;
  each<SeasonalRankBotName>([&](auto& row) {
    for (auto* name : {&row.ko, &row.en, &row.ja, &row.es, &row.ptbr, &row.tw, &row.de, &row.ru}) {
      need(!name->empty(), "a name is empty");
      names.insert(*name);
    }
  });
  // Strictly more than the rivals and one besides: 99 rivals need at least 101 different names.
  need(int(names.size()) > rivals + 1, "{} rivals need more names than {}", rivals, names.size());
}

void TableValidator::checkOneTimeEvent() {
  long long end = 0;
  each<OneTimeEvent>([&](auto& row) {
    needText(row.name, "name");
    needRow<Quenfel::ManagerCard>(row.card_idx, "card_idx");
    // The pictures are found by the card's number, so a guest with card 12 needs four sprites,
    // among them EventOnetime_Tree_12.
    for (auto* picture :
         {"HUD_Btn_OnetimeEnter_", "HUD_Icon_Event_OnetimeOpen_", "EventOnetime_Icon_Open_", "EventOnetime_Tree_"})
      needSprite(picture + std::to_string(row.card_idx), "card_idx");
    need(row.need_currency_idx == Config::CurrencyID::OneTimeCoin, "need_currency_idx must be 201");
    // The same rule as in checkCalendar, but with an end of its own: one-time events may overlap
    // seasonal ones.
    need(moment(row.start_date) >= end && moment(row.end_date) > moment(row.start_date),
         "start_date and end_date must be dates (12/25/2026 09:00:00) that follow each other");
    end = moment(row.end_date);
  });
  needLadder<OneTimeEventReward>(&Quenfel::OneTimeEventRewardData::level, 0);
  each<OneTimeEventReward>([&](auto& row) {
    needText(row.name, "name");
    need(row.mission_count > 0, "mission_count must be above 0");
    need(row.element_type.size() == row.element_idx.size() && row.element_type.size() == row.element_count.size(),
         "the lists of rewards differ in length");
    // Stops at the shorter of the two lists, so a row that breaks the rule above isn't read past
    // its end: with 3 types and 2 indices, two pairs are checked.
    for (size_t i = 0; i < std::min(row.element_type.size(), row.element_idx.size()); ++i)
      if (row.element_idx[i] != 999)
        needReward(row.element_type[i], row.element_idx[i], "element_type");  // 999: the event's manager
  });
}
