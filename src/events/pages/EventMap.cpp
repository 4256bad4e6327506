/*
 * Shows the themes as rows on a scrolling page and lets the player enter the current one. The page
 * gives its rows their actions when it loads and has them set anew before each showing. A row
 * compares its number with the current theme: a click on the current one enters the event, one on
 * a later theme goes back to the page, which opens the bubble at that height and scrolls there.
 * Rows and page drop their subscriptions when they are disabled.
 */
#include "events/pages/EventMap.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/popups/Toasts.hpp"

static engine::Known<EventMapInfo> info{"EventMapInfo"};
static engine::Known<ItemEventMap> item{"ItemEventMap"};
static KnownScreen<PageEventMap> map{"PageEventMap"};
static KnownScreen<PopupEventTeaser> teaser{"PopupEventTeaser"};
static KnownScreen<PageEventDim> dim{"PageEventDim"};

static EventSystem& events() { return GameRoot::EventSystem(); }

// --- the bubble ---

void EventMapInfo::fields(engine::Fields& f) {
  f.add<&EventMapInfo::leftTail, &EventMapInfo::rightTail, &EventMapInfo::notice, &EventMapInfo::backDim>(this);
}
void EventMapInfo::loaded() { backDim->onClick.add({this, &EventMapInfo::Hide}); }
void EventMapInfo::Show(int theme, float yH) {
  object.place.setPosition({object.place.position().x, yH});
  // Picks the tail by whether the quotient is odd: 30002 gives 3 and the left tail, 20002 gives 2
  // and the right one.
  bool isLeft = theme / 10000 % 2 == 1;
  leftTail->setActive(isLeft);
  rightTail->setActive(!isLeft);
  notice->setText(localized("str_event_nextstage_information", std::string()));
  object.setActive(true);
}

// --- a theme ---

void ItemEventMap::fields(engine::Fields& f) {
  using Item = ItemEventMap;
  f.add<&Item::MapIdx, &Item::Icon, &Item::Name, &Item::RemainTime, &Item::DescRoot, &Item::TimeRoot, &Item::CompObj,
        &Item::EnterBtn, &Item::anim>(this);
}
void ItemEventMap::loaded() {
  // The row and the button on it share one handler, so either click does the same.
  for (auto* button : {object.get<engine::Button>(), EnterBtn.get()}) button->onClick.add({this, &ItemEventMap::click});
}

// Themes are ordered by number. If 5 is current, 3 is over, 5 can be entered and 8 is still to
// come, with a grey icon and its description. A row at -1 is unknown: neither description nor mark
// of completion.
void ItemEventMap::Set() {
  int now = events().CurOpenedEventTheme();
  bool isNow = MapIdx == now, isOver = MapIdx > 0 && MapIdx<now, isKnown = MapIdx> 0;
  auto* theme = Tables::GetTable<SeasonalThemeData>().GetData(MapIdx);
  if (theme) Icon->setSprite(Config::GetBoxImage(theme->seasonal_mark));
  Name->setText(theme ? localized(theme->name) : "?");
  Icon->grey = !isNow && !isOver;
  CompObj->setActive(isOver);
  DescRoot->setActive(isKnown && !isOver);
  EnterBtn->object.setActive(isNow);
  TimeRoot->setActive(isNow);
  if (isNow || isOver) anim->play(isNow ? "Entrance_Idle" : "Complete_Idle");
  // Set runs at each showing of the page, so the old subscription goes first; else they would pile
  // up.
  disposables.clear();
  if (isNow) events().EventTimeProperty.subscribe(disposables, [this](int seconds) { showTime(seconds); });
}
void ItemEventMap::showTime(int seconds) {
  // The same seconds count down to the end once the event can be entered, and to its start before
  // that.
  RemainTime->setText(localized(events().isEnableEnter() ? "str_event_remaining_time" : "str_event_start_time",
                                ProjectUtility::GetTimeStringFormattingTwoDigit(seconds)));
}

