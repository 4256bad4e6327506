/*
 * Decides which of the event's buttons the HUD shows and what they say. Two of them listen to the
 * same four properties through onCalendar() and call Refresh() after each change. Their conditions
 * exclude each other: one needs a waiting reward or an event that can be entered, the other needs
 * both to be absent. The third button leads back to the main mode and logs the exit.
 */
#include "events/pages/HudEventButtons.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/hud/HudSign.hpp"

static engine::Known<SeasonalButton> seasonal{"SeasonalButton"};
static engine::Known<NextSeasonalButton> next{"NextSeasonalButton"};
static engine::Known<SeasonalExitButton> exitButton{"SeasonalExitButton"};

static EventSystem& events() { return GameRoot::EventSystem(); }

// All that changes while an event comes and goes; each second at least.
static void onCalendar(engine::Subscriptions& set, const std::function<void()>& look) {
  // The parameter is generic because one handler serves properties that may differ in type; the
  // new value is ignored and look() reads what it needs.
  auto changed = [look](auto) { look(); };
  events().EventOpenProperty.onChange(set, changed);
  events().CurOpenedEventIdx.onChange(set, changed);
  events().SeasonalStartEventTimeProperty.onChange(set, changed);
  events().EventTimeProperty.onChange(set, changed);
  // The first look is taken by hand, so that the button is right before anything has changed.
  look();
}

void SeasonalButton::fields(engine::Fields& f) {
  PageButton::fields(f);
  f.add<&SeasonalButton::Time, &SeasonalButton::SeasonalReddot>(this);
}
void SeasonalButton::loaded() {
  PageButton::loaded();
  onCalendar(event_, [this] { follow(); });
}
// A waiting reward goes before the countdown: the sign then reads as a reward, with the red dot,
// even if an event can be entered. Refresh() comes last, once the sign is set.
void SeasonalButton::follow() {
  bool isRewardWaiting = events().HasLastReward();
  SeasonalReddot->setActive(isRewardWaiting);
  if (isRewardWaiting)
    Time->SetText(localized("str_reward"));
  else
    Time->SetTime(events().EventTimeProperty);
  Refresh();
}
// The page is worked out from the rewards at the time of asking, so the same button leads to
// PageSeasonalEnd until they are gone and to its usual page afterwards.
std::string SeasonalButton::pageNow() const { return events().HasLastReward() ? "PageSeasonalEnd" : page; }
bool SeasonalButton::isWanted() const { return events().HasLastReward() || events().isEnableEnter(); }

void NextSeasonalButton::fields(engine::Fields& f) {
  PageButton::fields(f);
  f.add<&NextSeasonalButton::Time>(this);
}
void NextSeasonalButton::loaded() {
  PageButton::loaded();
  onCalendar(event_, [this] {
    Time->SetTime(events().SeasonalStartEventTimeProperty);
    Refresh();
  });
}
// An index of 0 or less means that there is no event to announce.
bool NextSeasonalButton::isWanted() const {
  return events().CurOpenedEventIdx > 0 && !events().isEnableEnter() && !events().HasLastReward();
}

void SeasonalExitButton::loaded() {
  HudElement::loaded();
  // Takes the Button on its own object, so the two components have to sit together.
  object.get<engine::Button>()->onClick.add({this, &SeasonalExitButton::leave});
}
void SeasonalExitButton::leave() {
  // The log is written in the callback of the mode change, and the record and the counter are read
  // there, not at the click.
  GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false, [] {
    auto& user = GameRoot::UserData();
    auto& record = eventRecord();
    QfAnalyticsProp::AllEvent("m_season_exit",
                              {{"theme", record.EventTheme},
                               ProjectUtility::logMainStage(),
                               {"enter", user.GetRecordCount(Config::RecordCountKeys::EventJoinCurCnt)},
                               {"section", record.MileStoneOrderProperty.get()},
                               {"rank", record.myRanking}});
  });
}
