/*
 * Fills a sawmill's records from the tables, either from scratch or only where a list is empty.
 * beginSawmill() clears each list before it fills it and shares its helpers with
 * ValidateEventData(), so a new stage and a repaired event start from the same storages, vehicles
 * and first machine. The player's skins and the offers shown are handled apart from the stage.
 */
#include "game/NewStageRecords.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"

#include <algorithm>

static constexpr int ownedFromTheStart = 4;  // the price type of such skins
static constexpr int upgradeGroups = 9;

// Save rooms have the size that the manager gives.
static void addStorages(StageData& stage, bool isMain) {
  for (auto& row : Tables::GetTable<TreeStorage>().DataList()) {
    auto& storage = stage.StorageData.add(row.index);
    if (StorageData::isSaveRoom(row.index))
      storage.SaveRoomCreate(row.index, isMain);
    else
      storage.Create(row.index);
  }
}

static void addVehicles(StageData& stage) {
  for (auto& row : Tables::GetTable<VehicleStat>().DataList()) {
    // These two kinds get records for order 0 and 1, the others for order 0 alone. The key joins
    // index and order, which keeps the two records apart.
    int count = row.index == 1003 || row.index == 1004 ? 2 : 1;
    for (int order = 0; order < count; ++order)
      stage.VehicleData.add(StageData::VehicleJoinKey(row.index, order)).Create(row.index, 1, order);
  }
}

static void addFirstFacility(StageData& stage, bool isMain) {
  for (auto& machine : Tables::GetTable<MachineInfo>().DataList()) {
    // The main sawmill takes the first row of the table; the event skips rows until one is an
    // event machine.
    if (!isMain && !Config::isEventMachine(machine.index)) continue;
    stage.FacilityDataDic.add(machine.index, machine.index, 1, 1);
    return;
  }
}

// Money is not touched here, as it belongs to the data set around the stage; the caller has to set
// it.
void beginSawmill(StageData& stage, bool isMain) {
  stage.StorageData.clear();
  addStorages(stage, isMain);
  stage.VehicleData.clear();
  addVehicles(stage);
  stage.AdLogs = 0;
  stage.ForestTreeData.clear();
  stage.FacilityDataDic.clear();
  addFirstFacility(stage, isMain);
  stage.VehicleUpgradeList.clear();
  for (int i = 0; i < upgradeGroups; ++i) stage.VehicleUpgradeList.add(i, 1, 1);
  auto& units = stage.StageUnitData;
  units.Worker.ClearData();
  units.Planter.ClearData();
  units.WorkerInGameUnitList.clear();
  units.PlanterInGameUnitList.clear();
  // Going backwards, a removal shifts only entries that were already looked at. The test before
  // the decrement also ends the loop at once for an empty list.
  for (size_t i = stage.PurchaseForestList.size(); i-- > 0;)
    if (stage.PurchaseForestList[i].ForestIndex >= 2) stage.PurchaseForestList.removeAt(i);
  // Forest 1 keeps its record if it has one, and is added only when nothing is left.
  if (stage.PurchaseForestList.empty()) stage.PurchaseForestList.add(1, 1);
  stage.ClearOrder();
}

void addFirstSkins(UserDataSystem& user) {
  // Skins that are owned already are skipped, so calling this again adds no duplicates.
  for (auto& skin : Tables::GetTable<VillageCloth>().DataList())
    if (skin.price_type == ownedFromTheStart && !user.IsHasSkinIdx(skin.index)) user.HasSkinIdxs.add(skin.index);
}

void wearFirstSkins(UserDataSystem& user) {
  user.WorkerSkinData.clear();
  auto& skins = Tables::GetTable<VillageCloth>().DataList();
  for (auto& machine : Tables::GetTable<MachineInfo>().DataList()) {
    auto first =
        std::find_if(skins.begin(), skins.end(), [&](auto& skin) { return skin.machine_index == machine.index; });
    // The first matching row in table order is worn. A machine without any skin gets no entry.
    if (first != skins.end()) user.WorkerSkinData.add(machine.index, machine.index, first->index);
  }
}

void forgetStageOffers(UserDataSystem& user) {
  using Keys = Config::RecordKeys;
  // GetRecordValue() also gives -1 for a record that does not exist, so these read as if they were
  // never set.
  for (auto key : {Keys::MainTruckAutoOpenCount, Keys::MainForkLiftAutoOpenCount, Keys::MainContractAutoOpenCount,
                   Keys::MainSpecialAutoOpenCount, Keys::MaterialPackOpenCount})
    user.SetRecordValue(key, -1);
}

void ProjectUtility::ValidateEventData() {
  auto& stage = GameRoot::UserData().CurEventData().StageData;
  // Each list is checked by itself and filled only when it is empty; one that is partly filled
  // stays as it is.
  if (stage.FacilityDataDic.empty()) addFirstFacility(stage, false);
  if (stage.VehicleData.empty()) addVehicles(stage);
  if (stage.StorageData.empty()) addStorages(stage, false);
}
