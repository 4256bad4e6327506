#include "events/EventSystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"

const Quenfel::SeasonalInfoData* EventSystem::eventAt(const GameTime& time) {
  auto isOn = [&time](auto& event) {
    return event.theme > 0 && TimeSystem::GetConvertUSTimeFromString(event.start_date) <= time &&
           time < TimeSystem::GetConvertUSTimeFromString(event.end_date);
  };
  auto& calendar = Tables::GetTable<SeasonalInfo>();
  if (calendar.CheatData && isOn(*calendar.CheatData)) return &*calendar.CheatData;
  for (auto& event : calendar.DataList())
    if (isOn(event)) return &event;
  return nullptr;
}

void EventSystem::Init() {
  if (openEvent_ != -1) return;
  if (auto* today = eventAt(TimeSystem::GetCurTime())) open(today->idx, today->theme);
}
