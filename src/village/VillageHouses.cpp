// The houses of the village: how they are built, what they earn, and their levels, grades and spare ones.
#include "badges/GameNotificationSystem.hpp"
#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/ManagerCards.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Config.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

using Quenfel::VillageHouseUpgradeData;

// The cycle is a divisor in the gauge and in the reward, so it must stay above zero however strong
// a manager gets.
static constexpr float shortestCycle = 1;  // seconds

static const VillageHouseUpgradeData* rowOf(int house) {
  return Tables::GetTable<VillageHouseUpgrade>().GetData(house);
}

VillageHouseInfoData* VillageSystem::GetHouseData(int house) { return villageRecord().VillageHouseDict.find(house); }
bool VillageSystem::IsOpenHouse(int house) {
  auto* owned = GetHouseData(house);
  // An entry alone doesn't make a house open; its level must be at least 1.
  return owned && owned->level > 0;
}

// --- building ---

bool VillageSystem::CanBuildHouse(int house) {
  auto& workshop = workshopRecord();
  // Both rows may be null for an unknown house. The condition below tests them before it uses
  // them, so that order must stay.
  auto* row = rowOf(house);
  auto* blueprint = Tables::GetTable<WorkshopOrder>().GetData(house);
  return row && blueprint && !IsOpenHouse(house) && IsOpenArea(row->area_index) && workshop.IsUnlocked(*blueprint) &&
         workshop.HousesBuilt(house) > 0;
}

// A village that grows is worth an offer.
static void openOffers(int house) {
  constexpr int firstOffer = 2;
  auto& shop = GameRoot::ShopSystem();
  // The first house brings no offer, the second may bring the starter pack, and from the third on
  // it is the auto pack.
  if (house > firstOffer) return shop.OpenVillageAutoPack();
  if (house != firstOffer || !shop.CheckOpenVillageStarterPack()) return;
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::ShowVillageStarterPack, 1);
  ShopSystem::OnOffer.run(Config::PackageIdx::VillageStarter, ShopSystem::InAppPurchaseLocation::popup, {});
}

