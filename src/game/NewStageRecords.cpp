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

void addStorages(StageData& stage, bool isMain) {
  for (auto& row : Tables::GetTable<TreeStorage>().DataList()) {
    auto& storage = stage.StorageData.add(row.index);
    if (StorageData::isSaveRoom(row.index))
      storage.SaveRoomCreate(row.index, isMain);
    else
      storage.Create(row.index);
  }
}

void addVehicles(StageData& stage) {
  for (auto& row : Tables::GetTable<VehicleStat>().DataList()) {
    int count = row.index == 1003 || row.index == 1004 ? 2 : 1;
    for (int order = 0; order < count; ++order)
      stage.VehicleData.add(StageData::VehicleJoinKey(row.index, order)).Create(row.index, 1, order);
  }
}

void addFirstSkins(UserDataSystem& user) {
  for (auto& skin : Tables::GetTable<VillageCloth>().DataList())
    if (skin.price_type == ownedFromTheStart && !user.IsHasSkinIdx(skin.index)) user.HasSkinIdxs.add(skin.index);
}

void wearFirstSkins(UserDataSystem& user) {
  user.WorkerSkinData.clear();
  auto& skins = Tables::GetTable<VillageCloth>().DataList();
  for (auto& machine : Tables::GetTable<MachineInfo>().DataList()) {
    auto first =
        std::find_if(skins.begin(), skins.end(), [&](auto& skin) { return skin.machine_index == machine.index; });
    if (first != skins.end()) user.WorkerSkinData.add(machine.index, machine.index, first->index);
  }
}

static void addFirstEventFacility(StageData& stage) {
  auto& machines = Tables::GetTable<MachineInfo>().DataList();
  auto first = std::find_if(machines.begin(), machines.end(), [](auto& machine) { return machine.index > 10000; });
  if (first != machines.end()) stage.FacilityDataDic.add(first->index, first->index, 1, 1);
}

void ProjectUtility::ValidateEventData() {
  auto& stage = GameRoot::UserData().CurEventData().StageData;
  if (stage.FacilityDataDic.empty()) addFirstEventFacility(stage);
  if (stage.VehicleData.empty()) addVehicles(stage);
  if (stage.StorageData.empty()) addStorages(stage, false);
}
