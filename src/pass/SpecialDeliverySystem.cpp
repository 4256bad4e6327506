/*
 * Runs the daily delivery: a check every second refills the boxes when a new day has come, and
 * opening one takes its price, adds experience, may complete a level and draws a reward by weight.
 * The lasting state is in deliveryRecord(), which is saved after a refill and after an opening;
 * the system itself keeps only the end of the day and the countdown. The badge and the state
 * report read the same record.
 */
#include "pass/SpecialDeliverySystem.hpp"

#include "badges/BadgeRule.hpp"
#include "economy/AnalyticsEvents.hpp"
#include "economy/Price.hpp"
#include "engine/driver/Commands.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/RewardDay.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "pass/SpecialDeliveryData.hpp"

#include <algorithm>

#include <nlohmann/json.hpp>

using Badges = GameNotificationSystem;

// Null above the last level, which is how TryLevelUp knows that there is nothing more to complete.
static const Quenfel::SpecialDeliveryLevelData* levelRow(int level) {
  return Tables::GetTable<SpecialDeliveryLevel>().GetData(level);
}

// The number of rows serves as the highest level, so the levels in the table have to run from 1
// without gaps.
int SpecialDeliverySystem::lastLevel() { return int(Tables::GetTable<SpecialDeliveryLevel>().DataList().size()); }

// --- the day ---

void SpecialDeliverySystem::Init() {
  ResetTimer();
  GameRoot::GameNotification().UpdateNotification(Badges::SpecialDeliveryFreeBox);
}
void SpecialDeliverySystem::UpdateOneSecond() { ResetTimer(); }

void SpecialDeliverySystem::ResetTimer() {
  RewardDay day("LatestDeliveryDay");
  ResetTimeSpecialDeliveryData = day.end;
  // This is asked every second, so saving and updating the badge belong inside the branch, where
  // they happen only on a new day.
  if (day.isNew(deliveryRecord().ResetRemindTime)) {
    deliveryRecord().ResetToBoxCount();
    GameRoot::UserData().Save(false);
    GameRoot::GameNotification().UpdateNotification(Badges::SpecialDeliveryFreeBox);
  }
  SpecialDeliveryResetRemindTime = day.end.wholeSecondsSince(TimeSystem::GetCurTime());
}

static BadgeRule freeBox{Badges::SpecialDeliveryFreeBox, BadgeRule::Calls,
                         [](int) { return deliveryRecord().DailyFreeBoxCtn == 1; }};

// --- boxes ---

bool SpecialDeliverySystem::canOpen(int box) const {
  int* left = deliveryRecord().boxesLeft(box);
  return left && *left > 0;
}

static void tellOfBox(const Quenfel::SpecialDeliveryBoxData& box, int cost, int reward) {
  enum { free = 1, ad, gems };
  // The cost decides first: 50 gems give type 3. Without a cost, price_type 0 gives 1 and any
  // other gives 2.
  int type = cost > 0 ? gems : box.price_type == 0 ? free : ad;
  QfAnalyticsProp::AllEvent("m_truck_open", {{"stage", mainStage().StageIdx},
                                             {"lv", deliveryRecord().DeliveryLevel()},
                                             {"type", type},
                                             {"value", cost},
                                             {"idx", reward},
                                             {"exp", deliveryRecord().DeliveryExperience()}});
  if (cost > 0) ProjectUtility::ConsumeCashLog(cost, QfAnalyticsProp::LogCostCashType::SpecialDelivery);
}

