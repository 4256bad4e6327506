/*
 * Finds the event that is on or comes next, counts down to its start and end, and settles what the
 * last one left behind. UpdateOpendEvent() picks the event and its dates; UpdateOneSeconds() then
 * follows the clock and calls it again when the end is reached. Money earned in the event's
 * sawmill feeds the milestones, and the reward functions compare those with what was paid.
 * Progress lives in eventRecord(), the dates and countdowns in the system itself.
 */
#include "events/EventSystem.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/RewardEffects.hpp"
#include "events/EventData.hpp"
#include "framework/Define.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/RewardDay.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/ShopData.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>
#include <span>

#include <fmt/core.h>

using Event = Quenfel::SeasonalInfoData;
using Counts = Config::RecordCountKeys;

static UserDataSystem& user() { return GameRoot::UserData(); }
static GameTime dateOf(const std::string& text) { return TimeSystem::GetConvertUSTimeFromString(text); }

// --- the calendar ---

// Developers may put an event of their own in its place.
static std::span<const Event> calendar() {
  auto& table = Tables::GetTable<SeasonalInfo>();
  if (table.CheatData) return {&*table.CheatData, 1};
  return table.DataList();
}

// Points into the table or the developers' event itself, so it must not be kept beyond a change of
// either. Null for an unknown number.
const Event* EventSystem::eventOf(int number) {
  auto events = calendar();
  auto event = std::ranges::find(events, number, &Event::idx);
  return event == events.end() ? nullptr : &*event;
}

void EventSystem::UpdateOpendEvent() {
  GameTime now = TimeSystem::GetCurTime();
  auto events = calendar();
  // Takes the first row that hasn't ended, whether it has begun or not, so the rows have to be in
  // order of time.
  auto open = std::ranges::find_if(events, [now](auto& event) { return now < dateOf(event.end_date); });
  bool isAny = open != events.end() && (open->theme > 0 || open->idx == eventRecord().EventIdx);  // else it is a break
  startDate_ = isAny ? dateOf(open->start_date) : GameTime{};
  endDate_ = isAny ? dateOf(open->end_date) : GameTime{};
  openTheme_ = isAny ? open->theme : -1;
  CurOpenedEventIdx = isAny ? open->idx : -1;
  EventOpenProperty = isAny && now >= startDate_;
  // Both also run in a break, before the return below. The milestone is brought up to date first,
  // because logEnd() reports it and depends on it through HasLastReward().
  countLast();
  logEnd();
  if (!isAny) return;
  SeasonalStartEventTimeProperty = EventOpenProperty ? -1 : startDate_.wholeSecondsSince(now);
  if (EventOpenProperty) EventTimeProperty = endDate_.wholeSecondsSince(now);
}

// Asks the clock itself, as EventOpenProperty only holds what the last look found.
bool EventSystem::isEnableEnter() const {
  GameTime now = TimeSystem::GetCurTime();
  return CurOpenedEventIdx > 0 && now >= startDate_ && now <= endDate_;
}

bool EventSystem::IsStageReached() const { return mainStage().StageIdx >= seasonal_open_stage; }

void EventSystem::Init() {
  seasonal_open_stage = DefineExtention::plain("seasonal_open_stage");
  if (CurOpenedEventIdx < 0) EventTimeProperty = -1;
  followMoney();
  UpdateOpendEvent();
  Pairs.playCurDeck = true;
  // Last, since UpdateOneSeconds() does nothing until this is set.
  isInit_ = true;
}

// Only what is earned brings the player on; what is spent takes nothing away.
void EventSystem::followMoney() {
  // Drops the earlier subscription, or a second Init() would count all earnings twice.
  moneyDisposable_.clear();
  auto& money = user().eventData->Money;
  // Money going 100, 150, 120, 130 adds 50 and then 10. The last value also follows downwards, so
  // earning back what was spent counts as earned.
  money.onChange(moneyDisposable_, [last = money.get()](const BigInteger& now) mutable {
    auto& earned = eventRecord().MileStoneMoneyProperty;
    if (now > last) earned = earned + (now - last);
    last = now;
  });
}

void EventSystem::UpdateOneSeconds() {
  static constexpr int secondsBetweenLooks = 60;
  if (!isInit_) return;
  if (CurOpenedEventIdx > 0) followClock(TimeSystem::GetCurTime());
  // Outside the event's sawmill the counter stands still, because the first condition already
  // returns.
  if (!GameRoot::isEvent() || ++rankCheckTime_ < secondsBetweenLooks) return;
  rankCheckTime_ -= secondsBetweenLooks;
  RefreshBot();
}

void EventSystem::followClock(GameTime now) {
  if (now < startDate_) {
    SeasonalStartEventTimeProperty = startDate_.wholeSecondsSince(now);
    // Counts as open as soon as no whole second is left.
    EventOpenProperty = SeasonalStartEventTimeProperty < 1;
    return;
  }
  EventOpenProperty = true;
  EventTimeProperty = endDate_.wholeSecondsSince(now);
  // The start countdown is kept for another 0.3 seconds before -1 marks it as over.
  if (SeasonalStartEventTimeProperty >= 0)
    GameRoot::WaitTimeAndCallback(0.3f, {this, [this] { SeasonalStartEventTimeProperty = -1; }});
  if (now < endDate_) return;

  bool isPlayed = user().DataState == DataState::Event;
  if (isPlayed) {
    GameRoot::TutorialSystem().EndTuto();
    GameRoot::UISystem().ClosePopupAll();
  }
  // The next event is chosen and the last milestone counted before saving, so both the save and
  // the listeners of OnEventOver find the new state.
  UpdateOpendEvent();
  user().Save(false);
  if (isPlayed) OnEventOver.run();
}

