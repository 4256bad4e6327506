// What developers may do to the seasonal events, and what `state` tells of them.
#include "engine/driver/Commands.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"

#include <nlohmann/json.hpp>

// Moves the clock into the event, unless that is on.
static void enter(const Quenfel::SeasonalInfoData& event) {
  // Two conditions, since the calendar may already name this event while its start is still to
  // come.
  auto& events = GameRoot::EventSystem();
  if (events.CurOpenedEventIdx != event.idx || !events.isEnableEnter()) {
    GameTime begin = TimeSystem::GetConvertUSTimeFromString(event.start_date);
    // AddTime() gets a difference, which is negative for an event that began in the past. The
    // clock lands one second after the start, just inside the event.
    TimeSystem::AddTime(begin.plusSeconds(1).secondsSince(TimeSystem::GetCurTime()));
    // Without this the system would still hold the old event and its dates, and EnterEvent() below
    // would check against those.
    events.UpdateOpendEvent();
  }
  ProjectUtility::EnterEvent();
}

// 0 leads back to the main sawmill. So does the way from one event into another.
static engine::Command event{"event", "NUMBER", [](const engine::Words& words) {
                               int number = words.whole(0);
                               // Stays null for 0 when no event has that number, which is what
                               // later tells goOn to do nothing.
                               auto* row = EventSystem::eventOf(number);
                               if (number != 0 && !row)
                                 throw engine::CommandError("there is no event " + words.text(0));
                               // Takes a copy of the pointer, as it may run after this command has
                               // returned, once the main sawmill is reached.
                               auto goOn = [row] {
                                 if (row) enter(*row);
                               };
                               if (!GameRoot::isEvent()) return goOn();
                               // Inside an event, its own number changes nothing. Any other number
                               // leaves for the main sawmill first and enters the wanted event
                               // from there; 0 stops there because goOn has no row.
                               if (number != eventRecord().EventIdx)
                                 GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false, goOn);
                             }};

static engine::StateReport report{"event", [](auto& into) {
                                    if (!GameRoot::isRunning()) return;
                                    auto& events = GameRoot::EventSystem();
                                    auto& record = eventRecord();
                                    // The start is counted in seconds and is -1 once the event is
                                    // on; the end is the seconds left at the last look at the
                                    // clock. The money goes out as text, since a BigInteger may be
                                    // larger than a JSON number can hold exactly.
                                    into = {{"number", events.CurOpenedEventIdx.get()},
                                            {"theme", events.CurOpenedEventTheme()},
                                            {"open", events.isEnableEnter()},
                                            {"start", events.SeasonalStartEventTimeProperty.get()},
                                            {"end", events.EventTimeProperty.get()},
                                            {"milestone", record.MileStoneOrderProperty.get()},
                                            {"milestoneMoney", record.MileStoneMoneyProperty.get().text()},
                                            {"tickets", record.MinigameTicket.get()},
                                            {"luckyPoints", record.MinigameLuckyPoint.get()},
                                            {"rank", record.myRanking},
                                            {"rewardsPending", events.HasLastReward()}};
                                  }};