// The box that completes a level is drawn by the next one.
bool SpecialDeliverySystem::OpenBox(int box) {
  static constexpr int forGems = 1;
  auto* row = Tables::GetTable<SpecialDeliveryBox>().GetData(box);
  // canOpen also vouches for the pointer that is written through below, because it is false for a
  // box without a counter.
  if (!row || !canOpen(box)) return false;
  // Only price_type 1 takes gems. Other boxes get cost 0 and skip the payment, whatever box_cost
  // says.
  int cost = row->price_type == forGems ? row->box_cost : 0;
  // Payment is the last step that can fail. The box is used up only after it, so a player with too
  // few gems keeps the box.
  if (cost > 0 && !pay({Config::CurrencyID::Cash, cost})) return false;
  *deliveryRecord().boxesLeft(box) = 0;

  Gifts::List rewards;
  // Experience, level and draw must stay in this order. If a level needs 10 boxes and 9 are
  // counted, this one makes 10, completes the level and is drawn with the weights of the next.
  GetToExperience();
  if (TryLevelUp()) {
    // TryLevelUp has already raised the level, so the completed one is one below. Its row exists,
    // or TryLevelUp would have returned false.
    auto& completed = *levelRow(deliveryRecord().DeliveryLevel() - 1);
    rewards.push_back({completed.reward_type, completed.reward_idx, completed.value});
  }
  // If no reward is found, the box is still used up and a completed level still pays; the event
  // then gets -1.
  int drawn = GetToRandomRewardIdx();
  auto* reward = Tables::GetTable<SpecialDeliveryReward>().GetData(drawn);
  if (reward) rewards.push_back({reward->reward_type, reward->reward_idx, reward->value});
  Gifts::show(Gifts::grant(rewards, {.sawmill = GameType::Main, .isMoneyInMinutes = true}));
  GameRoot::UserData().Save(false);
  // Sent after the level-up, so the event carries the new level and experience.
  tellOfBox(*row, cost, reward ? drawn : -1);
  GameRoot::GameNotification().UpdateNotification(Badges::SpecialDeliveryFreeBox);
  return true;
}

// --- the level ---

void SpecialDeliverySystem::GetToExperience() {
  auto& experience = deliveryRecord().DeliveryExperienceProperty;
  // The last level can still be completed, hence <=. With 10 levels the player ends at 11, where
  // experience no longer grows.
  if (deliveryRecord().DeliveryLevel() <= lastLevel()) experience = experience + 1;
}

bool SpecialDeliverySystem::TryLevelUp() {
  auto* row = levelRow(deliveryRecord().DeliveryLevel());
  if (!row || deliveryRecord().DeliveryExperience() < row->box_count) return false;
  // Boxes count one by one and the level is checked after each, so there is no surplus to carry
  // over.
  deliveryRecord().DeliveryExperienceProperty = 0;
  deliveryRecord().DeliveryLevelProperty = deliveryRecord().DeliveryLevel() + 1;
  QfAnalyticsProp::AllEvent("m_truck_upgrade",
                            {{"stage", mainStage().StageIdx}, {"lv", deliveryRecord().DeliveryLevel()}});
  return true;
}

int SpecialDeliverySystem::GetToRandomValue(int reward, int level) {
  auto* row = Tables::GetTable<SpecialDeliveryRatio>().GetData(reward);
  if (!row) return -1;
  int last = int(row->level.size());
  // One above the last column is where a player stands after completing everything, and the last
  // column goes on serving there. With 10 columns, level 11 reads the tenth and level 12 gives 0.
  if (level == last + 1) level = last;
  return level >= 1 && level <= last ? row->level[size_t(level) - 1] : 0;
}

int SpecialDeliverySystem::GetToRandomRewardIdx() const {
  int level = deliveryRecord().DeliveryLevel(), total = 0;
  auto& rows = Tables::GetTable<SpecialDeliveryRatio>().DataList();
  for (auto& row : rows) total += GetToRandomValue(row.reward_index, level);
  // Each row takes its weight off the drawn number, and the one that brings it below zero wins.
  // With weights 5000, 3000 and 2000, a 6000 becomes 1000, then -2000: the second row. A weight of
  // 0 can't win, and the weights need not add up to a fixed total.
  int drawn = Random::between(0, total);
  for (auto& row : rows)
    if ((drawn -= GetToRandomValue(row.reward_index, level)) < 0) return row.reward_index;
  return -1;
}

static engine::StateReport report{"deliveryBoxes", [](auto& into) {
                                    auto& system = GameRoot::SpecialDeliverySystem();
                                    into["level"] = deliveryRecord().DeliveryLevel();
                                    into["experience"] = deliveryRecord().DeliveryExperience();
                                    into["left"] = nlohmann::json::array();
                                    // Lists the numbers of the boxes that can still be opened, not
                                    // how many there are.
                                    for (int box = 1; deliveryRecord().boxesLeft(box); ++box)
                                      if (system.canOpen(box)) into["left"].push_back(box);
                                    into["secondsLeft"] = system.SpecialDeliveryResetRemindTime.get();
                                  }};