void VillageSystem::BuildHouse(int house) {
  if (!CanBuildHouse(house)) return;
  auto& built = villageRecord().VillageHouseDict.add(house, house, GameTime{}, 0, 0, 0, 0);
  // Houses finished before this moment were counted by the workshop alone. They become the spare
  // ones here, and AddHouse continues the count from now on.
  built.amount = workshopRecord().HousesBuilt(house);
  // The first cycle begins now, so a new house has to fill up before it pays.
  built.lastCoinGetTime = TimeSystem::GetCurTime();
  // The level has to be set before the reward is worked out: GetHouseRewardValue gives 0 for a
  // house that isn't open.
  built.level = 1;
  built.reward = GetHouseReward(house);
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::VillageEnableHouseBuild);
  GameRoot::UserData().Save(false);
  QfAnalyticsProp::AllEvent("m_town_build", {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", house}});
  openOffers(house);
}

// --- managers ---

static int managerOf(int house, Config::ManagerType type) {
  auto& cards = Tables::GetTable<Quenfel::ManagerCard>().DataList();
  auto card =
      std::ranges::find_if(cards, [&](auto& card) { return card.manager_house == house && card.manager_type == type; });
  // 0 when the house has no manager of this type.
  return card == cards.end() ? 0 : card->index;
}
int VillageSystem::houseManager(int house) { return managerOf(house, Config::ManagerType::VillageManage); }

bool VillageSystem::IsAutoHouse(int house) {
  int manager = houseManager(house);
  auto* card = ManagerCards::FindManagerCardData(manager);
  auto* row = Tables::GetTable<VillageManagerAuto>().GetData(manager);
  // A card the player doesn't have counts as level 0. Without a row for the manager the house is
  // never automatic.
  return row && (card ? card->Level() : 0) >= row->auto_level;
}

float VillageSystem::houseCoinTime(int house) {
  auto* row = rowOf(house);
  if (!row) return shortestCycle;
  auto ability = ProjectUtility::GetVillagManagerAbilityValue(houseManager(house));
  // timeStat is a percentage of the whole cycle: 25 on 120 seconds saves 30 and leaves 90.
  float whole = float(row->max_time), saved = ability ? float(ability->timeStat) * whole * 0.01f : 0;
  return std::max(shortestCycle, whole - saved);
}

// --- coins ---

float VillageSystem::houseGauge(int house) {
  auto* owned = GetHouseData(house);
  if (!owned) return 0;
  float cycle = houseCoinTime(house);
  // With 15 seconds of a 60 second cycle to go the gauge is 0.75. It stays at 1 however long the
  // coins are left.
  return std::min(1.f, 1 - float(StoredTime::untilAgain(owned->lastCoinGetTime, cycle)) / cycle);
}

static BigInteger withIncomeOf(int manager, const BigInteger& coins) {
  auto ability = ProjectUtility::GetVillagManagerAbilityValue(manager);
  // The factor is turned into thousandths to keep the sum in whole numbers: 200 coins with an
  // incomeStat of 1.5 are 200 * 1500 / 1000 = 300.
  return ability ? coins * int(ability->incomeStat * 1000) / 1000 : coins;
}

BigInteger VillageSystem::GetHouseRewardValue(int house, bool next) {
  auto* row = rowOf(house);
  if (!row || !IsOpenHouse(house)) return 0;
  // Level 1 earns the base income alone. With a base of 100 and 20 for each further level, level 3
  // earns 140.
  int steps = GetHouseData(house)->level - 1;
  if (next && steps < row->max_level) ++steps;
  BigInteger coins = row->base_income + steps * row->income_add_value;
  // The bonuses multiply one another: first the house's own estate manager, then the legend card
  // that serves all houses, and the boost last.
  coins = withIncomeOf(managerOf(house, Config::ManagerType::VillageEstate), coins);
  coins = withIncomeOf(ManagerCards::Legend_Village_Value_Midx, coins);
  return coins * GameRoot::BoostSystem().VillageMultiRevenue.get();
}

// A manager who shortens the cycle doesn't make it smaller: the house earns as much more.
BigInteger VillageSystem::GetHouseReward(int house, bool next) {
  auto* row = rowOf(house);
  if (!row) return 0;
  // Both factors are kept in hundredths. A value of 50, a table time of 120 seconds and a
  // shortened cycle of 90 give 133 and 200, so the reward is 50 * 133 * 200 / 10000 = 133.
  // Dividing last keeps the fractions from being lost early.
  int faster = int(float(row->max_time) / houseCoinTime(house) * 100), minutes = int(float(row->max_time) / 60 * 100);
  return GetHouseRewardValue(house, next) * faster * minutes / 10000;
}
BigInteger VillageSystem::IncomeOfMinute(int house, bool next) {
  return ProjectUtility::incomePerMinute(GetHouseReward(house, next), houseCoinTime(house));
}

BigInteger VillageSystem::GetAllHouseReward(bool offline) {
  BigInteger sum = 0;
  // Houses without an active manager are left out in both cases, since nobody collects them.
  for (auto& [house, owned] : villageRecord().VillageHouseDict)
    if (IsAutoHouse(house)) sum += offline ? GetHouseRewardValue(house, false) : IncomeOfMinute(house, false);
  // Decorations add a percentage offline: a total of 12.5 on 1000 coins adds 1000 * 12500 / 1000 /
  // 100 = 125.
  return offline ? sum + sum * int(objectValueTotal() * 1000) / 1000 / 100 : sum;
}

BigInteger VillageSystem::CollectHouse(int house) {
  // The gauge is checked here and not by the callers, so neither a tap nor the look every second
  // can collect early.
  if (!IsOpenHouse(house) || houseGauge(house) < 1) return 0;
  auto& owned = *GetHouseData(house);
  // The amount paid was fixed when the cycle began. A level or boost gained since then counts from
  // the next cycle, whose reward is worked out just below, so the old one must be copied first.
  BigInteger coins = owned.reward;
  owned.lastCoinGetTime = TimeSystem::GetCurTime();
  owned.reward = GetHouseReward(house);
  auto& user = GameRoot::UserData();
  user.SetReward(Config::RewardType::Currency, Config::CurrencyID::VillageCoin, coins, true);
  user.Save(false);
  return coins;
}

// --- levels, grades and spare houses ---

BigInteger VillageSystem::levelCost(int house, int level) {
  auto* row = rowOf(house);
  BigInteger cost = row ? row->upgrade_base_cost : 0;
  // The price is cut to a whole number at each level. With a base of 100 and a factor of 1.5,
  // level 1 costs 100, level 2 costs 150 and level 3 costs 225.
  for (int i = 1; row && i < level; ++i) cost = cost * int(row->upgrade_per_cost * 1000) / 1000;
  return cost;
}

Offer VillageSystem::OfferHouseLevel(int house) {
  auto* row = rowOf(house);
  // A grade that is due blocks further levels until it has been paid with spare houses.
  if (!row || !IsOpenHouse(house) || houseGradeCost(house) > 0) return {};
  auto& owned = *GetHouseData(house);
  if (owned.level >= row->max_level) return {};
  BigInteger cost = levelCost(house, owned.level);
  // The action raises the level but takes no coins itself; the price travels with the offer. It
  // holds a reference to the house's entry, which therefore has to outlive the offer.
  return {{Config::CurrencyID::VillageCoin, cost}, "", [house, cost, &owned] {
            owned.level = owned.level + 1;
            GameRoot::UserData().Save(false);
            SendVillageCoinUseLog(cost, HouseLevelUp, house);
            QfAnalyticsProp::AllEvent(
                "m_town_lv_up",
                {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", house}, {"lv", owned.level.get()}});
          }};
}

int VillageSystem::houseGradeCost(int house) {
  auto* row = rowOf(house);
  if (!row || !IsOpenHouse(house)) return 0;
  auto& owned = *GetHouseData(house);
  size_t grade = size_t(owned.grade);
  // The sign is tested because a negative grade would turn into a huge index. Both lists must
  // reach this grade, and the level must match exactly: if the first entry is 10, grade 0 is due
  // at level 10.
  bool isDue = owned.grade >= 0 && grade < row->need_evolve_huddle_level.size() &&
               grade < row->need_evolve_house_cost.size() && owned.level == row->need_evolve_huddle_level[grade];
  return isDue ? row->need_evolve_house_cost[grade] : 0;
}

bool VillageSystem::GradeUpHouse(int house) {
  int cost = houseGradeCost(house);
  auto* owned = GetHouseData(house);
  // A cost of 0 also covers a house that is missing or not open, so the entry is used only after
  // that test.
  if (cost < 1 || owned->amount < cost) return false;
  owned->amount = owned->amount - cost;
  owned->grade = owned->grade + 1;
  GameRoot::UserData().Save(false);
  return true;
}

bool VillageSystem::SellHouse(int house) {
  auto* owned = GetHouseData(house);
  // Only spare houses can go; the one that stands keeps its level and grade.
  if (!owned || owned->amount < 1) return false;
  owned->amount = owned->amount - 1;
  GameRoot::UserData().Save(false);
  QfAnalyticsProp::AllEvent("m_town_sold",
                            {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", house}, {"lv", owned->level.get()}});
  return true;
}
