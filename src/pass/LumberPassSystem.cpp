/*
 * Runs the season of the pass, from its start through stars and ranks to its end. Init repairs the
 * record and calls follow, whose subscriptions do most of the work: stars raise the rank, and a
 * new rank or the premium pass unlocks steps. UpdateOneSecond watches for a new day and for the
 * end of the season, when ResetToPass empties the record, begins the next season and follows it.
 * The subscriptions in disposables also tell whether Init has run.
 */
#include "pass/LumberPassSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/AnalyticsEvents.hpp"
#include "economy/CardBoxes.hpp"
#include "economy/Price.hpp"
#include "economy/RewardEffects.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/KeptTime.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/LumberPassData.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <algorithm>

using Counts = Config::RecordCountKeys;
using Values = Config::RecordKeys;
using Package = Config::PackageIdx;
using Tier = LumberPassData::LumberPassInfo;

static const KeptTime seasonStart("SeasonStart");

static const std::vector<Quenfel::LumberPassData>& tiers() { return Tables::GetTable<LumberPass>().DataList(); }

// At least 1, because turnIntoRanks divides by it.
int LumberPassSystem::starsPerRank() { return std::max(1, DefineExtention::whole("lumberpass_rankup_value")); }
// The number of rows is taken as the highest index, so the table's indices must run from 1 without
// gaps.
int LumberPassSystem::lastRank() { return int(tiers().size()); }

// --- the season ---

// The first premium pass that a player buys is good for the next season, too.
void LumberPassSystem::Create() {
  auto& user = GameRoot::UserData();
  // Exactly 1 means one purchase whose extra season is still open. Raising the count to 2 uses it
  // up, so this happens once.
  if (user.GetRecordCount(Counts::LumberPremiumPassPurchaseCtn) == 1) {
    user.AddRecordCount(Counts::LumberPremiumPassPurchaseCtn, 1);
    passRecord().IsPremiumProperty = true;
  }
  beginSeason();
}

void LumberPassSystem::beginSeason() {
  passRecord().LumberPassInfoDic.clear();
  createTiers();
  passRecord().StartAccessTime = TimeSystem::GetCurTime();
  seasonStart.forget();
  CreateToMission();
  GameRoot::UserData().Save(false);
}

// Those that are missing. The last one has no reward for everybody.
void LumberPassSystem::createTiers() {
  // The last step's free state starts as Get, as if taken, so unlockTiers leaves it alone.
  for (auto& row : tiers())
    passRecord().LumberPassInfoDic.add(row.index, row.index, row.index == lastRank() ? Tier::Get : Tier::Lock,
                                       Tier::Lock);
}

// No reward can have been claimed above the rank.
void LumberPassSystem::repairTiers() {
  auto& all = passRecord().LumberPassInfoDic;
  auto& rank = passRecord().LumberPassRankPreperty;
  rank = std::max(1, rank.get());
  // The entry whose index equals the number of entries was the last step. If a track of 30 steps
  // now has 40, step 30 was marked Get without a reward; it goes back to Lock so that it can be
  // unlocked.
  auto* formerLast = all.find(int(all.size()));
  if (formerLast && formerLast->Index < lastRank()) formerLast->StateProperty = Tier::Lock;  // the track has grown
  int next = rank + 1;
  auto* tier = all.find(next);
  // A free reward marked as taken just above the rank contradicts the record, so the whole track
  // is dropped and createTiers rebuilds it. The last step is left out of this check because Get is
  // its normal state.
  if (tier && next < lastRank() && tier->StateProperty == Tier::Get) all.clear();
  createTiers();
}

void LumberPassSystem::Init() {
  disposables.clear();
  if (!passRecord().StartAccessTime) beginSeason();  // the player began before there was a pass
  repairTiers();
  ResetTimerToMission();
  // When a season has ended, ResetToPass has already called follow; a second call would double the
  // subscriptions.
  if (!endSeasonInTime()) follow();
}

void LumberPassSystem::UpdateOneSecond() {
  // No subscriptions means that Init hasn't finished yet.
  if (disposables.empty()) return;
  ResetTimerToMission();
  endSeasonInTime();
}

static int dayOf(GameTime time) { return int(time.secondsSince({}) / StoredTime::oneDay); }

