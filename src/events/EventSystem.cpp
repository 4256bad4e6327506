#include "events/EventSystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"

// The event that developers have given dates is open between them. Whoever plays it may go on.
void EventSystem::Init() {
  auto& own = Tables::GetTable<SeasonalInfo>().CheatData;
  if (!own || GameRoot::CurGameType == GameType::Event) return;
  GameTime now = TimeSystem::GetCurTime();
  bool isOpen = now >= TimeSystem::GetConvertUSTimeFromString(own->start_date) &&
                now <= TimeSystem::GetConvertUSTimeFromString(own->end_date);
  if (isOpen != (CurOpenedEventIdx() == own->idx)) open(isOpen ? own->idx : -1, isOpen ? own->theme : -1);
}
