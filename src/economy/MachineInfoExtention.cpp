/*
 * Works out income and speed levels for each facility in advance and turns them into the money a
 * piece really brings. CalculateUpgradeTable fills the two maps below from the tables and has to
 * run before the level lookups, which read only those maps. GetMachineValue takes a cached income
 * and applies packages, manager, stages and legendary skill anew at each call, so a change in
 * these needs no rebuild. The functions for steps and promotions read the tables directly and do
 * not depend on the maps.
 */
#include "economy/MachineInfoExtention.hpp"

#include "economy/ManagerAbilities.hpp"
#include "economy/ManagerCards.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "shop/ShopData.hpp"

#include <algorithm>

// Both maps are keyed by the machine's index, and level n sits at position n - 1.
static std::unordered_map<int, std::vector<MachineAlreadyData>> cachedMachineIncomeDatas;
static std::unordered_map<int, std::vector<MachineAlreadyProgressingData>> cachedMachineProgressingDatas;

// --- levels ---

std::vector<MachineAlreadyData> MachineInfoExtention::incomeLevels(
    const Quenfel::MachineInfoData& machine, const std::vector<Quenfel::MachineMultipleData>& steps) {
  // The base cost is in thousandths while the base income is not. The price increase is in
  // thousandths too: 1100 turns a price of 200 into 220.
  std::vector<MachineAlreadyData> levels{{machine.base_income, machine.base_income_cost / 1000}};
  auto add = [&](const BigInteger& income) {
    levels.push_back({income, levels.back().UpgradePrice * machine.upgrade_income_cost_increase / 1000});
  };

  // Each step multiplies what there is and what the levels after it add.
  BigInteger growth = machine.income_add_value / 1000, factor = 1000;
  // With a base income of 10, a growth of 2 and a step of 2000 at level 3, the levels run 10, 12,
  // then 12 * 2 + 2 * 2 = 28. If another step follows later, level 4 is 28 + 4 = 32.
  for (auto& step : steps) {
    // A step whose level is already in the list is passed over, so a machine's rows must come in
    // rising order of level.
    if (step.machine_index != machine.index || step.level <= int(levels.size())) continue;
    while (int(levels.size()) < step.level - 1) add(levels.back().ObjectValue + growth * (factor / 1000));
    // -1 stands for a step without a leap: 1000 thousandths leave income and growth as they are.
    int leap = step.value == -1 ? 1000 : step.value;
    factor = factor * leap / 1000;
    add(levels.back().ObjectValue * leap / 1000 + growth * factor / 1000);
  }
  // The copy takes over the price too. It is added whatever the length, so the list can end one
  // level past income_max_level.
  levels.push_back(MachineAlreadyData(levels.back()));  // the level after the last step is like it
  while (int(levels.size()) < machine.income_max_level) add(levels.back().ObjectValue + growth);
  return levels;
}

std::vector<MachineAlreadyProgressingData> MachineInfoExtention::speedLevels(const Quenfel::MachineInfoData& machine) {
  // The limit is in hundredths and the decrease in thousandths, but the base is taken as it is.
  // Base 2, decrease 300 and limit 150 give 2, 1.7, 1.5, 1.5: the time stops at the limit while
  // the price goes on rising.
  float shortest = float(machine.progressing_limit) / 100, less = float(machine.progressing_decrease_value) / 1000;
  std::vector<MachineAlreadyProgressingData> levels{{float(machine.base_progressing), machine.base_progressing_cost}};
  while (int(levels.size()) < machine.progressing_max_level) {
    // Taken afresh in each round, because push_back may move the elements and leave an older
    // reference dangling.
    auto& last = levels.back();
    levels.push_back({std::max(last.Progressing - less, shortest),
                      last.ProgressingUpgradePrice * machine.upgrade_progressing_cost_increase / 1000});
  }
  return levels;
}

// Pointers handed out by the two lookups below point into these lists, so they must not be kept
// across a call of this.
void MachineInfoExtention::CalculateUpgradeTable() {
  cachedMachineIncomeDatas.clear();
  cachedMachineProgressingDatas.clear();
  for (auto& machine : Tables::GetTable<MachineInfo>().DataList()) {
    cachedMachineIncomeDatas[machine.index] = incomeLevels(machine, Tables::GetTable<MachineMultiple>().DataList());
    cachedMachineProgressingDatas[machine.index] = speedLevels(machine);
  }
}

const MachineAlreadyData* MachineInfoExtention::GetMachineUpgradeData(int facility, int level) {
  auto found = cachedMachineIncomeDatas.find(facility);
  bool known = found != cachedMachineIncomeDatas.end() && level >= 1 && level <= int(found->second.size());
  return known ? &found->second[size_t(level - 1)] : nullptr;
}

// A level below 1 gets the last entry as well. back() always has something to return, since
// speedLevels starts its list with one entry.
const MachineAlreadyProgressingData* MachineInfoExtention::GetProgressUpgradeData(int facility, int level) {
  auto found = cachedMachineProgressingDatas.find(facility);
  if (found == cachedMachineProgressingDatas.end()) return nullptr;
  auto& levels = found->second;
  return level >= 1 && level <= int(levels.size()) ? &levels[size_t(level - 1)] : &levels.back();
}

