// The way from the main sawmill into that of the event.
#include "economy/AnalyticsEvents.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"

using Counts = Config::RecordCountKeys;

// The sawmill stands. On the first visit the player gets rivals.
static void arrive() {
  auto& user = GameRoot::UserData();
  auto& record = eventRecord();
  auto& events = GameRoot::EventSystem();
  // The change of mode takes time, so the check made in EnterEvent() is repeated here.
  if (!events.isEnableEnter()) return EventSystem::OnEventOver.run();  // it has ended on the way
  if (!record.isWeekInit) {
    // EndEvent() writes the new event's number into the record and clears the data of the old
    // sawmill, so the rivals are set up after it.
    events.EndEvent();
    events.SetRankBot();
    user.AddRecordCount(Counts::EventJoinOnceCnt, 1);
    QfAnalyticsProp::AllEvent("m_season_enter", {{"stage", record.EventTheme},
                                                 ProjectUtility::logMainStage(),
                                                 {"count", user.GetRecordCount(Counts::EventJoinOnceCnt)}});
  }
  // Set last, because EndEvent() clears it through SetEventIdx(). From now on IsJoined() holds for
  // this event.
  record.isWeekInit = true;
}

void ProjectUtility::EnterEvent() {
  auto& events = GameRoot::EventSystem();
  if (!events.isEnableEnter()) return;
  auto& user = GameRoot::UserData();
  auto& record = eventRecord();
  for (auto count : {Counts::EventFirstEnterCnt, Counts::EventJoinCnt, Counts::EventJoinCurCnt})
    user.AddRecordCount(count, 1);
  // False for another event than the recorded one, which makes arrive() begin anew; a return to
  // the same event keeps its sawmill.
  record.isWeekInit = events.IsJoined();
  // The records of paid milestones and paid rank are named after this number, so from here on they
  // are those of this event.
  record.LastPlaySeasonalIdx = events.CurOpenedEventIdx;
  record.IsShowNoads = false;
  events.RefreshBot();
  QfAnalyticsProp::AllEvent("m_season_enter_day", {{"stage", events.CurOpenedEventTheme()},
                                                   logMainStage(),
                                                   {"enter", user.GetRecordCount(Counts::EventJoinCurCnt)},
                                                   {"rank", record.myRanking}});
  GameRoot::InGameSystem().ChangeInGameMode(GameType::Event, false, arrive);
}
