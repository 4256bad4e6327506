/*
 * Turns a sawmill with its wood, vehicles, trees, cats and money into FlatBuffers tables and back,
 * with the same code for the player's main one and the event's. Writing takes two steps:
 * writeSawmill makes the inner tables and returns their offsets, then add puts these and the plain
 * numbers into the parent table that the caller has begun. Reading runs through readSawmill, whose
 * order matters, since save rooms need the manager cards and the fewest trucks depend on the
 * trucks already read. Wood that fits nowhere is dropped, and some numbers are clamped.
 */
#include "engine/Log.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/IUserDataMode.hpp"
#include "save/SaveMapping.hpp"

#include <cmath>

namespace save {

// --- wood ---

TableList<Data::TreeData> writePieces(Builder& builder, const std::vector<TreeInfoData>& pieces) {
  // An empty row still gets its list, unlike the collections written with tables.
  return tablesEvenNone(builder, pieces, [&](const TreeInfoData& piece) {
    return Data::CreateTreeData(builder, piece.treeIdx, piece.treeGrade, piece.lineIdx);
  });
}

// The stage picks pictures and machines by grade and line, so pieces of unknown ones are lost.
void readPieces(const Vector<Offset<Data::TreeData>>* stored, std::vector<TreeInfoData>& pieces) {
  using Grade = Config::TreeGrade;
  constexpr int Lines = 3;
  int lost = 0;
  each(stored, [&](auto& tree) {
    bool known = tree.grade() >= Grade::Unboxing && tree.grade() <= Grade::Sending && tree.lineindex() >= 1 &&
                 tree.lineindex() <= Lines;
    if (known)
      pieces.push_back({tree.index(), tree.grade(), tree.lineindex()});
    else
      ++lost;
  });
  if (lost > 0) engine::log::warning("Wood of an unknown grade or line in the save is lost ({})", lost);
}

namespace {

// Rows are numbered from 0 in the order of TreeList, and empty ones are written too, so the stored
// number is the index at which readRows puts the pieces back.
TableList<Data::StorageRowData> writeRows(Builder& builder, const WoodRows& wood) {
  int number = 0;
  return tablesEvenNone(builder, wood.TreeList, [&](auto& row) {
    auto pieces = writePieces(builder, row);
    return Data::CreateStorageRowData(builder, number++, pieces);
  });
}

// Rows that the storage or vehicle no longer has are lost with their pieces.
void readRows(const Vector<Offset<Data::StorageRowData>>* stored, WoodRows& wood) {
  each(stored, [&](auto& row) {
    // With three rows in TreeList the numbers 0 to 2 are taken, while -1 and 3 are skipped.
    // Without this check they would index outside the vector.
    if (row.row() < 0 || row.row() >= int(wood.TreeList.size())) return;
    readPieces(row.treedata(), wood.TreeList[size_t(row.row())]);
  });
}

// Each storage is created before its rows are read, because readRows fills only rows that TreeList
// has at that moment and never adds one. isMain is passed on for the save rooms alone.
void readStorages(const Vector<Offset<Data::StorageData>>* stored, StageData& stage, bool isMain) {
  stage.StorageData.clear();
  each(stored, [&](auto& table) {
    StorageData& storage = stage.StorageData.add(table.index());
    if (StorageData::isSaveRoom(table.index()))
      storage.SaveRoomCreate(table.index(), isMain);
    else
      storage.Create(table.index());
    readRows(table.rowdata(), storage);
  });
}

void readVehicles(const Vector<Offset<Data::VehicleData>>* stored, StageData& stage) {
  stage.VehicleData.clear();
  each(stored, [&](auto& table) {
    // The key is not stored but joined again from index and order. Mind the arguments: Create
    // takes the level before the order, while CreateVehicleData in writeSawmill takes the order
    // first.
    VehicleData& vehicle = stage.VehicleData.add(StageData::VehicleJoinKey(table.index(), table.order()));
    vehicle.Create(table.index(), table.level(), table.order());
    readRows(table.rowdata(), vehicle);
  });
}

// A log on a truck bears the rarity of its kind where other wood has its grade: any number.
void readTrucks(const Vector<Offset<Data::IngameTruckData>>* stored, IUserDataMode& sawmill) {
  // This does not go through readPieces, which would drop logs whose rarity lies outside the known
  // grades.
  sawmill.InGameTruckDataList.clear();
  each(stored, [&](auto& table) {
    auto& logs = sawmill.InGameTruckDataList.add(table.index()).TreeList;
    each(table.treedata(), [&](auto& log) { logs.push_back({log.index(), log.grade(), log.lineindex()}); });
  });
}

// --- trees ---

int forest(int stored) {
  // Trees and cats share this rule: a number below Forest_1 becomes Forest_1, and one above
  // Forest_5 becomes Forest_5.
  return clamped("forest", stored, Config::TreeStorageType::Forest_1, Config::TreeStorageType::Forest_5);
}

void readTrees(const Vector<Offset<Data::ForestData>>* stored, StageData& stage) {
  stage.ForestTreeData.clear();
  each(stored, [&](auto& table) {
    // The names cross here: the stored order is the key in ForestTreeData, and the stored index
    // becomes the tree's Order. Swapping them to match would file the trees under wrong keys.
    TreeData& tree = stage.ForestTreeData.add(table.order());
    tree.State = table.state();
    tree.Order = table.index();
    tree.ForestIdx = forest(table.tableidx());
    // Kind 0 is read as kind 1; other numbers stay as they are.
    tree.TreeIdx = table.treeidx() == 0 ? 1 : table.treeidx();
    tree.growTime = table.growtime();
  });
}

// --- cats and vehicle groups ---

using Unit = StageUnitData::InGameUnitData;

// The Order of a cat is not stored, since readCats gives it again from the position in the list.
// The forest comes first here, while Unit has the coordinates first.
TableList<Data::InGameUnitData> writeCats(Builder& builder, const std::vector<Unit>& cats) {
  return tables(builder, cats, [&](const Unit& cat) {
    return Data::CreateInGameUnitData(builder, cat.CurForestIdx, cat.Xpos, cat.Ypos);
  });
}

bool isInYard(const Data::InGameUnitData& cat) {
  constexpr float Far = 100'000;  // no yard is nearly as wide
  // A coordinate that is not a number fails this comparison too, so such a cat also counts as
  // being outside the yard.
  return std::abs(cat.curposx()) < Far && std::abs(cat.curposy()) < Far;
}

// There are as many cats as were hired; those without a place in the yard start in the first forest.
void readCats(const Vector<Offset<Data::InGameUnitData>>* stored, int hired, std::vector<Unit>& cats) {
  // Each cat's Order is its position in the list, and one outside the yard keeps its turn but
  // loses its place. With five hired and three stored, the loop at the end adds cats with Order 3
  // and 4.
  cats.clear();
  each(stored, [&](auto& table) {
    int order = int(cats.size());
    if (isInYard(table))
      cats.push_back({table.curposx(), table.curposy(), forest(table.curforestidx()), order});
    else
      cats.push_back({.Order = order});
  });
  while (int(cats.size()) < hired) cats.push_back({.Order = int(cats.size())});
}

// The table must be there, as it is read without a check for null; writeUnits makes one for
// workers and one for planters even when their count is 0.
void readUnit(const Data::UnitData* stored, StageUnitData::UnitData& unit) {
  unit.level = stored->level();
  unit.count = stored->count();
}

// The inner tables and lists are finished before CreateStageUnitData begins, because FlatBuffers
// cannot build one table inside another. TruckCount and AdLogs belong to the stage but are stored
// in this table.
Offset<Data::StageUnitData> writeUnits(Builder& builder, const StageData& stage) {
  auto& units = stage.StageUnitData;
  auto worker = Data::CreateUnitData(builder, units.Worker.level, units.Worker.count);
  auto planter = Data::CreateUnitData(builder, units.Planter.level, units.Planter.count);
  auto groups = tables(builder, stage.VehicleUpgradeList, [&](const ForkLiftData& group) {
    return Data::CreateForklifUpgradeData(builder, group.Index, group.Level, group.ForkliftCount);
  });
  auto workers = writeCats(builder, units.WorkerInGameUnitList);
  auto planters = writeCats(builder, units.PlanterInGameUnitList);
  return Data::CreateStageUnitData(builder, worker, planter, groups, stage.TruckCount, workers, planters, stage.AdLogs);
}

void readUnits(const Data::StageUnitData* stored, StageData& stage, int fewestTrucks) {
  auto& units = stage.StageUnitData;
  units.Worker.ClearData();
  units.Planter.ClearData();
  units.WorkerInGameUnitList.clear();
  units.PlanterInGameUnitList.clear();
  stage.AdLogs = 0;
  // Without a stored table there are no cats and no AdLogs, while TruckCount and
  // VehicleUpgradeList keep what they held before the call.
  if (!stored) return;
  stage.AdLogs = stored->adlogs();
  readUnit(stored->worker(), units.Worker);
  readUnit(stored->planter(), units.Planter);
  // The counts read just above decide how many cats readCats fills up to, so readUnit has to come
  // first.
  readCats(stored->ingameworkerunitdatas(), units.Worker.count, units.WorkerInGameUnitList);
  readCats(stored->ingameplanterunitdatas(), units.Planter.count, units.PlanterInGameUnitList);
  const int mostTrucks = Tables::GetTable<VehiclePurchase>().GetData(1)->max_amount;
  // The upper limit comes from the game's own tables, not from the save. With fewestTrucks at 1, a
  // stored 0 becomes 1.
  stage.TruckCount = clamped("number of trucks", stored->truckcount(), fewestTrucks, mostTrucks);
  stage.VehicleUpgradeList.clear();
  each(stored->forkliftdatas(),
       [&](auto& group) { stage.VehicleUpgradeList.add(group.idx(), group.level(), group.forkliftcount()); });
}

// A template because the two generated builders have no common base but the same add_ names. The
// offsets in parts must come from the same builder and be made before the table was begun. Those
// of empty collections are 0, and FlatBuffers leaves such fields out.
template <class Table>
void addSawmill(Table& table, const IUserDataMode& sawmill, const SawmillTables& parts) {
  table.add_money(parts.money);
  table.add_material(sawmill.Material);
  table.add_lastlogintime(sawmill.LastLoginTime.ticks);
  table.add_boostendtime(sawmill.BoostEndTime.ticks);
  table.add_managercard(parts.managerCards);
  table.add_treeskindatas(parts.treeSkins);
  table.add_ingametruckdatas(parts.trucks);
  table.add_missiondata(parts.missions);
  table.add_missionorder(parts.missionOrder);
  table.add_storagedata(parts.storages);
  table.add_vehicledata(parts.vehicles);
  table.add_facilitydata(parts.facilities);
  table.add_forestdatas(parts.trees);
  table.add_purchaseforestdatas(parts.forests);
  table.add_stageunitdata(parts.units);
  table.add_orderdata(parts.orders);
}

// The caller must have set StageIdx already, since it is used below but not read here. Lists that
// are not stored are read as empty.
template <class Table>
void readSawmill(const Table& table, IUserDataMode& sawmill, bool isMain) {
  StageData& stage = sawmill.StageData;
  sawmill.Money = number(table.money());
  sawmill.Material = table.material();
  sawmill.LastLoginTime = time(table.lastlogintime());
  sawmill.BoostEndTime = time(table.boostendtime());
  // The wood save rooms take their size from the manager cards.
  sawmill.ManagerCardData.clear();
  each(table.managercard(),
       [&](auto& card) { sawmill.ManagerCardData.add(card.idx(), card.cardcount(), card.level(), card.isopen()); });
  // Must stay below the manager cards: made earlier, the save rooms would take their size from an
  // empty collection, and rows they then lack would lose their wood.
  readStorages(table.storagedata(), stage, isMain);
  readVehicles(table.vehicledata(), stage);
  readTrucks(table.ingametruckdatas(), sawmill);
  stage.FacilityDataDic.clear();
  each(table.facilitydata(), [&](auto& facility) {
    stage.FacilityDataDic.add(facility.index(), facility.index(), facility.level(), facility.speedlevel());
  });
  readTrees(table.forestdatas(), stage);
  stage.PurchaseForestList.clear();
  each(table.purchaseforestdatas(),
       [&](auto& forest) { stage.PurchaseForestList.add(forest.forestidx(), forest.selecttreeidx()); });
  sawmill.TreeSkinData.clear();
  each(table.treeskindatas(),
       [&](auto& skin) { sawmill.TreeSkinData.add(skin.treeidx(), skin.level(), skin.cardcount()); });
  // Only the first stage without a single stored truck may have a truck count of 0; in other cases
  // at least one is set. This needs readTrucks to have run, or the list would not yet show what
  // the save holds.
  bool isBeforeFirstTruck = stage.StageIdx == 1 && sawmill.InGameTruckDataList.empty();  // a tutorial brings it
  readUnits(table.stageunitdata(), stage, isBeforeFirstTruck ? 0 : 1);
  read(table.orderdata(), stage.OrderData);
  readMissions(table.missiondata(), sawmill);
  // Read without a check for null: writeSawmill stores this table in each save, with exactly three
  // numbers.
  auto* order = table.missionorder();
  sawmill.MissionOrderArray = {order->idx1(), order->idx2(), order->idx3()};
}

}  // namespace

// Must run while no table is open in the builder, since it makes strings, lists and tables. The
// offsets it returns are good only for this builder and go to add.
SawmillTables writeSawmill(Builder& builder, const IUserDataMode& sawmill) {
  const StageData& stage = sawmill.StageData;
  SawmillTables parts;
  // Money is written as text, as a BigInteger may exceed what a 64-bit field holds.
  parts.money = text(builder, sawmill.Money);
  parts.managerCards = tables(builder, sawmill.ManagerCardData, [&](const ManagerCardData& card) {
    return Data::CreateManagerCard(builder, card.ManagerIdx, card.CardCount(), card.Level(), card.IsOpen());
  });
  parts.treeSkins = tables(builder, sawmill.TreeSkinData, [&](const TreeSkinData& skin) {
    return Data::CreateTreeSkinData(builder, skin.TreeIndex, skin.Level, skin.CardCount);
  });
  parts.trucks = tables(builder, sawmill.InGameTruckDataList, [&](const InGameTruckData& truck) {
    // The list of logs must be complete before the truck's table is made; the rows of storages and
    // vehicles below follow the same order.
    auto logs = writePieces(builder, truck.TreeList);
    return Data::CreateIngameTruckData(builder, truck.Index, logs);
  });
  parts.missions = writeMissions(builder, sawmill);
  auto& shown = sawmill.MissionOrderArray;
  parts.missionOrder = Data::CreateMissionOrderIndexs(builder, shown[0], shown[1], shown[2]);
  // The key is stored as the storage's index, and readStorages uses it both as key and to choose
  // between a save room and an ordinary storage.
  parts.storages = tables(builder, stage.StorageData, [&](auto& entry) {
    auto rows = writeRows(builder, entry.value);
    return Data::CreateStorageData(builder, entry.key, rows);
  });
  parts.vehicles = tables(builder, stage.VehicleData, [&](auto& entry) {
    auto& vehicle = entry.value;
    auto rows = writeRows(builder, vehicle);
    return Data::CreateVehicleData(builder, vehicle.Idx, vehicle.Order, vehicle.Level, rows);
  });
  parts.facilities = tables(builder, stage.FacilityDataDic, [&](auto& entry) {
    return Data::CreateFacilityData(builder, entry.key, entry.value.Level, entry.value.SpeedLevel);
  });
  parts.trees = tables(builder, stage.ForestTreeData, [&](auto& entry) {
    // The key goes in beside the tree's own Order because the two are separate numbers, and
    // readTrees needs both.
    auto& tree = entry.value;
    return Data::CreateForestData(builder, entry.key, tree.State, tree.Order, tree.ForestIdx, tree.TreeIdx,
                                  tree.growTime);
  });
  parts.forests = tables(builder, stage.PurchaseForestList, [&](const PurchaseForestData& forest) {
    return Data::CreatePurChaseForestData(builder, forest.ForestIndex, forest.SelectTreeIndex());
  });
  parts.units = writeUnits(builder, stage);
  parts.orders = write(builder, stage.OrderData);
  return parts;
}

void add(Data::UserDataBuilder& table, const IUserDataMode& sawmill, const SawmillTables& parts) {
  addSawmill(table, sawmill, parts);
}
void add(Data::EventDataBuilder& table, const IUserDataMode& sawmill, const SawmillTables& parts) {
  addSawmill(table, sawmill, parts);
}
void read(const Data::UserData& table, IUserDataMode& sawmill) { readSawmill(table, sawmill, true); }
void read(const Data::EventData& table, IUserDataMode& sawmill) {
  readSawmill(table, sawmill, false);
  // Only the event's sawmill is lifted out of debt: -50 becomes 0 here, while the main one keeps
  // what number made of its text.
  if (sawmill.Money.get().sign() < 0) sawmill.Money = 0;
}

}  // namespace save
