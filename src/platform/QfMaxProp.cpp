/*
 * Carries one request for a rewarded ad from the asking page to its answer. ShowRewardAD shows a
 * ready ad or waits for a load; the kit's reports or the patience_ timer then lead to finish(),
 * which only notes the result, and a later Update hands it to the callback through
 * onRewardResult(). Until then adType marks the request as pending, and result_ tells whether it
 * is decided. Update has to run in each frame, since it drives the timers and the kit too.
 * Interstitial ads share the kit but have no callback.
 */
#include "platform/QfMaxProp.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "engine/driver/Commands.hpp"
#include "framework/Loading.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/StandInAds.hpp"
#include "shop/ShopSystem.hpp"

#include <cctype>

#include <nlohmann/json.hpp>

static constexpr double freshFor = 3300;     // seconds; an older ad is not shown
static constexpr float longestWait = 10;     // for the kit to load or to display
static constexpr float lateReward = 0.5f;    // it may be reported just after the ad has gone
static constexpr float reloadAfter = 64;     // of a load that failed
static constexpr int adsBetweenOffers = 11;  // of a game without ads
static constexpr const char* noAdText = "str_toast_no_ads";
static constexpr const char* leftText = "str_toast_ad_left";

// The kit reports back to this object. AdReports is a private base, so the conversion has to be
// made here; make_unique would have no access to it.
QfMaxProp::QfMaxProp() : kit_(std::make_unique<StandInAds>(static_cast<AdReports&>(*this))) {}
QfMaxProp::~QfMaxProp() = default;

std::string QfMaxProp::logName(AdRewardType type) {
  if (type == AdRewardType::None) return "none";
  std::string name(engine::nameOf(type));
  for (char& letter : name) letter = char(std::tolower(letter));
  return name;
}

void QfMaxProp::InitializeRewardedAds() {
  isRewardAdsinit = true;
  LoadRewardedAd();
}
bool QfMaxProp::IsRewardedAd() const { return kit_->isReady(); }
void QfMaxProp::LoadRewardedAd() {
  // Drops a planned retry, which this load makes needless.
  reload_ = 0;
  kit_->load();
}

// --- a request ---

static bool isWithoutAds() { return GameRoot::ShopSystem().NoAds; }

void QfMaxProp::ShowRewardAD(AdRewardType type, engine::Callback<bool> OnSuccess) {
  if (GameRoot::Loading) GameRoot::Loading->Show(false);
  // Pending without a result means that an ad is loading or on the screen. The new callback and
  // type then replace the old ones, and no second ad is started.
  bool isUnderWay = isPending() && !result_;  // the new request takes over its ad
  OnRewardResult = std::move(OnSuccess);
  adType = type;
  if (isUnderWay) return;
  if (isWithoutAds()) {
    // No ad is needed, so listeners hear that one is ready, and the yes still takes the usual way
    // through the next Update.
    listenerRewardedAd.run(true);
    return finish(true);
  }
  // An ad loaded 3000 seconds ago is shown at once; one loaded 3400 seconds ago is past the limit
  // of 3300, so a new one is loaded first.
  if (IsRewardedAd() && TimeSystem::GetCurTime().secondsSince(adLoadedTime) < freshFor) return show();
  // The flag and the timer are set before the load, so that even a report arriving during load()
  // finds the request waiting.
  isWaitingForLoad_ = true;
  failAfter(longestWait, noAdText);
  LoadRewardedAd();
}

void QfMaxProp::show() {
  isWaitingForLoad_ = false;
  listenerRewardedAd.run(false);
  // Starts the clock afresh: a request may wait up to 10 seconds for the load and then 10 more for
  // the display.
  failAfter(longestWait, noAdText);
  kit_->show();
}

// The reason outlives the timer, so a failure reported by the kit before time is up is explained
// with it as well.
void QfMaxProp::failAfter(float seconds, const char* why) {
  patience_ = seconds;
  why_ = why;
}

// The answer is told in the next frame, never within a report or the request.
void QfMaxProp::finish(bool success) {
  // Reports can come when nobody is waiting, such as a reward after the request has timed out and
  // been answered; they change nothing.
  if (!isPending()) return;
  result_ = success;
  patience_ = 0;
  isWaitingForLoad_ = false;
}

void QfMaxProp::onRewardResult() {
  // Result, callback and type are cleared before anybody is told, so a callback that asks for
  // another ad starts a fresh request.
  bool success = *std::exchange(result_, std::nullopt);
  auto tell = std::exchange(OnRewardResult, {});  // it may ask for another ad
  adType = AdRewardType::None;
  if (GameRoot::Loading) GameRoot::Loading->Hide(true);
  if (success) {
    auto& user = GameRoot::UserData();
    user.AddRecordCount(Config::RecordCountKeys::AdWatchCount, 1);
    // The count already includes this ad, so the offer comes with the 11th, the 22nd and so on.
    // Rewards granted without an ad are counted too, but bring no offer.
    bool isDue = user.GetRecordCount(Config::RecordCountKeys::AdWatchCount) % adsBetweenOffers == 0;
    if (isDue && !isWithoutAds()) OnNoAdsDue.run();
  } else {
    OnFailed.run(why_);
  }
  tell(success);
}

