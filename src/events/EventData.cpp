#include "events/EventData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"

#include <algorithm>

void EventData::SetEventIdx(int idx, int theme) {
  EventIdx = idx;
  if (theme > 0) EventTheme = theme;
  isWeekInit = buyContinue = lastEventClearPopup = weekFirstEventRemaining = false;
}

bool EventData::IsMinigameResetEnable() {
  GameTime now = TimeSystem::GetCurTime();
  MinigameLastResetTime = std::min(MinigameLastResetTime, now);  // the clock may have been wrong then
  return !MinigameLastResetTime || now >= ProjectUtility::GetNextResetTime(MinigameLastResetTime);
}

void EventData::AddSeasonalItem(int item, int count) {
  if (!Tables::GetTable<Quenfel::ItemData>().GetData(item)) return;
  if (auto* held = ItemData.find([item](auto& one) { return one.ItemIdx == item; }))
    held->AddCount(count);
  else if (count > 0)
    ItemData.add(item, count);
}
