#include "Yard.hpp"

#include "economy/Income.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "economy/ManagerAbilities.hpp"
#include "framework/Define.hpp"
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
#include "production/FacilitySystem.hpp"
#include "production/TreeSystem.hpp"

#include <algorithm>
#include <array>
#include <numeric>

// Measured on the first stage, where the model leaves out what single cats and vehicles do.
static constexpr double walkSeconds = 5;       // to the next tree
static constexpr int treesOfAForest = 18;      // that stand on the stage
static constexpr double treeSeconds = 25;      // that a tree waits for cats in each round
static constexpr double forestSeconds = 4;     // longer for each forest beyond the second: the cats walk farther
static constexpr double truckSeconds = 19;     // forest, yard and back
static constexpr double trafficSeconds = 3.3;  // longer for each truck
static constexpr double turnSeconds = 2.1;     // of a forklift's trip, beside driving and loading
static constexpr double handSeconds = 1.1;     // that the cat at a machine needs for a piece, at the first speed
static constexpr double orderSeconds = 10;     // until the first wood is on its way to the buyer
static constexpr double packingDistance = 5.4;
static constexpr double lineLoss = 0.88;  // machines of one line wait for each other now and then
static constexpr int piecesOfALog = 4;    // that a cutting machine makes, each of them paid

static const StageData& stage() { return GameRoot::UserData().CurMode->StageData; }

// The event has machines and managers of its own.
static bool isEvent() { return GameRoot::CurGameType == GameType::Event; }
static int here(int id) { return id + FacilitySystem::SeasonalFacilityIdx(); }

static int truckLogs() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::TruckManagerIdx);
  return Tables::GetTable<DriveManagerStat>().GetData({isEvent(), card ? card->Level() : 0})->index12_capacity / 4;
}

// Logs a second that reach the yard.
static double logRate() {
  auto& cats = stage().StageUnitData;
  double chop = Tables::GetTable<BarkmoorUpgrade>().GetData(cats.Worker.level)->productivity / 1000.0 + walkSeconds;
  double plant = Tables::GetTable<TreeplantcatUpgrade>().GetData(cats.Planter.level)->plant_time + walkSeconds;
  double forests = double(stage().PurchaseForestList.size());
  auto* pine = Tables::GetTable<TreeTimeColor>().GetData({0, 1});  // others take as long
  double round = chop + plant + pine->type1_growtime + pine->type2_growtime + treeSeconds +
                 forestSeconds * std::max(0.0, forests - 2);
  return std::min({cats.Worker.count / chop, cats.Planter.count / plant, forests * treesOfAForest / round,
                   stage().TruckCount * truckLogs() / (truckSeconds + trafficSeconds * stage().TruckCount)});
}

static const ForkLiftData& upgradeOf(Config::VehicleUpgradeType group) {
  return *stage().VehicleUpgradeList.find([&](auto& entry) { return entry.Index == group; });
}
static int forkliftLogs(int vehicle, Config::VehicleUpgradeType group) {
  return VehicleStatExtention::GetCapacity(vehicle, upgradeOf(group).Level) / 4;
}
// To load and unload a log, or the pieces of one.
static double moveSeconds(bool isCut) {
  return 2 * (isCut ? piecesOfALog * DefineExtention::value("forklift_load_time_2")
                    : DefineExtention::value("forklift_load_time"));
}
static double forkliftRate(int vehicle, Config::VehicleUpgradeType group, double distance, bool isCut = false) {
  auto& upgrade = upgradeOf(group);
  double logs = forkliftLogs(vehicle, group);
  double trip = distance / VehicleStatExtention::GetVehicleSpeed(vehicle, upgrade.Level) + turnSeconds +
                logs * moveSeconds(isCut);
  return logs / trip * upgradeOf(Config::GetUpgradeType(vehicle, false)).ForkliftCount;
}

// Pieces a second; 0: not built.
static double machineRate(int id) {
  id = here(id);
  auto* facility = stage().FacilityDataDic.find(id);
  if (!facility) return 0;
  double first = Tables::GetTable<MachineInfo>().GetData(id)->base_progressing;
  double now = MachineInfoExtention::GetProgressUpgradeData(id, facility->SpeedLevel)->Progressing;
  return 1 / (now * (1 + handSeconds / first));
}
static double valueOf(int id) {
  id = here(id);
  auto* facility = stage().FacilityDataDic.find(id);
  if (!facility) return 0;
  return (MachineInfoExtention::GetMachineValue(id, facility->Level) * TreeSystem::GetPassiveBuffValue(id, true))
      .toDouble();
}

// Logs a second that a production line takes at most.
static double lineRate(int line) {
  double canting = machineRate(200 + line), cutting = machineRate(300 + line), sanding = machineRate(400 + line);
  if (cutting == 0) return canting;
  double slowest = sanding == 0 ? std::min(canting, cutting) : std::min({canting, cutting, sanding / piecesOfALog});
  return slowest * lineLoss;
}