// --- what is over ---

static bool isOver(const Event& event) { return dateOf(event.end_date) <= TimeSystem::GetCurTime(); }

// What the last event's money has reached.
static int reachedMilestone() {
  int reached = 0;
  for (auto& row : Tables::GetTable<SeasonalReward>().DataList()) {
    if (row.theme_index != eventRecord().EventTheme) continue;
    // Relies on the goals of a theme rising from row to row: with goals of 100, 500 and 2000,
    // earnings of 700 stop at the third row and give the index of the second.
    if (row.seasonal_goal > eventRecord().MileStoneMoneyProperty) break;
    reached = row.index;
  }
  return reached;
}

// The HUD's bar may have been on its way to a milestone when the player left.
void EventSystem::countLast() {
  auto* last = eventOf(eventRecord().LastPlaySeasonalIdx);
  int& milestone = eventRecord().LastMileStoneOrder;
  // The earned money belongs to EventIdx, so it counts only while that is still the event played
  // last. The milestone can only rise, and a -1, which stands for paid, is left alone.
  if (last && last->idx == eventRecord().EventIdx && isOver(*last) && milestone >= 0)
    milestone = std::max(milestone, reachedMilestone());
}

// Once for each event.
void EventSystem::logEnd() const {
  if (!HasLastReward()) return;
  // A reference into the saved records: assigning the event's number below is what makes the next
  // call return early.
  int& logged = user().RecordValue.add("LatestSeasonEnd");
  if (logged == eventRecord().LastPlaySeasonalIdx) return;
  logged = eventRecord().LastPlaySeasonalIdx;
  QfAnalyticsProp::AllEvent("m_season_end", {{"stage", LastTheme()},
                                             ProjectUtility::logMainStage(),
                                             {"enter", user().GetRecordCount(Counts::EventJoinCurCnt)},
                                             {"section", eventRecord().LastMileStoneOrder},
                                             {"rank", eventRecord().myRanking}});
}

bool EventSystem::IsJoined() const { return eventRecord().isWeekInit && eventRecord().EventIdx == CurOpenedEventIdx; }

// Prepares the record for a new sawmill; the number becomes -1 when no event can be entered. The
// theme of -1 leaves the old theme in place.
void EventSystem::EndEvent() {
  eventRecord().SetEventIdx(isEnableEnter() ? CurOpenedEventIdx.get() : -1, -1);
  user().eventData->UpdatedData.clear();
  user().ResetRecordCount(Counts::EventJoinCurCnt);
  user().SetRecordValue(Config::RecordKeys::EventStartPackShow, -1);
  // Without this time isOfflineRewardFull() reports nothing, so the new sawmill doesn't begin with
  // a reward for being away.
  user().eventData->LastLoginTime = {};
  user().Save(false);
}

// With milestone 5 reached and 3 paid there is something left; with 5 paid there isn't. A
// milestone of -1 never exceeds the count, which is 0 when nothing was recorded.
bool EventSystem::HasLastReward() const {
  auto* last = eventOf(eventRecord().LastPlaySeasonalIdx);
  return last && eventRecord().LastMileStoneOrder > eventRecord().paidMilestones() && isOver(*last);
}

int EventSystem::LastTheme() const {
  // The lookup needs no check for null, as HasLastReward() is true only when that event was found.
  return HasLastReward() ? eventOf(eventRecord().LastPlaySeasonalIdx)->theme : openTheme_;
}

// --- milestones ---

void EventSystem::MileStoneOrderUp() {
  eventRecord().MileStoneOrderProperty = reachedMilestone();

  QfAnalyticsProp::Parameters parameters{{"stage", eventRecord().EventTheme},
                                         ProjectUtility::logMainStage(),
                                         ProjectUtility::logSection(),
                                         {"enter", user().GetRecordCount(Counts::EventJoinCurCnt)}};
  // Adds one parameter for each of the three, such as auto_idx_1012, with 1 or 0 as its value.
  for (int manager : {1012, 1013, 1014})
    parameters.emplace_back(fmt::format("auto_idx_{}", manager),
                            int(GameRoot::ManagerCardSystem().IsManagerStageAutoCheck(manager)));
  QfAnalyticsProp::AllEvent("m_season_section", parameters);
}

// --- gifts ---

void EventSystem::SetLuckyWoodTicket() {
  if (!shopRecord().PurchasePackages.contains(Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer)) return;
  RewardDay day("LatestLuckyWoodDay");
  auto& due = eventRecord().NextLuckyWoodTicketTime;
  // The stored time is the end of the day of the last gift, so one day less leads back to that
  // day. An unset time is passed on unset.
  GameTime last = due ? due.plusSeconds(-StoredTime::oneDay) : due;
  if (!day.isNew(last)) return;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::MiniGameTicket,
                                  DefineExtention::plain("seasonal_lucky_offer_add_minigame_ticket"));
  // Moved on only after the gift was given, so that further calls that day find it taken.
  due = day.end;
}

// A negative type stands for no reward. A manager comes as a single card of the given grade,
// whatever the count says; the other types use the count and ignore the grade.
void EventSystem::SetReward(int type, int idx, int grade, const BigInteger& count) {
  if (type < 0) return;
  if (type == Config::RewardType::Manager) return user().AddCostume(idx, grade, 1);
  user().SetReward(Config::RewardType(type), idx, count, true);
}
