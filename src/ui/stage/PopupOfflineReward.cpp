#include "ui/stage/PopupOfflineReward.hpp"

#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/Price.hpp"
#include "economy/Purchases.hpp"
#include "economy/RewardEffects.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/pages/ItemBannerPackage.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/common/AdsButton.hpp"
#include "ui/common/InsufficientGem.hpp"

#include <algorithm>

static KnownScreen<PopupOfflineReward> known{"PopupOfflineReward", [](PopupOfflineReward& popup) { popup.Set(3600); }};

void PopupOfflineReward::fields(engine::Fields& f) {
  using Popup = PopupOfflineReward;
  UIBase::fields(f);
  f.add<&Popup::textValue, &Popup::textTime, &Popup::textTime2, &Popup::textCashIncome, &Popup::textCashCost,
        &Popup::textProgressTime, &Popup::sliderTime, &Popup::btnContinue, &Popup::btnAds, &Popup::btnCash,
        &Popup::offlineBanner>(this);
}
void PopupOfflineReward::loaded() {
  UIBase::loaded();
  btnContinue->onClick.add({this, &PopupOfflineReward::OnClickOneReward});
  offlineBanner->OnClosed.add({this, [this] { Set(offlineTime); }});
  btnAds->Init({this, &PopupOfflineReward::OnClickDoubleReward}, QfMaxProp::AdRewardType::Offline);
  btnAds->SetOption({this, [this] { logAd(true); }}, {}, {this, [this] { logAd(false); }});
  btnCash->onClick.add({this, &PopupOfflineReward::OnClickTripleReward});
}

// --- when it is due ---

static int secondsAway() {
  auto& left = GameRoot::UserData().CurMode->LastLoginTime;
  return left.ticks == 0 ? 0 : int(TimeSystem::GetCurTime().secondsSince(left));
}

int PopupOfflineReward::secondsToPay() {
  int away = secondsAway();
  return away > DefineExtention::whole("offline_reward_on_time_min") * 60 ? away : 0;
}

void PopupOfflineReward::open(int secondsAway, engine::Callback<> onClose) {
  auto& screens = GameRoot::UISystem();
  int most = ProjectUtility::GetOfflineMaxTime();
  auto* open = screens.GetUI<PopupOfflineReward>();
  if (!open || !open->object.activeSelf())
    return screens.OpenUI<PopupOfflineReward>(
        {&screens, [seconds = std::min(secondsAway, most)](PopupOfflineReward& popup) { popup.Set(seconds); }},
        std::move(onClose));
  open->Set(std::min(open->offlineTime + secondsAway, most));
  open->OnUIHideAfter.add(std::move(onClose));
}

// --- what is shown ---

static BigInteger earned(int seconds) {
  BigInteger money = ProjectUtility::GetOfflineValue(seconds);
  if (GameRoot::ShopSystem().NoAds) money = money * 1500 / 1000;
  return ProjectUtility::withLegend(money, ManagerCardSystem::Legend_Offline_Midx);
}
static std::string factorText(const char* factor) { return localized("str_income_x", DefineExtention::whole(factor)); }

void PopupOfflineReward::Set(int diffTime) {
  using ProjectUtility::GetTimeStringFormattingShort;
  offlineTime = diffTime;
  value = earned(diffTime);
  cashCost = DefineExtention::whole(GameRoot::ShopSystem().NoAds ? "offline_reward_diamond_cost_no_ads"
                                                                 : "offline_reward_diamond_cost");
  int most = ProjectUtility::GetOfflineMaxTime();
  textValue->setText(QfUtility::CalculateMoneyToShortString(value));
  textTime->setText(localized("str_limit_time", GetTimeStringFormattingShort(most)));
  textTime2->setText(diffTime < most
                         ? localized("str_limit_time_text", GetTimeStringFormattingShort(diffTime))
                         : localized("str_limit_time_text_over", GetTimeStringFormattingShort(secondsAway()),
                                     GetTimeStringFormattingShort(most)));
  sliderTime->set(float(diffTime), float(most));
  textProgressTime->setText(ProjectUtility::GetTimeStringFormattingLong(diffTime));
  btnAds->SetAdsText(factorText("income_x2"));
  textCashIncome->setText(factorText("income_x3"));
  textCashCost->setText(std::to_string(cashCost));
  btnAds->object.setActive(!GameRoot::ShopSystem().NoAds);
  disposables.clear();
  GameRoot::ShopSystem().NoAds.onChange(disposables, [this](bool) { Set(offlineTime); });
}

// --- collecting ---

void PopupOfflineReward::collect(const char* factor) {
  if (IsHiding()) return;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Money,
                                  value * DefineExtention::whole(factor));
  Hide();
}

void PopupOfflineReward::OnClickTripleReward() {
  if (IsHiding()) return;
  if (!pay({Config::CurrencyID::Cash, cashCost})) return ProjectUtility::InsufficientGem(cashCost);
  ProjectUtility::ConsumeCashLog(cashCost, QfAnalyticsProp::LogCostCashType::OfflineRewardGet);
  collect("income_x3");
}

void PopupOfflineReward::logAd(bool isTicket) const {
  QfAnalyticsProp::AllEvent("m_offline_reward", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                 {"type", int(isTicket)},
                                                 ProjectUtility::logMainStage(),
                                                 {"time", offlineTime},
                                                 {"category", int(GameRoot::CurGameType)},
                                                 ProjectUtility::logSection()});
}

// The next time away begins now.
void PopupOfflineReward::Hide() {
  UIBase::Hide();
  GameRoot::UserData().CurMode->LastLoginTime = TimeSystem::GetCurTime();
}
