#include "engine/Log.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/IUserDataMode.hpp"
#include "save/SaveMapping.hpp"

#include <cmath>

namespace save {

// --- wood ---

TableList<Data::TreeData> writePieces(Builder& builder, const std::vector<TreeInfoData>& pieces) {
  return tablesEvenNone(builder, pieces, [&](const TreeInfoData& piece) {
    return Data::CreateTreeData(builder, piece.treeIdx, piece.treeGrade, piece.lineIdx);
  });
}

TreeInfoData piece(const Data::TreeData& stored) { return {stored.index(), stored.grade(), stored.lineindex(), 0}; }

namespace {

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
    if (row.row() < 0 || row.row() >= int(wood.TreeList.size())) return;
    each(row.treedata(), [&](auto& tree) { wood.TreeList[size_t(row.row())].push_back(piece(tree)); });
  });
}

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
    VehicleData& vehicle = stage.VehicleData.add(StageData::VehicleJoinKey(table.index(), table.order()));
    vehicle.Create(table.index(), table.level(), table.order());
    readRows(table.rowdata(), vehicle);
  });
}

void readTrucks(const Vector<Offset<Data::IngameTruckData>>* stored, IUserDataMode& sawmill) {
  sawmill.InGameTruckDataList.clear();
  each(stored, [&](auto& table) {
    auto& truck = sawmill.InGameTruckDataList.add(table.index());
    each(table.treedata(), [&](auto& tree) { truck.TreeList.push_back(piece(tree)); });
  });
}

// --- trees ---

void readTrees(const Vector<Offset<Data::ForestData>>* stored, StageData& stage) {
  stage.ForestTreeData.clear();
  each(stored, [&](auto& table) {
    TreeData& tree = stage.ForestTreeData.add(table.order());
    tree.State = table.state();
    tree.Order = table.index();
    tree.ForestIdx = table.tableidx();
    tree.TreeIdx = table.treeidx() == 0 ? 1 : table.treeidx();
    tree.growTime = table.growtime();
  });
}

// --- cats and vehicle groups ---

using Unit = StageUnitData::InGameUnitData;

TableList<Data::InGameUnitData> writeCats(Builder& builder, const std::vector<Unit>& cats) {
  return tables(builder, cats, [&](const Unit& cat) {
    return Data::CreateInGameUnitData(builder, cat.CurForestIdx, cat.Xpos, cat.Ypos);
  });
}

// A cat that is out of reach would never come back, in this game or the next.
float coordinate(float stored) {
  constexpr float Farthest = 1000;  // no stage is nearly as large
  if (std::abs(stored) <= Farthest) return stored;
  engine::log::warning("The save holds a cat at {}, which starts in its forest again", stored);
  return 0;
}

// There are as many cats as were hired; those without a stored place start in the first forest.
void readCats(const Vector<Offset<Data::InGameUnitData>>* stored, int hired, std::vector<Unit>& cats) {
  cats.clear();
  each(stored, [&](auto& table) {
    cats.push_back({coordinate(table.curposx()), coordinate(table.curposy()), table.curforestidx(), int(cats.size())});
  });
  while (int(cats.size()) < hired) cats.push_back({.Order = int(cats.size())});
}

constexpr int Most = 1000;  // cats or forklifts of a kind; no stage has nearly as many

void readUnit(const Data::UnitData* stored, StageUnitData::UnitData& unit) {
  unit.level = stored->level();
  unit.count = clamped("number of cats", stored->count(), 0, Most);
}

Offset<Data::StageUnitData> writeUnits(Builder& builder, const StageData& stage) {
  auto& units = stage.StageUnitData;
  auto worker = Data::CreateUnitData(builder, units.Worker.level, units.Worker.count);
  auto planter = Data::CreateUnitData(builder, units.Planter.level, units.Planter.count);
  auto groups = tables(builder, stage.VehicleUpgradeList, [&](const ForkLiftData& group) {
    return Data::CreateForklifUpgradeData(builder, group.Index, group.Level, group.ForkliftCount);
  });
  auto workers = writeCats(builder, units.WorkerInGameUnitList);
  auto planters = writeCats(builder, units.PlanterInGameUnitList);
  return Data::CreateStageUnitData(builder, worker, planter, groups, stage.TruckCount, workers, planters);
}

void readUnits(const Data::StageUnitData* stored, StageData& stage) {
  auto& units = stage.StageUnitData;
  units.Worker.ClearData();
  units.Planter.ClearData();
  units.WorkerInGameUnitList.clear();
  units.PlanterInGameUnitList.clear();
  if (!stored) return;
  readUnit(stored->worker(), units.Worker);
  readUnit(stored->planter(), units.Planter);
  readCats(stored->ingameworkerunitdatas(), units.Worker.count, units.WorkerInGameUnitList);
  readCats(stored->ingameplanterunitdatas(), units.Planter.count, units.PlanterInGameUnitList);
  const int mostTrucks = Tables::GetTable<VehiclePurchase>().GetData(1)->max_amount;
  stage.TruckCount = clamped("number of trucks", stored->truckcount(), 0, mostTrucks);
  stage.VehicleUpgradeList.clear();
  each(stored->forkliftdatas(), [&](auto& group) {
    stage.VehicleUpgradeList.add(group.idx(), group.level(),
                                 clamped("number of forklifts", group.forkliftcount(), 0, Most));
  });
}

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
  readUnits(table.stageunitdata(), stage);
  read(table.orderdata(), stage.OrderData);
  readMissions(table.missiondata(), sawmill);
  auto* order = table.missionorder();
  sawmill.MissionOrderArray = {order->idx1(), order->idx2(), order->idx3()};
}

}  // namespace

SawmillTables writeSawmill(Builder& builder, const IUserDataMode& sawmill) {
  const StageData& stage = sawmill.StageData;
  SawmillTables parts;
  parts.money = text(builder, sawmill.Money);
  parts.managerCards = tables(builder, sawmill.ManagerCardData, [&](const ManagerCardData& card) {
    return Data::CreateManagerCard(builder, card.ManagerIdx, card.CardCount(), card.Level(), card.IsOpen());
  });
  parts.treeSkins = tables(builder, sawmill.TreeSkinData, [&](const TreeSkinData& skin) {
    return Data::CreateTreeSkinData(builder, skin.TreeIndex, skin.Level, skin.CardCount);
  });
  parts.trucks = tables(builder, sawmill.InGameTruckDataList, [&](const InGameTruckData& truck) {
    auto logs = writePieces(builder, truck.TreeList);
    return Data::CreateIngameTruckData(builder, truck.Index, logs);
  });
  parts.missions = writeMissions(builder, sawmill);
  auto& shown = sawmill.MissionOrderArray;
  parts.missionOrder = Data::CreateMissionOrderIndexs(builder, shown[0], shown[1], shown[2]);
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
  if (sawmill.Money.get().sign() < 0) sawmill.Money = 0;
}

}  // namespace save
