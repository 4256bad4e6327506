// The three houses that customers offer to order.
#include "badges/GameNotificationSystem.hpp"
#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <array>
#include <map>

static constexpr int offerCount = 3, customers = 5, expressLines = 2;

// The pointer leads into OrderList and is void once ResetOrderList clears it. An index outside the
// list, such as the initial -1, gives null.
BuildOrderInfo* WorkSpaceData::CurOrder() {
  int selected = SelectOrderIdx;
  return selected >= 0 && selected < int(OrderList.size()) ? &OrderList[size_t(selected)] : nullptr;
}

void WorkSpaceData::CancelOrder() {
  // The choice has to be dropped here, because ResetOrderList leaves SelectOrderIdx alone and the
  // old index would then name one of the new offers as accepted.
  SelectOrderIdx = -1;
  OrderBuildStep = TargetBuildStep = 0;
  CurBuildState = WorkSpaceSystem::Idle;
  ResetOrderList(false);
}

// --- what it pays: some minutes of the present income ---

static BigInteger rewardFor(int thousandths) {
  // Multiplying before dividing keeps the fraction: 1500 thousandths of a value of 200 make 300. A
  // manager with RewardMoney 20 raises that to 360.
  BigInteger reward = ProjectUtility::GetFactoryValue() * thousandths / 1000;
  auto manager = ProjectUtility::GetWorkSpaceManagerAbilityValue(ManagerCardSystem::Workspace_Reward_Midx);
  return manager ? reward + reward * manager->RewardMoney / 100 : reward;
}

void WorkSpaceData::FixRewardGold(BuildOrderInfo& order) {
  auto* house = Tables::GetTable<WorkshopOrder>().GetData(order.orderIdx);
  // Pay at or above the present minimum stays as it was drawn, so calling this again changes
  // nothing until the income has outgrown it.
  if (house && order.rewardGold < rewardFor(house->gold_reward_min))
    order.rewardGold = rewardFor(Random::between(house->gold_reward_min, house->gold_reward_max));
}

// --- drawing ---

// By their grade. The first houses open the way to the village, so until then nobody asks for others.
static std::map<int, std::vector<int>> wantedHouses() {
  static constexpr int firstGrade = 1;
  if (workshopRecord().HasHousesToSpare()) return ProjectUtility::GetEnableOrderGradeDict();
  return {{firstGrade, {WorkSpaceData::firstHouse}}};
}

struct GradeWeight {
  int grade, weight;
};

// Slot 0 reads row 1. The caller passes the same list for every slot, so a grade gathers one entry
// per row and the third draw weighs three rows together. Grades without a house are left out,
// which lets ResetOrderList look up the drawn one with at().
static void addWeights(std::vector<GradeWeight>& weights, int slot, const std::map<int, std::vector<int>>& houses) {
  auto* row = Tables::GetTable<WorkshopOrderRatio>().GetData(slot + 1);
  if (!row) return;
  std::array ofGrade = {row->grade1, row->grade2, row->grade3, row->grade4, row->grade5};
  for (int grade = 1; grade <= int(ofGrade.size()); ++grade)
    if (houses.contains(grade)) weights.push_back({grade, ofGrade[size_t(grade - 1)]});
}

// Needs at least one weight. With 70 and 30 the lot lies between 1 and 100: 85 is beyond the
// first, becomes 15 and falls to the second.
static int drawGrade(const std::vector<GradeWeight>& weights) {
  int sum = 0;
  for (auto& one : weights) sum += one.weight;
  int lot = Random::between(1, sum + 1);
  for (auto& one : weights) {
    if (lot <= one.weight) return one.grade;
    lot -= one.weight;
  }
  return weights.back().grade;
}

// What is drawn leaves the list, so no two offers get the same number from it. The list must not
// be empty; three slots can't use up five entries.
static int takeOne(std::vector<int>& from) {
  auto drawn = from.begin() + Random::between(0, int(from.size()));
  int number = *drawn;
  from.erase(drawn);
  return number;
}
static std::vector<int> upTo(int last) {
  std::vector<int> numbers;
  for (int i = 1; i <= last; ++i) numbers.push_back(i);
  return numbers;
}

void WorkSpaceData::ResetOrderList(bool noTimeLimit) {
  FixUnlockList();
  OrderList.clear();
  auto houses = wantedHouses();
  std::vector<int> faces = upTo(customers), lines = upTo(customers);
  std::vector<GradeWeight> weights;  // of this slot and those before it
  bool mayBeExpress = !noTimeLimit;
  for (int slot = 0; slot < offerCount && !houses.empty(); ++slot) {
    addWeights(weights, slot, houses);
    auto& ofGrade = houses.at(drawGrade(weights));
    auto& house = *Tables::GetTable<WorkshopOrder>().GetData(ofGrade[size_t(Random::between(0, int(ofGrade.size())))]);

    BuildOrderInfo offer;
    offer.orderIdx = house.index;
    offer.arrayIndex = slot;
    // The upper bound is excluded, so the draw is 1 to 100 and a percentage of 30 hits in 30 of
    // 100 cases.
    offer.isLimit = mayBeExpress && Random::between(1, 101) <= house.time_limit_percent;
    // An express offer has customer 0 and lines of its own, so it takes nothing from the shared
    // lists.
    offer.npcIdx = offer.isLimit ? 0 : takeOne(faces);
    offer.scriptIdx = offer.isLimit ? Random::between(1, expressLines + 1) : takeOne(lines);
    offer.limitAcceptEndTime = TimeSystem::GetCurTime().plusSeconds(house.accept_time_limit);
    // Needs orderIdx, which is set above, to find the range of the pay.
    FixRewardGold(offer);
    if (offer.isLimit) mayBeExpress = false;
    OrderList.push_back(std::move(offer));
  }
  // The express one stands first, in exchange for the one that was there.
  auto express = std::ranges::find(OrderList, true, &BuildOrderInfo::isLimit);
  // Only the places change: arrayIndex still tells the slot for which each offer was drawn.
  if (express != OrderList.end()) std::swap(*express, OrderList.front());
  // Comes when the list is complete and in order, because the change makes WorkSpaceSystem look at
  // the express offer at once.
  OfferRound = OfferRound + 1;
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::EnableWorkSpaceOrderSelect);
}

void WorkSpaceData::FixOrderList() {
  auto leadsToTheVillage = [](auto& offer) { return offer.orderIdx == firstHouse; };
  // An accepted order is never replaced. Otherwise an empty list is redrawn, and so is one that
  // holds any other house while fewer than two of the first kind are built.
  bool willDo = !OrderList.empty() && (HasHousesToSpare() || std::ranges::all_of(OrderList, leadsToTheVillage));
  if (!CurOrder() && !willDo) ResetOrderList(false);
}