// A theme that is over does nothing here, as neither test holds.
void ItemEventMap::click() {
  int now = events().CurOpenedEventTheme();
  if (MapIdx == now) EnterAction();
  if (MapIdx > now) InfoAction(MapIdx, object.place.position().y);
}

// Takes its arguments by value because they must outlive the caller's while the routine waits. The
// one frame gives the animator time to enter the state; otherwise the wait could end at once on
// the old one. The state has to be left for done to be called.
engine::Routine ItemEventMap::play(std::string state, engine::Callback<> done) {
  anim->play(state);
  co_await engine::nextFrame();
  co_await engine::until([this, state] { return anim->state() != state; });
  done();
}
void ItemEventMap::SetComplete(engine::Callback<> done) {
  // Set doesn't bring this action back, so the row no longer leads into the event, even when the
  // page is shown again.
  EnterAction = {};
  CompObj->setActive(true);
  start(play("Complete_Show", std::move(done)));
}
void ItemEventMap::SetAble(engine::Callback<> done) {
  // Changes only the icon and the animation; button and timer wait for the next Set.
  Icon->grey = false;
  start(play("Entrance_Show", std::move(done)));
}

// --- the map ---

void PageEventMap::fields(engine::Fields& f) {
  using Page = PageEventMap;
  FullScreenUI::fields(f);
  f.add<&Page::Maps, &Page::PrepareSpot, &Page::Scroll, &Page::Desc, &Page::mapInfo, &Page::ScheduleBtn>(this);
}
void PageEventMap::loaded() {
  FullScreenUI::loaded();
  ScheduleBtn->onClick.add({this, &PageEventMap::OnClickSchedule});
  // Only the rows in Maps get actions; those in PrepareSpot are merely set along with them.
  for (auto& row : Maps) {
    row->EnterAction = [] { ProjectUtility::EnterEvent(); };
    row->InfoAction = {this, &PageEventMap::OnClickShowInfo};
  }
}

void PageEventMap::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // The schedule needs both: an event joined before, and the events unlocked.
  bool hasPlayed = GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::EventJoinCnt) > 0;
  ScheduleBtn->object.setActive(hasPlayed && ProjectUtility::ContentsOpenCheck(Config::ContentsOpenType::eventopen));
  Desc->setText(localized("str_desc_event_map"));
  mapInfo->Hide();
  for (auto* rows : {&Maps, &PrepareSpot})
    for (auto& row : *rows) row->Set();
  Scroll->setPosition({0, 0});
}
void PageEventMap::OnShowAfter() {
  FullScreenUI::OnShowAfter();
  // Without an event there is nothing to watch. Otherwise the page closes itself once the index
  // reports an event that can't be entered.
  if (events().CurOpenedEventIdx < 1) return;
  events().CurOpenedEventIdx.subscribe(disposables, [this](int) {
    if (!events().isEnableEnter()) Hide();
  });
}
void PageEventMap::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  mapInfo->Hide();
}

// No theme ever waits for the one before it.
void PageEventMap::OpenNextTheme() { toastText(localized("str_event_last_clear_info")); }
// The bubble opens even if no row has this theme; then nothing scrolls.
void PageEventMap::OnClickShowInfo(int theme, float height) {
  static constexpr float aSecond = 2;
  mapInfo->Show(theme, height);
  for (auto& row : Maps)
    if (row->MapIdx == theme) Scroll->scrollTo(row->object, aSecond);
}
void PageEventMap::OnClickSchedule() { GameRoot::UISystem().OpenUI<PopupEventTeaser>(); }

// --- beside it ---

void PopupEventTeaser::OnShowAfter() {
  UIBase::OnShowAfter();
  if (events().CurOpenedEventIdx < 1) Hide();
}

// Waits for the end of the frame, so that 0 replaces any order the canvas was given during it.
static engine::Routine lower(engine::Ref<engine::Canvas> canvas) {
  co_await engine::endOfFrame();
  canvas->order = 0;
}
void PageEventDim::enabled() {
  UIBase::enabled();
  start(lower(&canvas()));
}
