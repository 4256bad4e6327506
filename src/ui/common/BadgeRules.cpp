/*
 * Answers, for one notification category at a time, whether the player could do something about it
 * now. Each rule pairs a category with a check, and some also with a function that lists the
 * indices the check is meant for; the other checks ignore their int. The checks read the current
 * mode's user data and the config tables and store nothing. A missing table row or save entry
 * generally counts as "no", so pointers are tested before they are used.
 */
#include "ui/common/BadgeRules.hpp"

#include "events/EventSystem.hpp"
#include "framework/MachineInfoExtention.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/Unlocks.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/TreeSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

using Category = GameNotificationSystem::NotificationCategory;

static StageData& stage() { return GameRoot::UserData().CurMode->StageData; }
// Having exactly the price is enough.
static bool canPay(const BigInteger& price) { return GameRoot::UserData().CurMode->Money.get() >= price; }

// Its instances serve as index lists in the rules, so the signature has to stay without
// parameters.
template <class Table>
static std::vector<int> allIndices() {
  std::vector<int> indices;
  for (auto& row : Tables::GetTable<Table>().DataList()) indices.push_back(row.index);
  return indices;
}

// --- vehicles ---

static ForkLiftData* upgradeGroup(int vehicle, bool isUpgrade) {
  // The save keeps levels and counts per upgrade group, not per vehicle, so the number is
  // translated first. The result is null when the list has no such group, which both callers test.
  int group = Config::GetUpgradeType(vehicle, isUpgrade);
  return stage().VehicleUpgradeList.find([group](auto& one) { return one.Index == group; });
}

// The price is that of the next truck: with 3 trucks it asks for the cost of number 4, and only if
// max_amount is at least 4.
static bool canBuyTruck() {
  auto* trucks = Tables::GetTable<VehiclePurchase>().GetData(1);
  return trucks && stage().TruckCount < trucks->max_amount &&
         canPay(ProjectUtility::GetTruckCost(stage().TruckCount + 1));
}

// Ties a vehicle to the purchase row that sells its second piece.
struct Forklift {
  int vehicle;   // of VehicleStat
  int purchase;  // of VehiclePurchase, for the second one; 0: there is only one
};
// A purchase of 0 isn't tested anywhere; canBuySecond relies on VehiclePurchase having no row 0,
// so that the lookup gives null.
static constexpr Forklift forklifts[] = {{1001, 0}, {1002, 0}, {1003, 2}, {1004, 3}};

// The price is looked up with the present level, and only after the level is known to be below
// max_level.
static bool canImprove(const Forklift& forklift) {
  auto* row = Tables::GetTable<VehicleStat>().GetData(forklift.vehicle);
  auto* owned = upgradeGroup(forklift.vehicle, true);
  return row && owned && owned->Level < row->max_level &&
         canPay(VehicleStatExtention::GetVehiclePrice(forklift.vehicle, owned->Level));
}
// Asks for the group with isUpgrade false, where the count is kept, while canImprove reads the
// level from the group with true. Two pieces are the limit.
static bool canBuySecond(const Forklift& forklift) {
  auto* row = Tables::GetTable<VehiclePurchase>().GetData(forklift.purchase);
  auto* owned = upgradeGroup(forklift.vehicle, false);
  return row && owned && owned->ForkliftCount < 2 && canPay(row->need_cost);
}
// One affordable truck, level or second forklift is enough, and the search stops at the first.
static bool canBuyForVehicles(int) {
  return canBuyTruck() || std::any_of(std::begin(forklifts), std::end(forklifts),
                                      [](auto& one) { return canImprove(one) || canBuySecond(one); });
}

// --- machines ---

static bool canBuildMachine(int) {
  // When there is no next facility to open, the lookup has to give null and the answer is no. A
  // machine with require_stage 3 is refused at StageIdx 2 and depends on money alone from 3 on.
  auto* machine = Tables::GetTable<MachineInfo>().GetData(GameRoot::FacilitySystem().NextOpenFacility());
  return machine && machine->require_stage <= stage().StageIdx && canPay(machine->require_build_cost);
}

static bool canImproveMachine(int facility) {
  // Only a facility that is in the save can be improved. This also guards owned->Level below.
  auto* owned = stage().FacilityDataDic.find(facility);
  if (!owned || !GameRoot::TutorialSystem().IsClearTuto("3")) return false;
  auto* machine = Tables::GetTable<MachineInfo>().GetData(facility);
  // The row of the present level holds the price of the step to the next one.
  auto* level = MachineInfoExtention::GetMachineUpgradeData(facility, owned->Level);
  return machine && level && owned->Level < machine->income_max_level && canPay(level->UpgradePrice);
}

// --- forests ---

static bool ownsForest(int forest) {
  return stage().PurchaseForestList.find([forest](auto& one) { return one.ForestIndex == forest; }) != nullptr;
}
// Forests form a chain: each becomes available once the one named by need_forest_idx is owned. An
// owned forest no longer counts, however much money there is.
static bool canBuyForest(int forest) {
  auto* row = Tables::GetTable<Quenfel::ForestData>().GetData(forest);
  return row && !ownsForest(forest) && ownsForest(row->need_forest_idx) && canPay(row->purchase_cost);
}
// Runs the check of the single forests over the whole table, so this category and EnableForestOpen
// can't disagree.
static bool canBuyNextForest(int) {
  auto forests = allIndices<Quenfel::ForestData>();
  return std::any_of(forests.begin(), forests.end(), canBuyForest);
}

