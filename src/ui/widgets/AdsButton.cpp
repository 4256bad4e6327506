/*
 * Runs a reward button with three faces: watch an ad, spend a ticket, or simply take the reward.
 * NoAdsCheck picks the face from the shop's NoAds and the tickets held, and each face has its own
 * click method. All three end in the caller's OnSuccess, followed by the extra callback of that
 * face. Init therefore has to come before the first tap, and SetOption adds the extras. isWanted_
 * keeps what the page asked for, apart from the short rest during an ad.
 */
#include "ui/widgets/AdsButton.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Price.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "platform/PluginSystem.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/Toasts.hpp"

#include <utility>

using Kind = QfMaxProp::AdRewardType;
using How = QfMaxProp::AdSkipType;

static engine::Known<AdsButton> known{"AdsButton"};
static engine::Known<ButtonAdsDim> dim{"ButtonAdsDim"};

void AdsButton::fields(engine::Fields& f) {
  f.add<&AdsButton::BTN_Ads, &AdsButton::BTN_AdsTicket, &AdsButton::BTN_NoAds, &AdsButton::TXT_Ads,
        &AdsButton::TXT_AdsTicketDesc, &AdsButton::TXT_No_Ads, &AdsButton::AdsParents, &AdsButton::TXT_AdsTicketHave,
        &AdsButton::IconObjs>(this);
}

void AdsButton::loaded() {
  BTN_Ads->onClick.add({this, &AdsButton::OnClickAds});
  BTN_AdsTicket->onClick.add({this, &AdsButton::OnClickAdsTicket});
  BTN_NoAds->onClick.add({this, &AdsButton::OnClickNoAds});
  // whyNot speaks only while the page itself has put the button to rest. If BTN_Ads rests because
  // an ad is on its way, isWanted_ is still true and the standard text is used.
  for (auto& button : {BTN_Ads, BTN_AdsTicket, BTN_NoAds})
    explainRefusal(*button, [this] { return whyNot && !isWanted_ ? whyNot() : localized("str_ads_not_yet"); });
  // A change in tickets can also change the face, so the count and the choice of face are renewed
  // together.
  GameRoot::UserData().AdsTicket.subscribe(tickets_, [this](int held) {
    TXT_AdsTicketHave->setText(std::to_string(held));
    NoAdsCheck();
  });
}

void AdsButton::Init(engine::Callback<> onSuccess, Kind type) {
  OnSuccess = std::move(onSuccess);
  type_ = type;
}
void AdsButton::SetOption(engine::Callback<> onTicket, engine::Callback<> onNoAds, engine::Callback<> onAds) {
  OnTicket = std::move(onTicket);
  OnNoAds = std::move(onNoAds);
  OnAds = std::move(onAds);
}

// NoAds wins over tickets: with NoAds and 3 tickets only BTN_NoAds shows. Without NoAds, 3 tickets
// show AdsParents and 0 tickets show BTN_Ads. Only the tickets are followed in loaded, so a change
// of NoAds needs a call of this.
void AdsButton::NoAdsCheck() {
  bool isWithoutAds = GameRoot::ShopSystem().NoAds, hasTicket = GameRoot::UserData().AdsTicket > 0;
  AdsParents->setActive(hasTicket && !isWithoutAds);
  BTN_Ads->object.setActive(!hasTicket && !isWithoutAds);
  BTN_NoAds->object.setActive(isWithoutAds);
}

