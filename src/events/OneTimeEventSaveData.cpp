/*
 * Starts a player's record of one guest from zero and marks gifts as taken, by level.
 */
#include "events/OneTimeEventSaveData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"

void OneTimeEventSaveData::CreateNew(int idx) {
  Idx = idx;
  for (auto* count : {&Level, &Point, &SavePoint}) *count = 0;
  GetStepReward.assign(Tables::GetTable<OneTimeEventReward>().DataList().size(), false);
  if (!GetStepReward.empty()) GetStepReward[0] = true;  // the first step is where everybody starts
  isFirstOpen = false;
  enterCount = 0;
}

void OneTimeEventSaveData::claim(int level) {
  // The list may be shorter than the table: taking level 7 with five entries makes it eight long.
  if (GetStepReward.size() <= size_t(level)) GetStepReward.resize(size_t(level) + 1);
  GetStepReward[size_t(level)] = true;
}