// A clock that was ahead may have ended a season that was paid for.
static void keepPremium(GameTime end) {
  if (passRecord().IsPremiumProperty) GameRoot::UserData().RecordValue.add("PremiumPassUntil") = dayOf(end);
}
static void returnPremium() {
  auto* until = GameRoot::UserData().RecordValue.find("PremiumPassUntil");
  // With a season paid until day 100, a clock that says day 95 brings premium back, while day 100
  // or later doesn't. The record is then set to 0, so it is returned once.
  if (!until || dayOf(TimeSystem::GetCurTime()) >= *until) return;
  *until = 0;
  passRecord().IsPremiumProperty = true;
}

bool LumberPassSystem::endSeasonInTime() {
  static constexpr int minute = 60;
  int minutes = DefineExtention::whole("lumberpass_timeframe");
  // A time frame of 0 or less means no end; the time left is then reported as -1.
  bool neverEnds = minutes <= 0;
  seasonStart.follow(passRecord().StartAccessTime, 0);
  double left = neverEnds ? -1 : StoredTime::untilAgain(passRecord().StartAccessTime, double(minutes) * minute);
  ResetTimeToPass = passRecord().StartAccessTime.plusMinutes(minutes);
  PassResetRemindTime = int(left);
  if (neverEnds || left > 0) {
    returnPremium();
    return false;
  }
  // This reads IsPremiumProperty, so it has to come before ResetToPass sets it to false.
  keepPremium(ResetTimeToPass);
  GetToReward();
  ResetToPass(passRecord().StartAccessTime);
  return true;
}

void LumberPassSystem::ResetToPass(GameTime prevStart) {
  auto& user = GameRoot::UserData();
  auto& pass = passRecord();
  // Read before the count is raised, so the first season that ends reports 0.
  int resets = user.GetRecordCount(Counts::LumberPassResetCount);
  user.AddRecordCount(Counts::LumberPassResetCount, 1);
  QfAnalyticsProp::AllEvent("m_lumber_end",
                            {{"stage", ProjectUtility::GetLogStageIdx()},
                             {"idx", pass.LumberPassRankPreperty.get()},
                             {"pass", user.GetRecordCount(Counts::LumberPremiumPassPurchaseCtn)},
                             {"date", int(TimeSystem::GetCurTime().secondsSince(prevStart) / StoredTime::oneDay)},
                             {"cnt", resets}});
  // The subscriptions go before the values are reset; otherwise setting the rank back to 1 would
  // run the offers and unlocking against the old steps.
  disposables.clear();
  // The new season gets new missions, and the -1 lets completeFreeMission clear the first one
  // again in follow.
  user.SetRecordValue(Values::DailyLumberPassFirstMission, -1);
  pass.LumberPassRankPreperty = 1;
  pass.LumberStarProperty = 0;
  pass.IsPremiumProperty = false;
  user.AddRecordCount(Counts::LumberPassPurchaseCtn, 1);
  pass.LumberStarPurchaseCount = 0;
  // Create has to follow the reset of premium above, since it may turn premium on again for the
  // new season.
  Create();
  auto legend = ProjectUtility::GetRandomManagerCard(Config::ManagerCategory::Super, 1, pass.LegendManagerIdx);
  // If nothing is drawn, the former manager stays.
  if (!legend.empty()) pass.LegendManagerIdx = legend[0].rewardIdx;
  for (int package : {Package::PackageSpecialOffer, Package::PackageUltimateOffer, Package::PackagePremiumPass})
    ResetToPackageData(package);
  follow();
  // This call comes from within endSeasonInTime. The start has just been set to the current time,
  // so it refreshes the times and doesn't end another season.
  endSeasonInTime();  // the time that is left of the new one
  OnNewRecords.run();
}

// What was bought for the old season can be bought again. The ultimate offer is bought once.
void LumberPassSystem::ResetToPackageData(int pid) {
  auto& user = GameRoot::UserData();
  auto& bought = shopRecord().PurchasePackages;
  if (pid == Package::PackageSpecialOffer && bought.contains(pid)) GameRoot::ShopSystem().OpenPackage(pid, true);
  if (pid == Package::PackagePremiumPass) bought.remove(pid);
  user.SetRecordValue(Values::SpecialOfferPackage, -1);
  user.SetRecordValue(Values::UltimatePackage, -1);
  GameRoot::ShopSystem().AssignPackage();
}