// --- income with everything that the player has ---

static int packageMultiple() {
  auto& packages = shopRecord().PurchasePackages;
  if (!GameRoot::isEvent()) return packages.contains(Config::PackageIdx::PackageManagementExpert) ? 2 : 1;
  if (!packages.contains(Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer)) return 1;
  return DefineExtention::plain("seasonal_lucky_offer_multiple");
}

// Multiples of the stages add up, they do not multiply: 2 and 3 give 500, which is five times the
// income. The stage that the machine itself requires is left out, and a sum of 0 counts as 100, so
// the income stays unchanged.
int MachineInfoExtention::StageFacilityBuffValue(int facility) {
  auto* machine = Tables::GetTable<MachineInfo>().GetData(facility);
  if (GameRoot::isEvent() || !machine) return 100;
  int sum = 0;
  for (auto& stage : Tables::GetTable<Quenfel::StageData>().DataList())
    if (stage.stage <= currentStage().StageIdx && stage.stage != machine->require_stage)
      sum += stage.stage_money_multiple;
  return sum == 0 ? 100 : sum * 100;
}

// Each factor is multiplied in before its division, so that fractions are not lost early. An
// income of 100 with package factor 2, manager 1500 and stages 500 goes 200, 300, 1500 before the
// legendary skill. A level that is not in the list earns 0.
BigInteger MachineInfoExtention::GetMachineValue(int facility, int level) {
  auto* entry = GetMachineUpgradeData(facility, level);
  if (!entry) return 0;
  BigInteger value = entry->ObjectValue * packageMultiple();
  if (auto manager = ProjectUtility::productionMultiple(facility)) value = value * *manager / 1000;
  value = value * StageFacilityBuffValue(facility) / 100;
  return ProjectUtility::withLegend(value, ManagerCards::Legend_Machine_Value_Midx);
}

float MachineInfoExtention::GetFacilityUpgradeMultipleValue(int facility, int level) {
  auto* step = Tables::GetTable<MachineMultiple>().GetData({facility, level});
  return step ? float(step->value) / 1000 : 0;
}

// --- steps and promotions ---

// All facilities have their steps at the same levels, so the first facility's rows serve all.
MachineInfoExtention::Steps MachineInfoExtention::GetLimitLevel(int level) {
  Steps steps;
  // With steps at 10, 25 and 50, level 25 gives previous 25 and next 50. Level 60 never breaks
  // off: the loop runs on through the other facilities' rows and still ends at 50, because their
  // last step is the same.
  for (auto& row : Tables::GetTable<MachineMultiple>().DataList()) {
    if (row.level > level) {
      steps.next = row.level;
      break;
    }
    steps.previous = row.level;
  }
  return steps;
}

int MachineInfoExtention::GetStep(int level) {
  int previous = GetLimitLevel(level).previous;
  if (previous == 0) return 0;
  auto& rows = Tables::GetTable<MachineMultiple>().DataList();
  // The first match lies among the first facility's rows, so its position is the number of the
  // step: 25 in 10, 25, 50 is at position 1 and gives 2.
  auto at = std::find_if(rows.begin(), rows.end(), [&](auto& row) { return row.level == previous; });
  return int(at - rows.begin()) + 1;
}

static const std::vector<int>& promotionsOf(int facility) {
  // An unknown facility gets this empty list; it is static because the function returns a
  // reference.
  static const std::vector<int> none;
  auto* machine = Tables::GetTable<MachineInfo>().GetData(facility);
  return machine ? machine->evolve_progressing : none;
}

// Relies on promotions in rising order. With 10 and 30, level 10 gives 10, level 11 gives 30 and
// level 31 gives -1.
int MachineInfoExtention::GetProgressingLimitLevel(int level, int facility) {
  for (int promotion : promotionsOf(facility))
    if (promotion >= level) return promotion;
  return -1;
}

int MachineInfoExtention::GetProgressingMaxLv(int facility) {
  auto& promotions = promotionsOf(facility);
  return promotions.empty() ? 0 : promotions.back();
}

// A promotion counts only once the level is past it: with one at 10, level 10 still counts 0 and
// level 11 counts 1.
static int promotionsBelow(int level, int facility) {
  auto& promotions = promotionsOf(facility);
  return int(std::count_if(promotions.begin(), promotions.end(), [&](int promotion) { return promotion < level; }));
}

int MachineInfoExtention::GetPromoteLv(int level, int facility) { return 1 + promotionsBelow(level, facility); }

bool MachineInfoExtention::IsPromote(int level, int facility) {
  auto& promotions = promotionsOf(facility);
  return std::find(promotions.begin(), promotions.end(), level) != promotions.end();
}

int MachineInfoExtention::FindGrade(int facility, int speedLevel) {
  bool built = currentStage().FacilityDataDic.contains(facility);
  return built ? promotionsBelow(speedLevel, facility) : 0;
}
