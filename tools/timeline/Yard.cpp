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
#include <functional>
#include <numeric>

// Measured on the first stage, where the model leaves out what single cats and vehicles do.
static constexpr double walkSeconds = 4;    // to the next tree
static constexpr double growSeconds = 16;   // both stages of growth
static constexpr int treesOfAForest = 18;   // that stand on the stage
static constexpr double truckSeconds = 36;  // forest, yard and back
static constexpr double moveSeconds = 1.2;  // that a forklift takes to load and unload a log
static constexpr double machinePause = 1.05;
static constexpr double orderSeconds = 10;  // until the first wood is on its way to the buyer
static constexpr double packSeconds = 2.5;  // for each log of an order
static constexpr int piecesOfALog = 4;      // that a cutting machine makes, each of them paid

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
  double trees = double(stage().PurchaseForestList.size()) * treesOfAForest;
  return slowest({cats.Worker.count / chop, cats.Planter.count / plant, trees / (chop + plant + growSeconds),
                  stage().TruckCount * truckLogs() / truckSeconds});
}

static double forkliftRate(int vehicle, Config::VehicleUpgradeType group, double distance) {
  auto* upgrade = stage().VehicleUpgradeList.find([&](auto& entry) { return entry.Index == group; });
  double logs = VehicleStatExtention::GetCapacity(vehicle, upgrade->Level) / 4;
  double trip = distance / VehicleStatExtention::GetVehicleSpeed(vehicle, upgrade->Level) + logs * moveSeconds;
  return logs / trip * upgrade->ForkliftCount;
}

// Pieces a second; 0: not built.
static double machineRate(int id) {
  auto* facility = stage().FacilityDataDic.find(id);
  if (!facility) return 0;
  return 1 / MachineInfoExtention::GetProgressUpgradeData(id, facility->SpeedLevel)->Progressing / machinePause;
}
static double valueOf(int id) {
  auto* facility = stage().FacilityDataDic.find(id);
  if (!facility) return 0;
  return (MachineInfoExtention::GetMachineValue(id, facility->Level) * TreeSystem::GetPassiveBuffValue(id, true))
      .toDouble();
}

// Logs a second that a production line takes at most.
static double lineRate(int line) {
  double canting = machineRate(200 + line), cutting = machineRate(300 + line), sanding = machineRate(400 + line);
  if (cutting == 0) return canting;
  return sanding == 0 ? slowest({canting, cutting}) : slowest({canting, cutting, sanding / piecesOfALog});
}

// All get the same; what one cannot take goes to the others.
static std::vector<double> share(double logs, const std::vector<double>& most) {
  std::vector<double> taken(most.size());
  for (size_t round = 0; round < most.size(); ++round) {
    double left = logs - std::accumulate(taken.begin(), taken.end(), 0.0);
    auto hungry = std::inner_product(taken.begin(), taken.end(), most.begin(), 0, std::plus<>(), std::less<>());
    for (size_t i = 0; i < taken.size() && hungry; ++i) taken[i] = std::min(taken[i] + left / hungry, most[i]);
  }
  return taken;
}

// --- buyers ---

// An order of a full stock. What they do not take holds the whole sawmill up.
namespace {
struct FullOrder {
  double pieces = 0, seconds = 0;
  int biz = 0;
  explicit FullOrder(int unitsOfAPiece);
};
}  // namespace

FullOrder::FullOrder(int unitsOfAPiece) {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::ContractManagerIdx);
  auto* stat = Tables::GetTable<StorageManagerStat>().GetData({0, card ? card->Level() : 0});
  double stock = 3.0 * stat->index14_storage_capacity1 / unitsOfAPiece;
  int percent = std::max(1, int(stock * 100 / stat->index14_storage_max));
  pieces = stock;
  for (auto& row : Tables::GetTable<Order>().DataList()) {
    if (percent < row.need_wood_min_percent || percent > row.storage_percent) continue;
    biz = row.biz_value;
    if (row.index > 1) pieces = stat->index14_storage_max * (row.need_wood_min_percent + percent) / 200.0;
  }
  auto sales = ProjectUtility::GetSaleManagerAbilityValue(ManagerCardSystem::WaitTime_Midx);
  seconds = DefineExtention::FValue(Tables::GetTable<Define>(), "order_cooltime") - (sales ? sales->OrderWaitTime : 0) +
            orderSeconds + packSeconds * pieces * unitsOfAPiece / 4;
}

static double priceOfAPiece() {
  BigInteger sum;
  int lines = 0;
  for (int line = 1; line <= 3; ++line) {
    BigInteger value = ProjectUtility::GetMachineOrderValue(line, stage().StageIdx);
    sum += value;
    lines += value > 0;
  }
  return lines ? (sum / lines).toDouble() : 0;
}

// --- the whole ---

Yard Yard::measure() {
  using Vehicles = Config::VehicleUpgradeType;
  auto debarkers = {machineRate(101), machineRate(102)};
  auto lines = {lineRate(1), lineRate(2), lineRate(3)};
  double logs = slowest({logRate(), forkliftRate(1001, Vehicles::ForkLift_1001_Upgrade, 15),
                         std::accumulate(debarkers.begin(), debarkers.end(), 0.0)});
  double ofLines = std::accumulate(lines.begin(), lines.end(), 0.0);
  bool cuts = machineRate(301) > 0;
  FullOrder order(cuts ? 1 : 4);
  int pieces = cuts ? piecesOfALog : 1;
  if (ofLines > 0)
    logs = slowest({logs, ofLines, forkliftRate(1002, Vehicles::ForkLift_1002_Upgrade, 37),
                    forkliftRate(1003, Vehicles::ForkLift_1003_Upgrade, 6),
                    forkliftRate(1004, Vehicles::ForkLift_1004_Upgrade, 35), order.pieces / pieces / order.seconds});

  Yard yard;
  auto& cats = stage().StageUnitData;
  BigInteger ofCats = Tables::GetTable<BarkmoorUpgrade>().GetData(cats.Worker.level)->income +
                      Tables::GetTable<TreeplantcatUpgrade>().GetData(cats.Planter.level)->income;
  // Cats share the stages' factors with the first facility.
  yard.money = logs * ofCats.toDouble() / 1000 * MachineInfoExtention::StageFacilityBuffValue(101) / 100;
  auto bare = share(logs, debarkers);
  for (int line = 1; line <= 2; ++line) yard.money += bare[size_t(line - 1)] * valueOf(100 + line);
  if (ofLines == 0) return yard;

  auto canted = share(logs, lines);
  for (int line = 1; line <= 3; ++line)
    yard.money += canted[size_t(line - 1)] *
                  (valueOf(200 + line) + piecesOfALog * (valueOf(300 + line) + valueOf(400 + line)));
  yard.money += logs * pieces * priceOfAPiece();
  yard.biz = logs * pieces / order.pieces * order.biz;
  return yard;
}
