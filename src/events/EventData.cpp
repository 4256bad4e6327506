/*
 * Keeps the player's record of a seasonal event. What has been paid out lies outside it, in the
 * general records under names that contain the event's number, so it outlasts the change to
 * another event.
 */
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

// Event 12 gives "SeasonPaid12" and "SeasonPaidRank12". A record that was never written reads as
// 0, which means nothing paid.
static std::string nameOf(const char* paid, int event) { return paid + std::to_string(event); }
static int valueOf(const std::string& record) {
  auto* value = GameRoot::UserData().RecordValue.find(record);
  return value ? *value : 0;
}
int EventData::paidMilestones() const { return valueOf(nameOf("SeasonPaid", LastPlaySeasonalIdx)); }
int EventData::paidRank() const { return valueOf(nameOf("SeasonPaidRank", LastPlaySeasonalIdx)); }

void EventData::setPaidMilestones(int count) {
  GameRoot::UserData().RecordValue.add(nameOf("SeasonPaid", LastPlaySeasonalIdx)) = count;
}
void EventData::setPaidRank(int rank) {
  GameRoot::UserData().RecordValue.add(nameOf("SeasonPaidRank", LastPlaySeasonalIdx)) = rank;
}

bool EventData::IsMinigameResetEnable() {
  GameTime now = TimeSystem::GetCurTime();
  // A reset stamped in the future would otherwise block the next one until the clock had caught
  // up. An unset time stays unset and allows a reset at once.
  MinigameLastResetTime = std::min(MinigameLastResetTime, now);  // the clock may have been wrong then
  return !MinigameLastResetTime || now >= ProjectUtility::GetNextResetTime(MinigameLastResetTime);
}

void EventData::AddSeasonalItem(int item, int count) {
  if (!Tables::GetTable<Quenfel::ItemData>().GetData(item)) return;
  // A negative count reaches only an item that is held; for one that isn't, no entry is made.
  if (auto* held = ItemData.find([item](auto& one) { return one.ItemIdx == item; }))
    held->AddCount(count);
  else if (count > 0)
    ItemData.add(item, count);
}

EventData& eventRecord() { return *GameRoot::UserData().userEventData; }
