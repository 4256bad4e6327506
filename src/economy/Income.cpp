/*
 * Works out money from the facilities of the current stage, the tables and the managers'
 * abilities. GetFactoryValue() is the base for time away, while buyers are priced on a separate
 * path that starts from the cost of lumber and adds machine levels, steps, stages and managers.
 * VIPs combine income per minute with the worth of single pieces. Most factors are whole
 * thousandths, so 1500 stands for one and a half, and each has to be divided out again.
 */
#include "economy/Income.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/ManagerCards.hpp"
#include "economy/TreeCards.hpp"
#include "framework/Define.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"

#include <algorithm>

BigInteger ProjectUtility::incomePerMinute(const BigInteger& value, float seconds) {
  // Counts in hundredths of a second to stay with whole numbers, and at least one, so that a time
  // of 0 can't divide by zero. A piece worth 50 every 2.5 seconds gives 50 * 6000 / 250 = 1200 a
  // minute.
  int hundredths = std::max(1, int(seconds * 100));
  return value * 6000 / hundredths;
}

BigInteger ProjectUtility::GetFactoryValue() {
  BigInteger sum;
  for (auto& [id, facility] : currentStage().FacilityDataDic)
    if (auto* speed = MachineInfoExtention::GetProgressUpgradeData(id, facility.SpeedLevel))
      sum += incomePerMinute(MachineInfoExtention::GetMachineValue(id, facility.Level), speed->Progressing);
  // The second legend works on the result of the first, not on the plain sum.
  sum = withLegend(sum, ManagerCards::Legend_Factory_Value_Midx);
  return withLegend(sum, ManagerCards::Legend_Factory_Value2_Midx);
}

// --- offline ---

int ProjectUtility::GetOfflineMaxTime(GameType target) {
  auto& packages = shopRecord().PurchasePackages;
  switch (target == GameType::None ? GameRoot::CurGameType : target) {
    case GameType::Main: {
      // The base time is in minutes and the packages add hours: 120 minutes and a package of 2
      // hours make 7200 + 7200 = 14400 seconds.
      int seconds = DefineExtention::whole("offline_reward_on_time_max") * 60;
      if (packages.contains(Config::PackageIdx::MainOfflineCash))
        seconds += DefineExtention::whole("main_offline_package_time") * 3600;
      if (packages.contains(Config::PackageIdx::MainOfflineGem))
        seconds += DefineExtention::whole("main_offline_gem_package_time") * 3600;
      return seconds;
    }
    case GameType::Village:
      return DefineExtention::whole("village_offline_reward_on_time_max") * 60;
    default: {
      int seconds = DefineExtention::whole("offline_reward_on_time_max") * 60;
      if (packages.contains(Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer))
        seconds += DefineExtention::plain("seasonal_lucky_offer_offline_reward_time") * 3600;
      return seconds;
    }
  }
}

BigInteger ProjectUtility::offlineMoney(const BigInteger& perMinute, int share, int seconds) {
  // The thousandths are divided out last, so that the amount per second keeps them. 6000 a minute
  // at a share of 500 for 3600 seconds: 50000 * 3600 / 1000 = 180000, half of what an hour brings.
  return perMinute * share / 60 * seconds / 1000;
}

BigInteger ProjectUtility::GetOfflineValue(int seconds) {
  int counted = std::min(seconds, GetOfflineMaxTime());
  return offlineMoney(GetFactoryValue(), DefineExtention::plain("offline_reward_multiple"), counted);
}

// --- buyers ---

BigInteger ProjectUtility::GetStageMoneyMulti(int stage) {
  BigInteger product = 1;
  for (auto& row : Tables::GetTable<Quenfel::StageData>().DataList())
    if (row.stage <= stage) product *= row.stage_money_multiple;
  return product;
}

BigInteger ProjectUtility::GetMachineManagerMulti(int facility) {
  constexpr int lastCantingManager = 5;  // buyers do not mind who works the machines after that
  auto* machine = Tables::GetTable<MachineInfo>().GetData(facility);
  // 1000 is a factor of one, so a facility without a row or beyond the limit keeps its price
  // unchanged.
  if (!machine || machine->machine_manger_index > lastCantingManager) return 1000;
  return productionMultiple(facility).value_or(1000);
}

