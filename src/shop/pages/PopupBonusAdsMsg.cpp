/*
 * Offers gems for an ad on one slot while the slot's time runs. Init() must come first: it sets
 * the slot that both buttons act on and follows its countdown, which hides the popup at zero.
 * Leaving by the exit button ends the offer at once, while watching ends it only when the ad
 * succeeded.
 */
#include "shop/pages/PopupBonusAdsMsg.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/PluginSystem.hpp"
#include "shop/OpenSlotAdData.hpp"
#include "shop/OpenSlotAdSystem.hpp"

static KnownScreen<PopupBonusAdsMsg> known{"PopupBonusAdsMsg"};

static void endOffer(int slot) { GameRoot::UserData().OpenSlotAdData->OpenTimeDict.remove(slot); }

void PopupBonusAdsMsg::fields(engine::Fields& f) {
  using Popup = PopupBonusAdsMsg;
  UIBase::fields(f);
  f.add<&Popup::timeSlider, &Popup::rewardText, &Popup::adsBtn, &Popup::exitBtn>(this);
}
void PopupBonusAdsMsg::loaded() {
  UIBase::loaded();
  adsBtn->onClick.add({this, &PopupBonusAdsMsg::OnClickAds});
  exitBtn->onClick.add({this, &PopupBonusAdsMsg::OnClickExit});
  rewardText->setText("+" + std::to_string(OpenSlotAdSystem::machineopen_ad_gem_count));
}

void PopupBonusAdsMsg::Init(int menu_idx) {
  menuIdx = menu_idx;
  // Drops the countdown of an earlier slot, which could otherwise still move the slider or hide
  // the popup for the new one.
  timeDispose.clear();
  auto* left = GameRoot::OpenSlotAdSystem().RemainTimeProperty.find(menuIdx);
  // A slot without a running time has no offer, so the popup closes instead of showing an empty
  // one.
  if (!left) return Hide();
  left->subscribe(timeDispose, [this](int seconds) {
    timeSlider->set(float(seconds), float(OpenSlotAdSystem::machineopen_ad_gem_limit_time));
    if (seconds < 1) Hide();
  });
}
void PopupBonusAdsMsg::OnHideAfter() {
  UIBase::OnHideAfter();
  timeDispose.clear();
}

void PopupBonusAdsMsg::OnClickExit() {
  endOffer(menuIdx);
  Hide();
}
// Static, and the callback keeps only the slot number, because OnClickAds() hides the popup
// without waiting for the ad. After a failed ad the offer stays, so it can be tried again for the
// rest of its time.
void PopupBonusAdsMsg::watchAd(int slot) {
  GameRoot::PluginSystem().ADProp.ShowRewardAD(QfMaxProp::AdRewardType::OpenSlotAd,
                                               {&GameRoot::UISystem(), [slot](bool success) {
                                                  if (!success) return;
                                                  // The offer ends before the gems are given, so it is
                                                  // already gone when they fly.
                                                  endOffer(slot);
                                                  ProjectUtility::PlayGoodsEffect(
                                                      Config::RewardType::Currency, Config::CurrencyID::Cash,
                                                      OpenSlotAdSystem::machineopen_ad_gem_count);
                                                }});
}
void PopupBonusAdsMsg::OnClickAds() {
  watchAd(menuIdx);
  Hide();
}
