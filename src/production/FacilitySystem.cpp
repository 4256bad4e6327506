#include "production/FacilitySystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static StageData& stageData() { return GameRoot::UserData().CurMode->StageData; }
static const Quenfel::MachineInfoData* machineOf(int facility) {
  return Tables::GetTable<Quenfel::MachineInfo>().GetData(facility);
}

int FacilitySystem::SeasonalFacilityIdx() { return GameRoot::CurGameType == GameType::Event ? 10000 : 0; }

void FacilitySystem::Create() {
  FacilityOpenSeqList = FacilitySystem().FacilityOpenSeqList;
  for (int& facility : FacilityOpenSeqList) facility += SeasonalFacilityIdx();
}

bool FacilitySystem::IsOpenFacility(int facilityidx) { return stageData().FacilityDataDic.contains(facilityidx); }

int FacilitySystem::NextOpenFacility() const {
  auto& built = stageData().FacilityDataDic;
  if (built.empty()) return 0;
  auto last = std::find(FacilityOpenSeqList.begin(), FacilityOpenSeqList.end(), built.last().key);
  auto next = last == FacilityOpenSeqList.end() ? FacilityOpenSeqList.begin() : last + 1;
  auto* machine = next == FacilityOpenSeqList.end() ? nullptr : machineOf(*next);
  return machine && stageData().StageIdx >= machine->require_stage ? *next : 0;
}

bool FacilitySystem::IsOpenFacilityConditionCheck(int facilityidx) {
  auto* machine = machineOf(facilityidx);
  auto* required = machine ? stageData().FacilityDataDic.find(machine->require_machine_index) : nullptr;
  if (!required || stageData().StageIdx < machine->require_stage) return false;
  int level = machine->require_machine_upgrade_level;
  if (level == -1 || (level > 0 && required->Level >= level)) {
    auto* stage = InGameLumberStage::current();
    auto* facility = stage ? stage->GetInGameFacility(facilityidx) : nullptr;
    if (facility) facility->SetOpenStatus(InGameFacilityBase::OpenStatus::Plant);
  }
  return GameRoot::UserData().CurMode->Money.get() >= machine->require_build_cost;
}

// The machine on the stage hears of its new record and begins to work.
void FacilitySystem::OpenFacility(int facilityidx) { stageData().FacilityDataDic.add(facilityidx, facilityidx, 1, 1); }

int FacilitySystem::CurFacilityLineCheck(int lineidx) {
  int canting = lineidx + 200 + SeasonalFacilityIdx();
  for (int facility : {canting + 200, canting + 100})
    if (IsOpenFacility(facility)) return facility;
  return canting;
}