// Each takes its part of the wood; what one cannot take goes to the others.
static std::vector<double> share(double logs, const std::vector<double>& most, const std::vector<double>& parts) {
  std::vector<double> taken(most.size());
  for (size_t round = 0; round < most.size(); ++round) {
    double left = logs - std::accumulate(taken.begin(), taken.end(), 0.0), hungry = 0;
    for (size_t i = 0; i < taken.size(); ++i) hungry += taken[i] < most[i] ? parts[i] : 0;
    for (size_t i = 0; i < taken.size() && hungry > 0; ++i)
      taken[i] = std::min(taken[i] + left * parts[i] / hungry, most[i]);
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

// For each log.
static double packingSeconds(int unitsOfAPiece) {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::ForkLiftManagerIdx);
  auto* stat = Tables::GetTable<DriveManagerStat>().GetData({isEvent(), card ? card->Level() : 0});
  double drive = packingDistance / (stat->index13_speed / 1000) / (stat->index13_capacity / 4);
  return drive + moveSeconds(unitsOfAPiece == 1);
}

// Buyers want one kind of wood: the part of the stock that all lines with the same last machine fill.
static double commonWood() {
  int lines = 0, most = 0;
  std::array<int, 3> byLastMachine{};
  for (int line = 1; line <= 3; ++line) {
    if (machineRate(200 + line) == 0) continue;
    size_t last = machineRate(400 + line) > 0 ? 2 : machineRate(300 + line) > 0 ? 1 : 0;
    most = std::max(most, ++byLastMachine[last]);
    ++lines;
  }
  return lines > 0 ? double(most) / lines : 1;
}

FullOrder::FullOrder(int unitsOfAPiece) {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::ContractManagerIdx);
  auto* stat = Tables::GetTable<StorageManagerStat>().GetData({isEvent(), card ? card->Level() : 0});
  double stock = 3.0 * stat->index14_storage_capacity1 / unitsOfAPiece * commonWood();
  int percent = std::max(1, int(stock * 100 / stat->index14_storage_max));
  pieces = stock;
  for (auto& row : Tables::GetTable<Order>().DataList()) {
    if (percent < row.need_wood_min_percent || percent > row.storage_percent) continue;
    biz = row.biz_value;
    if (row.index > 1) pieces = stat->index14_storage_max * (row.need_wood_min_percent + percent) / 200.0;
  }
  auto sales = ProjectUtility::GetSaleManagerAbilityValue(ManagerCardSystem::WaitTime_Midx);
  seconds = DefineExtention::FValue(Tables::GetTable<Define>(), "order_cooltime") - (sales ? sales->OrderWaitTime : 0) +
            orderSeconds + packingSeconds(unitsOfAPiece) * pieces * unitsOfAPiece / 4;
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
  std::vector debarkers{machineRate(101), machineRate(102)};
  std::vector lines{lineRate(1), lineRate(2), lineRate(3)};
  double logs = std::min({logRate(), forkliftRate(1001, Vehicles::ForkLift_1001_Upgrade, 17),
                          std::accumulate(debarkers.begin(), debarkers.end(), 0.0)});
  double ofLines = std::accumulate(lines.begin(), lines.end(), 0.0);
  bool cuts = machineRate(301) > 0;
  FullOrder order(cuts ? 1 : 4);
  int pieces = cuts ? piecesOfALog : 1;
  if (ofLines > 0)
    logs = std::min({logs, ofLines, forkliftRate(1002, Vehicles::ForkLift_1002_Upgrade, 37),
                     forkliftRate(1003, Vehicles::ForkLift_1003_Upgrade, 9),
                     forkliftRate(1004, Vehicles::ForkLift_1004_Upgrade, 30, cuts),
                     order.pieces / pieces / order.seconds});

  Yard yard;
  auto& cats = stage().StageUnitData;
  BigInteger ofCats = Tables::GetTable<BarkmoorUpgrade>().GetData(cats.Worker.level)->income +
                      Tables::GetTable<TreeplantcatUpgrade>().GetData(cats.Planter.level)->income;
  // Cats share the stages' factors with the first facility.
  double trees = ofLines > 0 ? logs : logRate();  // the yard takes long to be full
  yard.money = trees * ofCats.toDouble() / 1000 * MachineInfoExtention::StageFacilityBuffValue(here(101)) / 100;
  auto bare = share(logs, debarkers, {1, 1});
  for (int line = 1; line <= 2; ++line) yard.money += bare[size_t(line - 1)] * valueOf(100 + line);
  if (ofLines == 0) return yard;

  auto canted = share(logs, lines, {1, 1, 1});
  for (int line = 1; line <= 3; ++line)
    yard.money +=
        canted[size_t(line - 1)] * (valueOf(200 + line) + piecesOfALog * (valueOf(300 + line) + valueOf(400 + line)));
  yard.money += logs * pieces * priceOfAPiece();
  yard.biz = logs * pieces / order.pieces * order.biz;
  return yard;
}
