#include "events/OneTimeEventSaveData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"

void OneTimeEventSaveData::CreateNew(int idx) {
  Idx = idx;
  GetStepReward.resize(Tables::GetTable<OneTimeEventReward>().DataList().size());
  if (!GetStepReward.empty()) GetStepReward[0] = true;  // the first step is where everybody starts
  isFirstOpen = false;
  enterCount = 0;
}