// --- stars and ranks ---

void LumberPassSystem::follow() {
  auto& pass = passRecord();
  auto& rank = pass.LumberPassRankPreperty;
  pass.LumberStarProperty.subscribe(disposables, [this](int stars) { turnIntoRanks(stars); });
  rank.onChange(disposables, [this](int reached) { offerAt(reached); });
  rank.subscribe(disposables, [this](int) { unlockTiers(); });
  rank.subscribe(disposables, [](int reached) {
    if (reached > 2) GameRoot::ShopSystem().OpenSpecialOfferPackage();
  });
  // Premium bought at rank 8 opens the paid rewards of steps 1 to 8 together, because unlockTiers
  // begins at the first step.
  pass.IsPremiumProperty.onChange(disposables, [this](bool) { unlockTiers(); });
  SubscribeToMissionInfo();
}

// At the last rank they pile up.
void LumberPassSystem::turnIntoRanks(int stars) {
  auto& rank = passRecord().LumberPassRankPreperty;
  // With 10 stars per rank, 37 stars at rank 4 lead to rank 7 and leave 7.
  int ranks = stars / starsPerRank();
  if (ranks < 1 || rank >= lastRank()) return;
  // At rank 28 of 30 the same 37 stars would give three ranks, but only two are left: the rank
  // stops at 30, 7 stars stay and the surplus 10 are lost.
  bool isLast = ranks >= lastRank() - rank;
  rank = isLast ? lastRank() : rank + ranks;
  if (!isLast) RankUpProperty = RankUpProperty + 1;
  // Setting the stars runs this method again through its subscription. The remainder is less than
  // a rank, so that call returns at once.
  passRecord().LumberStarProperty = stars % starsPerRank();
}

void LumberPassSystem::offerAt(int rank) const {
  static constexpr int first = 5, every = 3, beforeTheLast = 3;
  // Due at 6, 9, 12 and so on, as 5 itself is no multiple of 3; with 40 ranks also at 37.
  bool isDue = (rank >= first && rank % every == 0) || rank == lastRank() - beforeTheLast;
  if (isDue) GameRoot::ShopSystem().showSpecialOfferAgain();
}

void LumberPassSystem::unlockTiers() {
  auto unlock = [](engine::Property<int>& state) {
    // Only Lock changes, so a reward that was taken stays taken however often this runs.
    if (state == Tier::Lock) state = Tier::UnLock;
  };
  for (int rank = 1; rank <= passRecord().LumberPassRankPreperty; ++rank) {
    auto* tier = passRecord().LumberPassInfoDic.find(rank);
    if (!tier) break;
    unlock(tier->StateProperty);
    if (passRecord().IsPremiumProperty) unlock(tier->PremiumStateProperty);
  }
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::LumberPass);
}

float LumberPassSystem::starPrice() const {
  // With a base of 100 and 20 more per purchase, the fourth purchase of a season costs 160.
  return DefineExtention::value("lumberpass_exp_purchase_gem") +
         DefineExtention::value("lumberpass_exp_purchase_gem_add") * float(passRecord().LumberStarPurchaseCount);
}

bool LumberPassSystem::PurchaseStars(std::optional<engine::Vec2> from) {
  int price = int(starPrice());  // a part of a gem is not charged, but must be there
  // At a price of 12.5 the player needs 13 gems and pays 12. If the gems are short or pay fails,
  // nothing is counted, given or logged.
  if (float(GameRoot::UserData().Cash.get()) < starPrice() || !pay({Config::CurrencyID::Cash, price})) return false;
  // Raising the count changes starPrice, so the log below uses the price that was worked out
  // before.
  ++passRecord().LumberStarPurchaseCount;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::LumberStar,
                                  DefineExtention::whole("lumberpass_need_exp"), {.startPos = from});
  QfAnalyticsProp::AllEvent("m_lumber_seed_gem", {{"stage", ProjectUtility::GetLogStageIdx()},
                                                  {"pass", int(passRecord().IsPremiumProperty)},
                                                  {"idx", passRecord().LumberPassRankPreperty.get()}});
  ProjectUtility::ConsumeCashLog(price, QfAnalyticsProp::LogCostCashType::LumberPassStar);
  return true;
}