void QfMaxProp::Update(float seconds) {
  // True just once, in the frame in which a running timer reaches zero; a timer at zero or below
  // is off. With 0.5 seconds left and frames of 0.2, the third call returns true and the fourth
  // false.
  auto isOver = [seconds](float& timer) {
    if (timer <= 0) return false;
    timer -= seconds;
    return timer <= 0;
  };
  // Comes before the timers and the kit, so whatever they decide in this frame is told in the next
  // one.
  if (result_) onRewardResult();
  if (isOver(patience_)) finish(false);
  if (isOver(reload_)) LoadRewardedAd();
  kit_->update(seconds);
}

// --- what the kit reports ---

void QfMaxProp::OnRewardedAdLoadedEvent() {
  adLoadedTime = TimeSystem::GetCurTime();
  listenerRewardedAd.run(true);
  // Only a waiting request shows the ad at once; otherwise it is kept for the next one.
  if (isWaitingForLoad_) show();
}
void QfMaxProp::OnRewardedAdFailedEvent() {
  // A waiting request fails now and doesn't sit out its patience; the retry 64 seconds later is
  // for requests to come.
  if (isWaitingForLoad_) finish(false);
  reload_ = reloadAfter;
}
void QfMaxProp::OnRewardedAdFailedToDisplayEvent() {
  finish(false);
  LoadRewardedAd();
}
void QfMaxProp::OnRewardedAdDisplayedEvent() {
  // From here the player may watch for as long as the ad takes, so the display limit must not run
  // on.
  patience_ = 0;
  if (isPending() && GameRoot::Loading)
    GameRoot::Loading->LockScreen();  // no spinner behind the ad, nor when it has gone
}
void QfMaxProp::OnRewardedAdReceivedRewardEvent() { finish(true); }
void QfMaxProp::OnRewardedAdDismissedEvent() {
  // An ad closed without a reward so far gets half a second for a late report, then fails with
  // leftText. If the reward came first, result_ is set and no timer starts.
  if (isPending() && !result_) failAfter(lateReward, leftText);
  LoadRewardedAd();
}

void QfMaxProp::OnRewardedAdRevenuePaidEvent(const AdRevenue& revenue) {
  // The value is cut, not rounded, to four decimals: 0.01239 dollars become 123 and then 0.0123.
  // The attribution event below gets the full amount.
  QfAnalyticsProp::AllEvent("ad_impression", {{"ad_source", revenue.network},
                                              {"ad_format", revenue.format},
                                              {"value", double(int64_t(revenue.dollars * 10000)) / 10000},
                                              {"currency", "USD"},
                                              {"stage", ProjectUtility::GetLogStageIdx()},
                                              ProjectUtility::logMainStage(),
                                              ProjectUtility::logSection()});
  QfAnalyticsProp::TargetEvent(QfAnalyticsProp::Analytics::AttributionKit, "af_ad_revenue",
                               {{"af_revenue", revenue.dollars},
                                {"af_currency", "USD"},
                                {"country", revenue.country},
                                {"ad_unit", revenue.unit},
                                {"ad_type", revenue.format},
                                {"placement", revenue.placement},
                                {"ad_platform", revenue.mediation},
                                {"ad_source", revenue.network},
                                {"currency", "USD"},
                                {"ad_country_code", revenue.country}});
}

// --- between two sawmills ---

void QfMaxProp::InitializeInterstitialAds() {
  isInterstitialAds = true;
  LoadInterstitial();
}
void QfMaxProp::ShowInterstitialAD(AdInterType idx) {
  if (isWithoutAds()) return;
  // An ad that isn't ready is only loaded for the next occasion; the player goes on without one.
  if (!kit_->isInterstitialReady()) return LoadInterstitial();
  kit_->showInterstitial();
  QfAnalyticsProp::AllEvent("m_ads_inter", {{"idx", std::string(idx == AdInterType::NextStage ? "nextstage" : "none")},
                                            {"stage", ProjectUtility::GetLogStageIdx()},
                                            {"type", std::string(GameRoot::isEvent() ? "event" : "main")},
                                            {"mission", ProjectUtility::GetSeasonalSection()}});
  auto& user = GameRoot::UserData();
  user.AddRecordCount(Config::RecordCountKeys::InterstitialWatchCount, 1);
  user.Save(false);
  LoadInterstitial();
}

static engine::StateReport state{"ads", [](auto& into) {
                                   auto& ads = GameRoot::PluginSystem().ADProp;
                                   using Counts = Config::RecordCountKeys;
                                   // "ready" leaves the age aside, so it can be true for an ad
                                   // that ShowRewardAD would replace as too old.
                                   into = {{"ready", ads.IsRewardedAd()},
                                           {"pending", ads.isPending()},
                                           {"watched", GameRoot::UserData().GetRecordCount(Counts::AdWatchCount)}};
                                 }};
