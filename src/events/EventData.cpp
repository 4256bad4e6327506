#include "events/EventData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

void EventData::SetEventIdx(int idx, int theme) {
  EventIdx = idx;
  if (theme > 0) EventTheme = theme;
  isWeekInit = buyContinue = lastEventClearPopup = weekFirstEventRemaining = false;
}

static std::string paidIn(int event) { return "SeasonPaid" + std::to_string(event); }

int EventData::paidMilestones() const {
  auto* paid = GameRoot::UserData().RecordValue.find(paidIn(LastPlaySeasonalIdx));
  return paid ? *paid : 0;
}
void EventData::setPaid(int milestones) {
  int& paid = GameRoot::UserData().RecordValue.add(paidIn(LastPlaySeasonalIdx));
  paid = std::max(paid, milestones);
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
