// What developers may do to the seasonal events.
#include "engine/driver/Commands.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"

// Opens an event whatever the date is and enters its sawmill; 0 leads back to the main one.
static engine::Command event{
    "event", "NUMBER", [](const engine::Words& words) {
      int number = words.whole(0);
      if (number == 0) return GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false);
      auto* row = Tables::GetTable<SeasonalInfo>().GetData(number);
      if (!row) throw engine::CommandError("there is no event " + words.text(0));
      auto& own = Tables::GetTable<SeasonalInfo>().CheatData;
      GameRoot::EventSystem().open(number, own && own->idx == number ? own->theme : row->theme);
      auto& record = *GameRoot::UserData().userEventData;
      record.isWeekInit = record.isWeekInit && record.EventIdx == number;
      GameRoot::InGameSystem().ChangeInGameMode(GameType::Event, false,
                                                [] { GameRoot::UserData().userEventData->isWeekInit = true; });
    }};
