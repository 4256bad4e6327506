/*
 * Shows what was earned during an absence and pays it out with a factor. Set works out value and
 * cashCost from `terms` and keeps them, and the buttons collect from these kept numbers. The owner
 * therefore has to fill `terms`, including `earned` and both prices, before Set is called.
 * Collecting settles the time away, plays the coins and hides the popup.
 */
#include "ui/stage/OfflineReward.hpp"

#include "economy/Income.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/GemPrice.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

static engine::Known<OfflineReward> known{"OfflineReward"};

void OfflineReward::fields(engine::Fields& f) {
  using Frame = OfflineReward;
  f.add<&Frame::textValue, &Frame::textTime, &Frame::textTime2, &Frame::textCashIncome, &Frame::textCashCost,
        &Frame::textProgressTime, &Frame::sliderTime, &Frame::btnContinue, &Frame::btnCash, &Frame::btnAds,
        &Frame::Coin>(this);
}
void OfflineReward::loaded() {
  btnContinue->onClick.add({this, &OfflineReward::OnClickOneReward});
  btnCash->onClick.add({this, &OfflineReward::OnClickTripleReward});
}
UIBase& OfflineReward::popup() const { return *object.above<UIBase>(); }

// Time beyond the limit doesn't count: 9000 seconds away with a limit of 7200 give 7200.
int OfflineReward::secondsDue() { return std::min(GameRoot::InGameSystem().TimeAway.due(), mostSeconds()); }
int OfflineReward::mostSeconds() { return ProjectUtility::GetOfflineMaxTime(); }

// --- what is shown ---

static std::string factorText(const char* factor) { return localized("str_income_x", DefineExtention::whole(factor)); }

void OfflineReward::Set(int diffTime) {
  using ProjectUtility::GetTimeStringFormattingShort;
  offlineTime = diffTime;
  value = terms.earned(diffTime);
  cashCost = DefineExtention::whole(GameRoot::ShopSystem().NoAds ? terms.priceWithoutAds : terms.price);
  // `away` is the whole absence and at least diffTime. With 9000 seconds away and 7200 counted,
  // the text for "over" names both; with equal numbers the plain one is used.
  int most = mostSeconds(), away = std::max(diffTime, GameRoot::InGameSystem().TimeAway.due());
  Coin->setSprite(ProjectUtility::GetRewardIconImg(Config::RewardType::Currency, terms.currency));
  textValue->setText(QfUtility::CalculateMoneyToShortString(value));
  textTime->setText(localized("str_limit_time", GetTimeStringFormattingShort(most)));
  textTime2->setText(diffTime < away ? localized("str_limit_time_text_over", GetTimeStringFormattingShort(away),
                                                 GetTimeStringFormattingShort(diffTime))
                                     : localized("str_limit_time_text", GetTimeStringFormattingShort(away)));
  sliderTime->set(float(diffTime), float(most));
  textProgressTime->setText(ProjectUtility::GetTimeStringFormattingLong(diffTime));
  btnAds->SetAdsText(factorText("income_x2"));
  btnAds->object.setActive(terms.isAdOffered && !GameRoot::ShopSystem().NoAds);
  textCashIncome->setText(factorText("income_x3"));
  textCashCost->Set(float(cashCost));
  disposables.clear();
  // NoAds changes the price and removes the ad button, so everything is set again for the same
  // time. The clear before it keeps this to one subscription.
  GameRoot::ShopSystem().NoAds.onChange(disposables, [this](bool) { Set(offlineTime); });
}

// --- collecting ---

void OfflineReward::collect(const char* factor) {
  GameRoot::InGameSystem().TimeAway.settle();
  // The factor is read from its row by name: with a 3 there, a value of 500 pays 1500.
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, terms.currency, value * DefineExtention::whole(factor));
  popup().Hide();
}

// The next popup would send the counters away again.
engine::Callback<> OfflineReward::afterLanding(engine::Callback<> next) {
  static constexpr float flight = 2;
  // Bound to the UISystem and not to a popup, because the wait runs on after the popup has closed.
  return {&UISystem::current(), [next = std::move(next)] { GameRoot::WaitTimeAndCallback(flight, next); }};
}

void OfflineReward::OnClickTripleReward() {
  // When the payment doesn't go through, nothing is collected and the popup stays open for another
  // choice.
  if (!payGems(cashCost, terms.purchase)) return;
  collect("income_x3");
}
