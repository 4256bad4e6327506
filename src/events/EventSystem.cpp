#include "events/EventSystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"

const Quenfel::SeasonalInfoData* EventSystem::eventAt(const GameTime& time) {
  for (auto& event : Tables::GetTable<SeasonalInfo>().DataList()) {
    bool isOn = TimeSystem::GetConvertUSTimeFromString(event.start_date) <= time &&
                time < TimeSystem::GetConvertUSTimeFromString(event.end_date);
    if (isOn && event.theme > 0) return &event;
  }
  return nullptr;
}

void EventSystem::Init() {
  if (openEvent_ != -1) return;
  if (auto* today = eventAt(TimeSystem::GetCurTime())) open(today->idx, today->theme);
}