int ProjectUtility::GetMachineMultiValue(int facility, int level) {
  int sum = 0;
  for (auto& step : Tables::GetTable<MachineMultiple>().DataList())
    if (step.machine_index == facility && step.level <= level && step.value != -1) sum += step.value;
  return sum;
}

BigInteger ProjectUtility::GetMachineOrderValue(int line, int stage) {
  bool isEvent = GameRoot::isEvent();
  BigInteger base = DefineExtention::whole("lumber_base_cost");
  BigInteger cards = TreeCards::GetPassiveBuffValue(TreeCards::TreePassiveBuffType::TreeBaseValue, false, -1, false);
  if (cards > 0) base = base * cards / 1000;

  // The event counts the factors up to stage 1 only, whatever stage is passed in.
  BigInteger stages = GetStageMoneyMulti(isEvent ? 1 : stage), total;
  for (int kind : {200, 300, 400}) {
    int id = line + kind + (isEvent ? 10000 : 0);
    auto* facility = currentStage().FacilityDataDic.find(id);
    if (!facility) continue;
    auto* machine = Tables::GetTable<MachineInfo>().GetData(id);
    BigInteger piece = base + (machine ? machine->lumber_cost_add_value * int(facility->Level) : BigInteger(0));
    // Before the first step the sum is 0, and multiplying by it would wipe out the price.
    if (int steps = GetMachineMultiValue(id, facility->Level); steps >= 1) piece = piece * steps / 1000;
    total += piece * stages * GetMachineManagerMulti(id) / 1000;
  }
  return withLegend(total, ManagerCards::Legend_Tree_Value_Midx);
}

BigInteger ProjectUtility::GetVipValue() {
  std::string event = GameRoot::isEvent() ? "seasonal_" : "";
  auto bound = [&event](const char* end) { return DefineExtention::plain(event + "vip_ads_reward_multiple_" + end); };
  // Drawn once, so all facilities share the same factor. Only its bounds differ in the event; the
  // two constants below are the same in both games.
  int factor = Random::between(bound("min"), bound("max") + 1);
  int pieces = DefineExtention::plain("vip_ads_tree_const"),
      minutes = DefineExtention::plain("vip_ads_factory_income_const");
  BigInteger sum;
  for (auto& [id, facility] : currentStage().FacilityDataDic) {
    auto* speed = MachineInfoExtention::GetProgressUpgradeData(id, facility.SpeedLevel);
    auto* income = MachineInfoExtention::GetMachineUpgradeData(id, facility.Level);
    if (!speed || !income) continue;
    // A facility faster than a hundredth of a second is left out of the income part, but its
    // pieces still count below.
    if (speed->Progressing >= 0.01f)
      sum += incomePerMinute(MachineInfoExtention::GetMachineValue(id, facility.Level), speed->Progressing) * minutes /
             1000;
    // Pieces and factor are both in thousandths, hence the million: a value of 10 with 2000 and
    // 1500 gives 30.
    sum += income->ObjectValue * pieces * factor / 1000000;
  }
  // Whoever raises what orders pay raises his present.
  if (auto sales = GetSaleManagerAbilityValue(ManagerCards::Gold_Manager_Midx))
    sum = sum * int(sales->OrderCash * 1000) / 1000;
  return withLegend(withLegend(sum, ManagerCards::Legend_Tree_Value_Midx), ManagerCards::Legend_Order_Gold_Midx);
}

// --- stages ---

static int stageProduct(int stage, int machineThatKeepsItsIncome) {
  if (stage == -1) stage = currentStage().StageIdx;
  int product = 1;
  for (auto& row : Tables::GetTable<Quenfel::StageData>().DataList()) {
    // Looked up before the stop at the wanted stage, so a machine unlocked in that very stage also
    // gets 1. With factors 1, 2 and 5, stage 3 gives 10, but 1 for a machine from stage 2.
    if (std::ranges::count(row.unlock_machine, machineThatKeepsItsIncome)) return 1;
    product *= row.stage_money_multiple;
    // Relies on the rows being in order of stage, as everything after this one is left out.
    if (row.stage == stage) break;
  }
  return product;
}
int StageBuffExtention::Get_MoneyMultiple_Machine(int facility, int stage) { return stageProduct(stage, facility); }
// Passes 0 in place of a machine, so the full product comes back as long as no row unlocks a
// machine 0.
int StageBuffExtention::Get_MoneyMultiple_Human(int stage) { return stageProduct(stage, 0); }
