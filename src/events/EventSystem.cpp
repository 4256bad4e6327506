#include "events/EventSystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"

const Quenfel::SeasonalInfoData* EventSystem::eventAt(const GameTime& time) {
  auto isOn = [&](const Quenfel::SeasonalInfoData& event) {
    return event.theme > 0 && TimeSystem::GetConvertUSTimeFromString(event.start_date) <= time &&
           time < TimeSystem::GetConvertUSTimeFromString(event.end_date);
  };
  auto& calendar = Tables::GetTable<SeasonalInfo>();
  if (calendar.CheatData) return isOn(*calendar.CheatData) ? &*calendar.CheatData : nullptr;
  for (auto& event : calendar.DataList())
    if (isOn(event)) return &event;
  return nullptr;
}

// Whoever plays an event may go on.
void EventSystem::Init() {
  if (GameRoot::CurGameType == GameType::Event && openEvent_ != -1) return;
  auto* today = eventAt(TimeSystem::GetCurTime());
  open(today ? today->idx : -1, today ? today->theme : -1);
}
