/*
 * Fits the shared OfflineReward body into a popup of its own. Once loaded, it gives the body its
 * costs and the function that values the time away, and connects the banner and the ads button.
 * When the banner closes, the time is worked out again and the body is set anew.
 */
#include "ui/stage/PopupOfflineReward.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/pages/ItemBannerPackage.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/widgets/AdsButton.hpp"

#include <algorithm>

static KnownScreen<PopupOfflineReward> known{"PopupOfflineReward",
                                             [](PopupOfflineReward& popup) { popup.Body->Set(3600); }};

// Multiplies before it divides, so that whole numbers lose as little as possible: 101 becomes
// 151500 and then 151. The legend's bonus is applied last, to the sum already raised.
static BigInteger earned(int seconds) {
  BigInteger money = ProjectUtility::GetOfflineValue(seconds);
  if (GameRoot::ShopSystem().NoAds) money = money * 1500 / 1000;
  return ProjectUtility::withLegend(money, ManagerCardSystem::Legend_Offline_Midx);
}

void PopupOfflineReward::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PopupOfflineReward::Body, &PopupOfflineReward::offlineBanner, &PopupOfflineReward::seasonalPackEfcObj,
        &PopupOfflineReward::seasonalPackEfcText>(this);
}
void PopupOfflineReward::loaded() {
  FullScreenUI::loaded();
  // The function earned is handed over rather than an amount, since the time can still grow while
  // the popup is open.
  Body->terms = {Config::CurrencyID::Money, "offline_reward_diamond_cost", "offline_reward_diamond_cost_no_ads",
                 QfAnalyticsProp::LogCostCashType::OfflineRewardGet, earned};
  Body->object.find("Buttons")->moveLast();  // below the banner
  // RefreshText takes the longer of the two times: with 7200 seconds shown and 10800 due it sets
  // 10800, and a shorter time due never lowers what is shown.
  offlineBanner->OnClosed.add({this, &PopupOfflineReward::RefreshText});
  auto& ads = *Body->btnAds;
  ads.Init({Body.get(), &OfflineReward::OnClickDoubleReward}, QfMaxProp::AdRewardType::Offline);
  // The two callbacks differ only in the flag, which logAd sends as type 1 for a ticket and 0
  // otherwise.
  ads.SetOption({this, [this] { logAd(true); }}, {}, {this, [this] { logAd(false); }});
}

// Hours that were just bought have been earned already, if the player was away for so long.
void PopupOfflineReward::RefreshText() { Body->Set(std::max(Body->offlineTime, OfflineReward::secondsDue())); }

void PopupOfflineReward::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  GameRoot::UISystem().closeNamed("PopupFAQ");
  // Owning the package is not enough: outside the event the sign for the added hours stays hidden.
  bool isLonger = GameRoot::isEvent() && GameRoot::ShopSystem().IsPurchasePackagesContains(
                                             Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer);
  seasonalPackEfcObj->setActive(isLonger);
  int hours = DefineExtention::plain("seasonal_lucky_offer_offline_reward_time");
  seasonalPackEfcText->setText(localized("str_add_offline_time", hours));
}

void PopupOfflineReward::logAd(bool isTicket) const {
  QfAnalyticsProp::AllEvent("m_offline_reward", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                 {"type", int(isTicket)},
                                                 ProjectUtility::logMainStage(),
                                                 {"time", Body->offlineTime},
                                                 {"category", int(GameRoot::CurGameType)},
                                                 ProjectUtility::logSection()});
}
