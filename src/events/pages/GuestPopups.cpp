/*
 * Fills the popups about the current guest from two tables: the event's row gives the name and the
 * card index, and the card's row gives the character's name and pictures. Most of them ask the
 * OneTimeEventSystem for the guest just before they are shown, while the farewell gets its guest
 * and gifts through Init(). A missing guest or card is passed along as null, and each popup
 * decides what it can still show.
 */
#include "events/pages/GuestPopups.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/rewards/RewardTarget.hpp"

#include <fmt/core.h>

static KnownScreen<PopupEventOnetimeOpen> arrival{"PopupEventOnetimeOpen"};
static KnownScreen<PopupEventOnetimeEnd> goodbye{"PopupEventOnetimeEnd"};
static KnownScreen<PopupEventOnetimeClear> stays{"PopupEventOnetimeClear"};
static KnownScreen<PopupHelpInfoEventOnetime> help{"PopupHelpInfoEventOnetime"};

static OneTimeEventSystem& guests() { return GameRoot::OneTimeEventSystem(); }

// Null goes in and comes out, so callers can hand over CurEvent() unchecked and test only the
// card.
static const Quenfel::ManagerCardData* cardOf(const Quenfel::OneTimeEventData* guest) {
  return guest ? Tables::GetTable<Quenfel::ManagerCard>().GetData(guest->card_idx) : nullptr;
}
static std::string portraitOf(const Quenfel::OneTimeEventData& guest) {
  return Config::GetOneTimeImage(fmt::format("EventOnetime_Icon_Open_{}", guest.card_idx));
}

// The guest's text takes the card's name as its argument; without a card the argument is empty and
// the rest of the text still appears.
std::string guestTitle(const Quenfel::OneTimeEventData& guest) {
  auto* card = cardOf(&guest);
  return localized(guest.name, card ? localized(card->name) : "");
}

// --- he is coming ---

void PopupEventOnetimeOpen::fields(engine::Fields& f) {
  using Popup = PopupEventOnetimeOpen;
  UIBase::fields(f);
  f.add<&Popup::titleText, &Popup::timeText, &Popup::titleImg>(this);
}
void PopupEventOnetimeOpen::OnShowBefore() {
  UIBase::OnShowBefore();
  auto* guest = guests().CurEvent();
  if (!guest) return;
  // Kept because OnHideAfter() needs the index later and doesn't ask for the guest again.
  cardIdx = guest->card_idx;
  titleImg->setSprite(portraitOf(*guest));
  titleText->setText(guestTitle(*guest));
  // Ties the text to the countdown; disabled() ends this, so a closed popup no longer follows the
  // time.
  guests().RemindTimeProp.subscribe(disposables, [this](int) { showTime(); });
}
// One countdown serves both cases: IsOpenedProp decides whether it is worded as the time that
// remains or the time until the start.
void PopupEventOnetimeOpen::showTime() {
  timeText->setText(localized(guests().IsOpenedProp ? "str_event_remaining_time" : "str_event_start_time",
                              ProjectUtility::GetTimeStringFormattingShort(guests().RemindTimeProp)));
}
void PopupEventOnetimeOpen::OnHideAfter() {
  UIBase::OnHideAfter();
  auto* button = RewardTarget::find(Config::CurrencyID::OneTimeCoin);
  // The picture flies only if Init() asked for it, the coin's target can be found and a guest was
  // shown. An index of 0 means that OnShowBefore() found none.
  if (!iconFly || !button || !cardIdx) return;
  ProjectUtility::IconGetEffect(closeBtn->object.place.worldPosition(), *button,
                                fmt::format("HUD_Icon_Event_OnetimeOpen_{}", cardIdx));
}

// --- he is gone ---

void PopupEventOnetimeEnd::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupEventOnetimeEnd::rewardImg, &PopupEventOnetimeEnd::GiftsLeft, &PopupEventOnetimeEnd::itemList>(this);
}
void PopupEventOnetimeEnd::loaded() {
  UIBase::loaded();
  // Init() shows the gifts through these rows, so they have to be made before it is called.
  cells_ = Rows(*itemList);
}
void PopupEventOnetimeEnd::Init(const Quenfel::OneTimeEventData& guest,
                                const std::vector<Config::RewardItemData>& gifts) {
  rewardImg->setSprite(portraitOf(guest));
  // Without gifts the whole block is hidden, and the rows get the empty list as well.
  GiftsLeft->setActive(!gifts.empty());
  cells_.show(gifts,
              [](ItemArticleTotal& cell, auto& gift) { cell.Set(gift.rewardType, gift.rewardIdx, gift.rewardValue); });
}

// --- he stays ---

void PopupEventOnetimeClear::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupEventOnetimeClear::charRoot>(this);
}
void PopupEventOnetimeClear::OnShowBefore() {
  UIBase::OnShowBefore();
  auto* card = cardOf(guests().CurEvent());
  // The animation plays with or without a card.
  charRoot->setSprite(card ? card->ui_character : "");
  charRoot->object.get<engine::Animator>()->play("Tada");
}

// --- what he is about ---

void PopupHelpInfoEventOnetime::fields(engine::Fields& f) {
  using Popup = PopupHelpInfoEventOnetime;
  UIBase::fields(f);
  f.add<&Popup::titleText, &Popup::itemText, &Popup::catImg>(this);
}
void PopupHelpInfoEventOnetime::OnShowBefore() {
  UIBase::OnShowBefore();
  RefreshText();
}
void PopupHelpInfoEventOnetime::RefreshText() {
  auto* guest = guests().CurEvent();
  // A card can only be found through a guest, so guest is not null in here. Without a card the
  // title and the picture stay as they were, and only the item text below is set.
  if (auto* card = cardOf(guest)) {
    titleText->setText(localized("str_onetime_info_popup_title", guestTitle(*guest)));
    catImg->setSprite(Config::GetUIAvatarImage(card->ui_avater));
  }
  itemText->setText(localized("str_onetime_info_popup_desc_1", localized("str_onetime_event_item_name_1")));
}
