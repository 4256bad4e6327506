#include "ui/stage/PopupOfflineReward.hpp"

#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/Purchases.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/pages/ItemBannerPackage.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/common/AdsButton.hpp"

static KnownScreen<PopupOfflineReward> known{"PopupOfflineReward",
                                             [](PopupOfflineReward& popup) { popup.Body->Set(3600); }};

static BigInteger earned(int seconds) {
  BigInteger money = ProjectUtility::GetOfflineValue(seconds);
  if (GameRoot::ShopSystem().NoAds) money = money * 1500 / 1000;
  return ProjectUtility::withLegend(money, ManagerCardSystem::Legend_Offline_Midx);
}

void PopupOfflineReward::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupOfflineReward::Body, &PopupOfflineReward::offlineBanner>(this);
}
void PopupOfflineReward::loaded() {
  UIBase::loaded();
  Body->terms = {Config::CurrencyID::Money, "offline_reward_diamond_cost", "offline_reward_diamond_cost_no_ads",
                 QfAnalyticsProp::LogCostCashType::OfflineRewardGet, earned};
  offlineBanner->OnClosed.add({this, &PopupOfflineReward::RefreshText});
  auto& ads = *Body->btnAds;
  ads.Init({Body.get(), &OfflineReward::OnClickDoubleReward}, QfMaxProp::AdRewardType::Offline);
  ads.SetOption({this, [this] { logAd(true); }}, {}, {this, [this] { logAd(false); }});
}

bool PopupOfflineReward::queueIfDue(ScreenQueue& queue) {
  int away = OfflineReward::secondsAway();
  if (away <= DefineExtention::whole("offline_reward_on_time_min") * 60) return false;
  OfflineReward::queue<PopupOfflineReward>(queue, away);
  return true;
}

void PopupOfflineReward::logAd(bool isTicket) const {
  QfAnalyticsProp::AllEvent("m_offline_reward", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                 {"type", int(isTicket)},
                                                 ProjectUtility::logMainStage(),
                                                 {"time", Body->offlineTime},
                                                 {"category", int(GameRoot::CurGameType)},
                                                 ProjectUtility::logSection()});
}

// The next time away begins now.
void PopupOfflineReward::Hide() {
  UIBase::Hide();
  GameRoot::InGameSystem().stampLeaving();
}