void AdsButton::SetAdsText(const std::string& text) {
  for (auto& label : {TXT_Ads, TXT_AdsTicketDesc, TXT_No_Ads}) label->setText(text);
}
// With "5/5" and 0 seconds the label is "5/5", the icons show and the button works. With 90
// seconds the remaining time is appended, the icons go and the button rests. Nothing counts down
// here: the caller has to call again with the new time.
void AdsButton::SetAdsText(const std::string& text, int secondsToWait) {
  bool isReady = secondsToWait <= 0;
  SetAdsText(isReady ? text : text + " · " + ProjectUtility::GetTimeStringFormattingShort(secondsToWait));
  SetAdsIconActive(isReady);
  Interactable(isReady);
}
void AdsButton::SetAdsIconActive(bool on) {
  for (auto& icon : IconObjs) icon->setActive(on);
}
void AdsButton::Interactable(bool on) {
  // Returns when the wish is unchanged. A page that repeats true while an ad is on its way thus
  // doesn't wake BTN_Ads, which OnClickAds has put to rest.
  if (std::exchange(isWanted_, on) == on) return;
  for (auto& button : {BTN_Ads, BTN_AdsTicket, BTN_NoAds}) button->setInteractable(on);
}

// --- the three faces ---

static void countForThePass() {
  static constexpr int adsWatched = 20;
  GameRoot::LumberPassSystem().CheckToLumberMission(adsWatched, 1);
}

void AdsButton::OnClickAds() {
  // Rests until the ad reports back, so a second tap can't ask for another one meanwhile.
  BTN_Ads->setInteractable(false);
  // What was offered at the tap, whatever the page offers when the ad is over.
  auto reward = [this, give = OnSuccess, more = OnAds](bool success) {
    // Goes back to what the page wants now, not simply to on: the page may have started a waiting
    // time during the ad.
    BTN_Ads->setInteractable(isWanted_);
    // An ad that fails or is broken off wakes the button, but gives nothing and counts for
    // nothing.
    if (!success) return;
    give();
    more();
    watched();
  };
  GameRoot::PluginSystem().ADProp.ShowRewardAD(type_, {this, reward});
}
void AdsButton::watched() const {
  tellOfReward(How::Ads);
  countForThePass();
  ProjectUtility::CheckSeasonalNoAds();
}

void AdsButton::OnClickAdsTicket() {
  // The reward, the extra callback and the report depend on pay taking one ticket.
  if (pay({Config::CurrencyID::AdsTicket, 1})) {
    OnSuccess();
    OnTicket();
    tellOfReward(How::Ticket);
  }
  countForThePass();
}

// Nothing is paid or watched here, so tellOfReward is left out; only the pass counts it.
void AdsButton::OnClickNoAds() {
  OnSuccess();
  OnNoAds();
  countForThePass();
}

// --- what is told of it ---

void AdsButton::tellOfReward(How how) const {
  if (type_ == Kind::AdSupply) tellMore("m_adsupply_reward", how);
  ProjectUtility::ConsumeAdlog(QfMaxProp::logName(type_), how == How::Ticket);
  if (type_ == Kind::Booster) tellMore("m_booster_reward", how);
}
// Both events share type, stage, main stage, category and section. The booster adds its count
// after the stage, and the ad supply puts its place last.
void AdsButton::tellMore(const char* event, How how) const {
  std::vector<QfParameter> parameters{{"type", int(how)}, {"stage", ProjectUtility::GetLogStageIdx()}};
  if (type_ == Kind::Booster) parameters.push_back({"count", shopRecord().boostGifts()});
  parameters.insert(
      parameters.end(),
      {ProjectUtility::logMainStage(), {"category", int(GameRoot::CurGameType)}, ProjectUtility::logSection()});
  if (type_ == Kind::AdSupply) parameters.push_back({"place", place_log});
  QfAnalyticsProp::AllEvent(event, parameters);
}

// --- the dim ---

void ButtonAdsDim::fields(engine::Fields& f) { f.add<&ButtonAdsDim::Dim>(this); }
void ButtonAdsDim::loaded() {
  GameRoot::PluginSystem().ADProp.listenerRewardedAd.add({this, [this](bool ready) { Dim->setActive(!ready); }});
}
// The listener in loaded tells of changes; this asks for the present state whenever the dim is
// enabled.
void ButtonAdsDim::enabled() { Dim->setActive(!GameRoot::PluginSystem().ADProp.IsRewardedAd()); }
