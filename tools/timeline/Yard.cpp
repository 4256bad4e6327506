#include "Yard.hpp"

#include "framework/Define.hpp"
#include "framework/Income.hpp"
#include "framework/MachineInfoExtention.hpp"
#include "framework/ManagerAbilities.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/TreeSystem.hpp"

#include <algorithm>
#include <cmath>

// Of the ways on a stage and of what machines do with a log.
static constexpr double walkSeconds = 3;        // to the next tree
static constexpr double growSeconds = 16;       // both stages of growth
static constexpr double truckSeconds = 40;      // forest, yard and back
static constexpr double forkliftDistance = 12;  // there and back
static constexpr double deliverySeconds = 60;   // of an order that is in stock
static constexpr int piecesOfALog = 3;          // that a cutting machine makes, each of them paid

static const StageData& stage() { return GameRoot::UserData().CurMode->StageData; }

// A chain is about as fast as its slowest part; parts of equal speed hold each other up a little.
static double slowest(std::initializer_list<double> rates) {
  double sum = 0;
  for (double rate : rates) {
    if (rate <= 0) return 0;
    sum += std::pow(rate, -4);
  }
  return std::pow(sum, -0.25);
}

static int truckLogs() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::TruckManagerIdx);
  return Tables::GetTable<DriveManagerStat>().GetData({0, card ? card->Level() : 0})->index12_capacity / 4;
}

// Logs a second that reach the yard.
static double logRate() {
  auto& cats = stage().StageUnitData;
  double chop = Tables::GetTable<BarkmoorUpgrade>().GetData(cats.Worker.level)->productivity / 1000.0 + walkSeconds;
  double plant = Tables::GetTable<TreeplantcatUpgrade>().GetData(cats.Planter.level)->plant_time + walkSeconds;
  int trees = 0;
  for (auto& forest : stage().PurchaseForestList)
    trees += Tables::GetTable<Quenfel::ForestData>().GetData(forest.ForestIndex)->max_quantity;
  return slowest({cats.Worker.count / chop, cats.Planter.count / plant, trees / (chop + plant + growSeconds),
                  stage().TruckCount * truckLogs() / truckSeconds});
}

static double forkliftRate(int vehicle, Config::VehicleUpgradeType group) {
  auto* upgrade = stage().VehicleUpgradeList.find([&](auto& entry) { return entry.Index == group; });
  double trip = forkliftDistance / VehicleStatExtention::GetVehicleSpeed(vehicle, upgrade->Level);
  return VehicleStatExtention::GetCapacity(vehicle, upgrade->Level) / 4 / trip * upgrade->ForkliftCount;
}

// Sends wood through one facility and adds what it earns; returns how much it takes in. None is built: nothing.
static double work(int id, double wood, int pieces, double& money) {
  auto* facility = stage().FacilityDataDic.find(id);
  if (!facility) return 0;
  double taken =
      slowest({wood, 1 / MachineInfoExtention::GetProgressUpgradeData(id, facility->SpeedLevel)->Progressing});
  BigInteger value =
      MachineInfoExtention::GetMachineValue(id, facility->Level) * TreeSystem::GetPassiveBuffValue(id, true);
  money += taken * pieces * value.toDouble();
  return taken;
}

static int builtOf(int kind) {
  int count = 0;
  for (int line = 1; line <= 3; ++line) count += stage().FacilityDataDic.contains(kind + line);
  return count;
}

Yard Yard::measure() {
  using Vehicles = Config::VehicleUpgradeType;
  Yard yard;
  double logs = logRate();
  auto& cats = stage().StageUnitData;
  yard.money += logs * Tables::GetTable<BarkmoorUpgrade>().GetData(cats.Worker.level)->income.toDouble() / 1000;
  yard.money += logs * Tables::GetTable<TreeplantcatUpgrade>().GetData(cats.Planter.level)->income.toDouble() / 1000;

  logs = slowest({logs, forkliftRate(1001, Vehicles::ForkLift_1001_Upgrade)});
  double bare = 0;
  for (int id : {101, 102}) bare += work(id, logs / builtOf(100), 1, yard.money);

  bare = slowest(
      {bare, forkliftRate(1002, Vehicles::ForkLift_1002_Upgrade), forkliftRate(1003, Vehicles::ForkLift_1003_Upgrade)});
  for (int line = 1; line <= 3 && builtOf(200); ++line) {
    double canted = work(200 + line, bare / builtOf(200), 1, yard.money);
    double cut = piecesOfALog * work(300 + line, canted, piecesOfALog, yard.money);
    double sanded = work(400 + line, cut, 1, yard.money);
    yard.pieces += sanded > 0 ? sanded : cut > 0 ? cut : canted;
  }
  return yard;
}

Orders Orders::measure(double pieces) {
  Orders orders;
  orders.seconds = DefineExtention::FValue(Tables::GetTable<Define>(), "order_cooltime") + deliverySeconds;
  BigInteger sum;
  int lines = 0;
  for (int line = 1; line <= 3; ++line) {
    BigInteger value = ProjectUtility::GetMachineOrderValue(line, stage().StageIdx);
    sum += value;
    lines += value > 0;
  }
  if (lines == 0) return orders;

  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::ContractManagerIdx);
  int room = Tables::GetTable<StorageManagerStat>().GetData({0, card ? card->Level() : 0})->index14_storage_max;
  double stored = std::min(pieces * orders.seconds, room * 0.5);
  orders.money = (sum / lines).toDouble() * stored;
  int percent = std::max(1, int(stored * 100 / room));
  for (auto& row : Tables::GetTable<Order>().DataList())
    if (percent >= row.need_wood_min_percent && percent <= row.storage_percent) orders.biz = row.biz_value;
  return orders;
}
