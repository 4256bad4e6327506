#include "game/NewStageRecords.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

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
