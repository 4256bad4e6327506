/*
 * Fills and wires the screens that speak of an event won, an event that goes on and an event that
 * is over. They are registered by name as statics; those with widgets bind them in fields(), and
 * those with buttons add their clicks in loaded(), after the base class has done its part. What
 * they need to know of the event comes from eventRecord() and the EventSystem, not from state that
 * they share. The component at the end answers from its own list whether a theme has an animation.
 */
#include "events/pages/EventMessages.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/EventMap.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/AdsButton.hpp"

#include <algorithm>

static KnownScreen<PopupEventClearPromo> promotion{"PopupEventClearPromo"};
static KnownScreen<PopupEventContinue> goOn{"PopupEventContinue"};
static KnownScreen<PopupEventContinueGiveUp> giveUp{"PopupEventContinueGiveUp"};
static KnownScreen<PageContinuePackage> package{"PageContinuePackage", [](PageContinuePackage& page) { page.Init(); }};
static KnownScreen<PopupEventMissionClear> allDone{"PopupEventMissionClear",
                                                   [](PopupEventMissionClear& popup) { popup.ShowClear(); }};
static KnownScreen<PopupEventEnd> over{"PopupEventEnd"};
static KnownScreen<PopupEventLastMessage> lastMessage{"PopupEventLastMessage"};
static engine::Known<EventCharacterAniController> motions{"EventCharacterAniController"};

// --- an event that was won ---

void PopupEventClearPromo::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupEventClearPromo::leaveBtn, &PopupEventClearPromo::purchaseBtn>(this);
}
void PopupEventClearPromo::loaded() {
  UIBase::loaded();
  // Runs the callback that Init() has stored and then closes, so Init() has to come before the
  // first click.
  purchaseBtn->onClick.add({this, [this] {
                              purchaseAction();
                              Hide();
                            }});
  // OpenNextTheme() is handed over as a callback because it needs the page that OpenUI() brings
  // up.
  leaveBtn->onClick.add({this, [this] {
                           Hide();
                           GameRoot::UISystem().OpenUI<PageEventMap>([](PageEventMap& page) { page.OpenNextTheme(); });
                         }});
}

void PopupEventMissionClear::fields(engine::Fields& f) {
  using Popup = PopupEventMissionClear;
  UIBase::fields(f);
  f.add<&Popup::Title, &Popup::Desc, &Popup::ClearRoot>(this);
}
// Both messages share this popup, so all three widgets are set each time and nothing of the
// message before remains.
void PopupEventMissionClear::say(bool isClear, const char* title, const char* text) {
  ClearRoot->setActive(isClear);
  Title->setText(localized(title));
  Desc->setText(localized(text));
}
void PopupEventMissionClear::ShowClear() { say(true, "str_event_mission_title", "str_event_mission_desc"); }
void PopupEventMissionClear::ShowBuyPass() {
  say(false, "str_popup_premium_reward_title", "str_popup_premium_reward_desc");
}

// --- an event that goes on ---

void PopupEventContinue::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupEventContinue::boostBtn>(this);
}
void PopupEventContinue::loaded() {
  UIBase::loaded();
  boostBtn->Init({this, &PopupEventContinue::Hide}, QfMaxProp::AdRewardType::EventContinueBoost);
  boostBtn->SetAdsText(localized("str_ads_reward"));
}

void PopupEventContinueGiveUp::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupEventContinueGiveUp::giveupBtn>(this);
}
void PopupEventContinueGiveUp::loaded() {
  UIBase::loaded();
  giveupBtn->onClick.add({this, [this] {
                            // Cleared before EnterEvent() runs, so that whatever reads the flag
                            // from there on finds false.
                            eventRecord().buyContinue = false;
                            ProjectUtility::EnterEvent();
                            Hide();
                          }});
}

// Old subscriptions are dropped first, so that a second Init() on the same page doesn't add to
// them. With a negative theme nothing is watched.
void PageContinuePackage::Init() {
  disposable.clear();
  if (eventRecord().EventTheme < 0) return;
  auto& events = GameRoot::EventSystem();
  // The index is copied now and compared whenever the event's time changes. Set up during event 3,
  // the page hides at the first time change after the index has become 4.
  events.EventTimeProperty.subscribe(disposable, [this, &events, event = events.CurOpenedEventIdx.get()](int) {
    if (events.CurOpenedEventIdx != event) Hide();
  });
}

// --- motions ---

void EventCharacterAniController::ThemeAni::fields(engine::Fields& f) {
  f.add<&ThemeAni::EventTheme, &ThemeAni::AniName>(this);
}
void EventCharacterAniController::fields(engine::Fields& f) { f.add<&EventCharacterAniController::Anis>(this); }
// An empty list gives false.
bool EventCharacterAniController::HaveThemeAni(int theme) const {
  return std::ranges::any_of(Anis, [theme](auto& one) { return one.EventTheme == theme; });
}
