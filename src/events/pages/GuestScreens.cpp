/*
 * Turns what the OneTimeEventSystem reports into popups, flying snacks and the state of the
 * guest's button. connectGuestScreens() sets the handlers for a first guest, for snacks and for a
 * goodbye. Arrivals and snacks wait until no popup is open, while a goodbye opens at once and
 * leads on to the boxes and the next announcement. The handlers and the button share the count of
 * snacks in flight, which the button takes off the number it shows.
 */
#include "events/pages/GuestScreens.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "events/pages/GuestPopups.hpp"
#include "framework/Config.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/hud/HudSign.hpp"

#include <algorithm>

#include <fmt/core.h>

static engine::Known<GuestButton> known{"GuestButton"};

static constexpr float aMoment = 0.1f;

static OneTimeEventSystem& guests() { return GameRoot::OneTimeEventSystem(); }

// Snacks that fly to the button are counted when they land.
static engine::Property<int> flying;

// --- the button ---

void GuestButton::fields(engine::Fields& f) {
  PageButton::fields(f);
  f.add<&GuestButton::oneTimeIconImg, &GuestButton::oneTimePointText, &GuestButton::oneTimeText>(this);
}
void GuestButton::loaded() {
  PageButton::loaded();
  flying = 0;  // the scene before has taken them along
  // These subscriptions belong to the button and outlast a change of guest; those of a single
  // guest are in oneTimeDispose.
  guests().IsHereProp.onChange(system_, [this](bool) { Refresh(); });
  guests().CurEventIdxProp.subscribe(system_, [this](int) { showGuest(); });
  guests().RemindTimeProp.subscribe(system_, [this](int seconds) { oneTimeText->SetTime(seconds); });
}
bool GuestButton::isWanted() const { return guests().IsHereProp; }

void GuestButton::showGuest() {
  // Lets go of the guest before, whose snacks must not change this text any more. It comes before
  // the check, so it also happens when nobody follows.
  oneTimeDispose.clear();
  auto* guest = guests().CurEvent();
  if (!guest) return;
  oneTimeIconImg->setSprite(Config::GetHUDImage(fmt::format("HUD_Btn_OnetimeEnter_{}", guest->card_idx)));
  guests().CurUserData()->SavePoint.onChange(oneTimeDispose, [this](int) { showSnacks(); });
  flying.subscribe(oneTimeDispose, [this](int) { showSnacks(); });
}

// With 12 snacks saved and 5 of them in flight it shows 7, and 12 once they have landed. The lower
// limit keeps the text from going negative when more are in flight than are saved.
void GuestButton::showSnacks() {
  if (auto* guest = guests().CurUserData())
    oneTimePointText->setText(std::to_string(std::max(0, guest->SavePoint - flying)));
}

// --- what is told ---

static void announce(bool isFirst) {
  auto& ui = GameRoot::UISystem();
  // Holds its values by copy because it runs later, when announce() has returned. isFirst ends up
  // in Init() and decides whether the picture flies to the button.
  auto open = [&ui, isFirst] {
    ui.OpenUI<PopupEventOnetimeOpen>({&ui, [isFirst](PopupEventOnetimeOpen& popup) { popup.Init(isFirst); }});
  };
  GameRoot::WaitNoPopupCallback({&ui, open}, aMoment);
}

static void flySnacks(int count) {
  // Counted before the wait, not when the flight starts, so that the button doesn't show the
  // snacks too early.
  flying = flying + count;
  // GuestButton::loaded() may have set the count to 0 in the meantime; 5 snacks landing then leave
  // 0 and not -5.
  auto land = [count] { flying = std::max(0, flying - count); };
  auto fly = [count, land] {
    ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::OneTimeCoin, count,
                                    {.OnEnd = {&GameRoot::UISystem(), land}, .reward = false});
  };
  GameRoot::WaitNoPopupCallback({&GameRoot::UISystem(), fly}, aMoment);
}

// At once, while no other popup is there: the gifts that he has left are the player's already, and he is to see them.
static void sayGoodbye(const Quenfel::OneTimeEventData& guest, const Gifts::Given& left) {
  auto& ui = GameRoot::UISystem();
  auto fill = [&guest, left](PopupEventOnetimeEnd& popup) { popup.Init(guest, left.rewards); };
  // Runs when the farewell is closed: first the boxes, then the popup about the guest, this time
  // without the flying picture. The gifts are copied, as this function has returned by then.
  auto goOn = [&ui, left] { Gifts::showBoxes(left.boxes, {&ui, [] { announce(false); }}); };
  ui.OpenUI<PopupEventOnetimeEnd>({&ui, fill}, {&ui, goOn});
}

void connectGuestScreens() {
  auto& ui = GameRoot::UISystem();
  OneTimeEventSystem::OnFirstGuest.set({&ui, [] { announce(true); }});
  OneTimeEventSystem::OnSnacks.set({&ui, flySnacks});
  OneTimeEventSystem::OnGoodbye.set({&ui, sayGoodbye});
}