// Two crafts with two offers each, training and hiring; any one that can be paid is enough.
static bool canBuyForCats(int) {
  auto& units = stage().StageUnitData;
  auto* lumberjacks = Tables::GetTable<BarkmoorUpgrade>().GetData(units.Worker.level);
  auto* planters = Tables::GetTable<TreeplantcatUpgrade>().GetData(units.Planter.level);
  // Hiring is looked up by the number the new cat would have: with 2 workers it is row 3. No such
  // row means that no more can be hired. Both crafts share the table but have their own cost
  // column.
  auto* lumberjack = Tables::GetTable<WorkcatHire>().GetData(units.Worker.count + 1);
  auto* planter = Tables::GetTable<WorkcatHire>().GetData(units.Planter.count + 1);
  // A training cost of 0 is no offer. Without the test for more than 0, canPay would accept it
  // even with an empty purse.
  return (lumberjacks && lumberjacks->train_need_cost > 0 && canPay(lumberjacks->train_need_cost)) ||
         (planters && planters->train_need_cost > 0 && canPay(planters->train_need_cost)) ||
         (lumberjack && canPay(lumberjack->lumber_hire_need_cost)) ||
         (planter && canPay(planter->treeplant_hire_need_cost));
}

static bool canImproveAnyTree(int) {
  auto& cards = GameRoot::UserData().CurMode->TreeSkinData;
  return std::any_of(cards.begin(), cards.end(),
                     [](auto& card) { return TreeSystem::TreeSkinUpgradeCheck(card.TreeIndex); });
}

// --- the stage ---

static bool isMissionDone(int index) {
  // The main game lets the mission judge itself. Elsewhere the goal comes from the seasonal table,
  // whose key is the current event theme together with the mission index, and reaching the value
  // exactly is enough.
  auto* progress = GameRoot::MissionSystem().FindMission(index);
  if (!progress || GameRoot::CurGameType == GameType::Main) return progress && progress->IsPossibleClear();
  auto* mission = Tables::GetTable<SeasonalMission>().GetData({GameRoot::EventSystem().CurOpenedEventTheme(), index});
  return mission && progress->MissionValue() >= mission->value;
}
static bool isAnyMissionDone(int) {
  // Looks only at the missions in this array, not at the whole mission table.
  auto& shown = GameRoot::UserData().CurMode->MissionOrderArray;
  return std::any_of(shown.begin(), shown.end(), isMissionDone);
}

static bool canOpenNextStage(int) {
  // The call wants a place to put the stage it finds; only its yes or no matters here.
  int next = 0;
  return stage().TryGetUnlockStage(next);
}

// --- managers ---

static bool canTrain(int manager) {
  // Money alone isn't enough: a manager at the highest level is refused even if the training could
  // be paid.
  return ManagerTraining::canPay(manager) && !GameRoot::ManagerCardSystem().IsManagerMaxLevel(manager);
}
// These are the indices for canTrainAnyOf. The alias inside hides the file's Category, which names
// notifications and not managers.
static std::vector<int> managerCategories() {
  using Category = Config::ManagerCategory;
  return {Category::Production, Category::Sale, Category::Super, Category::Workspace, Category::Village};
}
// Cards of the same category that belong to another game type are skipped, since they can't be
// trained in the current mode.
static bool canTrainAnyOf(int category) {
  auto& cards = Tables::GetTable<Quenfel::ManagerCard>().DataList();
  return std::any_of(cards.begin(), cards.end(), [category](auto& card) {
    return card.category == category && card.manager_gametype == int(GameRoot::CurGameType) && canTrain(card.index);
  });
}

// The list is built at the first call and then stays for the rest of the program, so references
// and pointers into it remain valid. With nullptr in place of an index list the check takes no
// notice of its argument.
const std::vector<BadgeRule>& badgeRules() {
  static const std::vector<BadgeRule> rules{
      {Category::HudTotalManagerVehicle, true, nullptr, canBuyForVehicles},
      {Category::HudTotalManagerMachine, true, nullptr, canBuildMachine},
      {Category::MissionClear, false, nullptr, isAnyMissionDone},
      {Category::NextStageOpen, true, nullptr, canOpenNextStage},
      {Category::EnableMachineLvUp, true, allIndices<MachineInfo>, canImproveMachine},
      {Category::EnableForestOpen, true, allIndices<Quenfel::ForestData>, canBuyForest},
      {Category::EnableForestWorkerBuy, true, nullptr, canBuyForCats},
      {Category::EnableTreeUpgrade, false, nullptr, canImproveAnyTree},
      {Category::EnableForestPurchase, true, nullptr, canBuyNextForest},
      {Category::WorkOrderError, false, nullptr, [](int) { return !GameRoot::OrderSystem().IsActiveOrderGrade(); }},
      {Category::ManagerUpgrade, false, allIndices<Quenfel::ManagerCard>, canTrain},
      {Category::EnableManagerUpgradeGroup, false, managerCategories, canTrainAnyOf},
  };
  return rules;
}

// Gives null for a category without a rule, so the caller has to test it. If a category were
// listed twice, the first entry would win.
const BadgeRule* badgeRule(Category category) {
  auto& rules = badgeRules();
  auto at = std::find_if(rules.begin(), rules.end(), [category](auto& rule) { return rule.category == category; });
  return at == rules.end() ? nullptr : &*at;
}
