// The season pass without its pages: stars, ranks, missions, and how seasons follow each other.
#include "badges/GameNotificationSystem.hpp"
#include "framework/Define.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "game/ItemData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

namespace {

using Tiers = std::vector<int>;

// Fixture for tests that set the pass record by hand, move a stopped clock and then look at ranks,
// stars and rewards. The clock is stopped before the systems are set up, so each season starts at
// a known noon.
class LumberPassTest : public NewPlayer {
protected:
  static constexpr double day = 24 * 3600;

  LumberPassTest() {
    TimeSystem::stopAt(noon);
    GameRoot::ManagerCardSystem().Create();
    system().Create();
    system().Init();
  }
  // Puts the changed defines back, as the tables outlive a single test. The list runs newest
  // first, so a name changed twice ends on its first value.
  ~LumberPassTest() override {
    for (auto& [name, value] : changed_) Tables::Instance()->changeDefine(name, value);
  }

  UserDataSystem& user() { return GameRoot::UserData(); }
  LumberPassSystem& system() { return GameRoot::LumberPassSystem(); }
  int rank() { return passRecord().LumberPassRankPreperty; }
  int stars() { return passRecord().LumberStarProperty; }
  // The old value has to be read before the change. Changing 100 to 200 and then to 300 leaves
  // 200, 100 in the list, and restoring ends at 100.
  void define(const std::string& name, int value) {
    changed_.insert(changed_.begin(), {name, Tables::GetTable<Define>().GetData(name)->value});
    Tables::Instance()->changeDefine(name, value);
  }
  // Jumps straight to the time and runs a single tick, so whatever lies between has to be caught
  // up in that one update.
  void playAt(GameTime time) {
    TimeSystem::stopAt(time);
    system().UpdateOneSecond();
  }
  // Goes through the shop instead of setting IsPremiumProperty, because the end of a season also
  // has to clear the shop's record of the package.
  void buyPremium() { GameRoot::ShopSystem().grantPackage(Config::PackageIdx::PackagePremiumPass); }
  int boxes(int item) {
    auto* owned = user().ItemData.find([item](auto& one) { return one.ItemIdx == item; });
    return owned ? owned->ItemCount() : 0;
  }

  // Set before the constructor's body runs, so stopAt can already use it there.
  const GameTime noon = GameTime::of(2026, 12, 23, 12);

private:
  std::vector<std::pair<std::string, int>> changed_;
};

TEST_F(LumberPassTest, StarsBecomeRanks) {
  struct Case {
    int rank, stars, rankThen, starsThen, told;
  };
  // Makes a rank cost 25 stars: 60 stars at rank 3 give two ranks and leave 10.
  define("lumberpass_rankup_value", 25000);
  // At rank 34, 90 stars are spent as three times 25, though only two ranks are left, so 15
  // remain. At 36 nothing is spent. Several ranks gained at once are told once.
  for (auto& [before, given, then, left, told] : {Case{3, 60, 5, 10, 1},
                                                  {3, 24, 3, 24, 0},
                                                  {34, 90, 36, 15, 0},  // never above the last one
                                                  {35, 25, 36, 0, 0},
                                                  {36, 90, 36, 90, 0}}) {  // where they pile up
    passRecord().LumberStarProperty = 0;
    passRecord().LumberPassRankPreperty = before;
    // Read after the setup, so that only the stars given next can raise it.
    int ups = system().RankUpProperty;
    passRecord().LumberStarProperty = given;
    EXPECT_EQ(rank(), then) << before << " + " << given;
    EXPECT_EQ(stars(), left) << before << " + " << given;
    EXPECT_EQ(system().RankUpProperty - ups, told) << before << " + " << given;
  }
}

TEST_F(LumberPassTest, AMissionIsClearedAsOftenAsItsGoalIsReached) {
  // The differences below hold only while no rank is gained, since ranking up takes stars away.
  auto& orders = *passRecord().LumberMissionInfoDic.find(7);  // 10 orders bring 40 stars, three times a day
  int before = stars();
  // 25 orders clear the goal of 10 twice, for 2 * 40 stars, and the other 5 stay as progress.
  system().CheckToLumberMission(7, 25);
  EXPECT_EQ(stars() - before, 80);
  EXPECT_EQ(orders.MissionValue(), 5);
  EXPECT_FALSE(orders.IsMissionClear());
  // Only the third clearing is left, so this adds 40 stars. The surplus is dropped and the
  // progress stops at the goal.
  system().CheckToLumberMission(7, 700);
  EXPECT_EQ(stars() - before, 120);
  EXPECT_EQ(orders.MissionValue(), 10) << "full";
  EXPECT_TRUE(orders.IsMissionClear());
  system().CheckToLumberMission(7, 10);
  EXPECT_EQ(stars() - before, 120) << "done for today";
  // There is nothing to compare here: a mission number without an entry just has to be passed
  // over.
  system().CheckToLumberMission(999, 1);
}

TEST_F(LumberPassTest, WhatThePlayerDoesCounts) {
  auto progress = [](int mission) { return passRecord().LumberMissionInfoDic.find(mission)->MissionValue().toInt(); };
  system().CheckToLumberMissionToOrder();
  // A single order moves all of these missions at once.
  for (int mission : {5, 7, 10, 13, 16, 17, 18, 19}) EXPECT_EQ(progress(mission), 1) << mission;
  // The rise to 30 and the one from 10 to 25 make 45; the drop between them is not taken off.
  mode().Material = 30;
  mode().Material = 10;
  mode().Material = 25;
  EXPECT_EQ(progress(4), 45) << "only what was gained";
  user().Cash = 40;
  user().Cash = 10;
  EXPECT_EQ(progress(6), 30) << "only what was spent";
  int before = stars();
  // Five boxes, but only four amounts in the sum, as one of them belongs to no mission.
  for (int box = 10001; box <= 10005; ++box) system().CheckToLumberMissionToCrate(box);
  EXPECT_EQ(stars() - before, 20 + 30 + 60 + 30) << "a box of trees is none of them";
}

TEST_F(LumberPassTest, MissionsBeginAnewAtNine) {
  struct Case {
    const char *last, *now;
    bool isNew;
  };
  // A new date alone changes nothing: 08:59 still belongs to the day before, while one minute to
  // 09:00 is enough. Setting the clock back does not start a day either.
  for (auto& [last, now, isNew] : {Case{"2026-12-23 10:00", "2026-12-24 08:59", false},
                                   {"2026-12-23 10:00", "2026-12-24 09:00", true},
                                   {"2026-12-26 08:59", "2026-12-26 09:00", true},
                                   {"2031-01-01 12:00", "2026-12-27 12:00", false}}) {  // the clock was wrong
    playAt(*GameTime::parse(last));
    // Progress carries over from row to row. The rows that expect 1 therefore need a fresh start:
    // the first has a new player, the last a jump of years that resets the missions.
    system().CheckToLumberMission(2, 1);
    int before = stars();
    playAt(*GameTime::parse(now));
    EXPECT_EQ(passRecord().LumberMissionInfoDic.find(2)->MissionValue(), isNew ? 0 : 1) << last << ", " << now;
    // A new day clears the free mission at once, so its 50 stars show the reset as well.
    EXPECT_EQ(stars() - before, isNew ? 50 : 0) << last << ", " << now;
    EXPECT_GT(system().MissionResetRemindTime, 0);
    EXPECT_LE(system().MissionResetRemindTime, day);
  }
}

TEST_F(LumberPassTest, EveryRewardIsClaimedOnce) {
  passRecord().LumberPassRankPreperty = 7;
  EXPECT_EQ(system().claimable(false), (Tiers{1, 2, 3, 4, 5, 6, 7}));
  EXPECT_TRUE(system().claimable(true).empty());
  EXPECT_FALSE(system().claim(1, true));
  // Buying late also opens the premium rewards of the ranks already reached.
  buyPremium();
  EXPECT_EQ(system().claimable(true).size(), 7u);
  EXPECT_TRUE(system().claim(5, false));
  EXPECT_FALSE(system().claim(5, false));
  EXPECT_FALSE(system().claim(8, false));
  // Tier 5 has paid its 10 gems once; the refused claims added nothing.
  EXPECT_EQ(user().Cash, 10);
  EXPECT_TRUE(system().claim(1, true));
  EXPECT_EQ(boxes(Config::ItemId::PremiumBox), 1);
  size_t cards = mode().ManagerCardData.size();
  EXPECT_TRUE(system().claim(4, true));
  EXPECT_EQ(boxes(Config::ItemId::LegendBox), 0) << "opened at once";
  EXPECT_GT(mode().ManagerCardData.size(), cards);
  // Init sets the pass up again from the record, which must still know what was claimed.
  system().Init();
  EXPECT_FALSE(system().claim(5, false)) << "also after a new stage";
}

// A reward waits, or after the last rank a new pass.
TEST_F(LumberPassTest, ADotCallsThePlayer) {
  auto isDotted = [] { return GameRoot::GameNotification().GetData(GameNotificationSystem::LumberPass).on.get(); };
  for (auto [reached, isCalled] : {std::pair{1, false}, {35, false}, {36, true}}) {
    passRecord().LumberPassRankPreperty = reached;
    EXPECT_TRUE(isDotted()) << reached;
    // Only the free rewards are taken, which is enough without the premium pass. At 36 the dot
    // stays on although nothing is left to claim.
    for (int tier : system().claimable(false)) system().claim(tier, false);
    EXPECT_EQ(isDotted(), isCalled) << reached;
  }
  system().ResetToPass(passRecord().StartAccessTime);
  for (int tier : system().claimable(false)) system().claim(tier, false);
  EXPECT_FALSE(isDotted()) << "the new pass";
}

TEST_F(LumberPassTest, ASeasonEndsOnceAndPaysWhatWasBought) {
  // The season ends once during play and once while loading. The second round goes on with the
  // same player, so gems and seasons are compared as differences.
  for (bool isPlaying : {true, false}) {
    buyPremium();
    buyPremium();  // a letter brings it, too
    passRecord().LumberPassRankPreperty = 6;
    system().claim(6, true);
    // Taken after the claim of tier 6, so that what it paid is not counted as part of the season's
    // end.
    int gems = user().Cash, seasons = user().GetRecordCount(Config::RecordCountKeys::LumberPassResetCount);
    // 95 days are three seasons of 30 and 5 days more, yet only one reset may be counted and one
    // payout made.
    TimeSystem::stopAt(passRecord().StartAccessTime.plusSeconds(95 * day));  // three of them have gone by
    isPlaying ? system().UpdateOneSecond() : system().Init();
    EXPECT_EQ(user().Cash - gems, 30) << "the premium reward of tier 2; the free one of tier 5 lapses";
    EXPECT_EQ(rank(), 1);
    EXPECT_EQ(stars(), 50) << "of today's free mission, once";
    EXPECT_EQ(system().claimable(false), Tiers{1});
    EXPECT_EQ(passRecord().LumberStarPurchaseCount, 0);
    EXPECT_EQ(user().GetRecordCount(Config::RecordCountKeys::LumberPassResetCount) - seasons, 1);
    EXPECT_FALSE(shopRecord().PurchasePackages.contains(Config::PackageIdx::PackagePremiumPass));
    // isPlaying stands for the first round here. What matters is that its purchase was the
    // player's first, not how the season ended.
    EXPECT_EQ(passRecord().IsPremiumProperty, isPlaying)
        << "the first purchase counts for two seasons, a later one for its own";
    // Uses up the second season of the first purchase, so the next round starts without premium.
    system().ResetToPass(passRecord().StartAccessTime);
    EXPECT_FALSE(passRecord().IsPremiumProperty);
  }
}

TEST_F(LumberPassTest, ASeasonThatEndsDuringAnEventPaysTheMainSawmill) {
  // Adds up the copies on every card of the main sawmill, so two boxes with one card each and two
  // times five make 12.
  auto legendaryCards = [this] {
    int cards = 0;
    for (auto& card : user().mainData->ManagerCardData) cards += card.CardCount();
    return cards;
  };
  buyPremium();
  passRecord().LumberPassRankPreperty = 20;
  enterEvent();
  // One day past the season's 30, with the event still being played. The rewards must not land in
  // the event's data.
  playAt(noon.plusSeconds(31 * day));
  EXPECT_EQ(legendaryCards(), 12) << "a legend box at ranks 4 and 20, five of Gemma's cards at 9 and 17";
  EXPECT_GT(user().mainData->Material, 0);
  EXPECT_EQ(user().eventData->Material, 0);
  EXPECT_TRUE(user().eventData->ManagerCardData.empty());
}

TEST_F(LumberPassTest, OddStartsAreTheBeginningOfASeason) {
  passRecord().LumberStarProperty = 70;
  passRecord().LumberPassRankPreperty = 0;
  passRecord().LumberPassInfoDic.clear();
  passRecord().StartAccessTime = {};  // played before there was a pass
  // Init has to raise rank 0 to 1 and fill the empty tiers again, without touching the stars or
  // counting a season as ended.
  system().Init();
  EXPECT_EQ(system().claimable(false), Tiers{1});
  EXPECT_EQ(stars(), 70);
  EXPECT_EQ(user().GetRecordCount(Config::RecordCountKeys::LumberPassResetCount), 0);

  passRecord().StartAccessTime = noon.plusSeconds(1000 * day);  // the clock was wrong
  // A start in the future counts as now, which leaves the full 30 days.
  playAt(noon);
  EXPECT_EQ(system().PassResetRemindTime, 30 * day);

  // Defines are in thousandths, so 999 is less than one whole day and counts as no length.
  define("lumberpass_timeframe", 999);
  playAt(noon.plusSeconds(1000 * day));
  EXPECT_EQ(user().GetRecordCount(Config::RecordCountKeys::LumberPassResetCount), 0)
      << "without a length it never ends";
}

TEST_F(LumberPassTest, AWrongClockCostsNeitherStarsNorThePremiumPass) {
  passRecord().IsPremiumProperty = true;
  passRecord().LumberPassRankPreperty = 6;
  playAt(GameTime::of(2020, 1, 1));
  // The trip to 2020 must not move the start of the season: one day of 30 is used, 29 are left.
  playAt(noon.plusSeconds(day));
  EXPECT_EQ(rank(), 6);
  EXPECT_EQ(system().PassResetRemindTime, 29 * day);

  // Day 40 is past the paid season, so premium goes. Back on day 2 it has to return, and on day 33
  // it is gone for good.
  playAt(noon.plusSeconds(40 * day));
  EXPECT_FALSE(passRecord().IsPremiumProperty);
  playAt(noon.plusSeconds(2 * day));
  EXPECT_TRUE(passRecord().IsPremiumProperty);
  playAt(noon.plusSeconds(33 * day));
  EXPECT_FALSE(passRecord().IsPremiumProperty) << "it was paid for one season";
}

TEST_F(LumberPassTest, StarsCostMoreEachTime) {
  // 20 and 30 leave 39, and the third purchase costs 40.
  user().Cash = 89;
  for (int price : {20, 30}) {
    EXPECT_EQ(system().starPrice(), price);
    EXPECT_TRUE(system().PurchaseStars());
  }
  EXPECT_EQ(rank(), 3);
  EXPECT_FALSE(system().PurchaseStars()) << "one gem too few";
  EXPECT_EQ(user().Cash, 39);
  EXPECT_EQ(rank(), 3);
  // Two steps of 9.5 on top of 20 make exactly 39. Rounding each step down would give 38 and leave
  // a gem.
  define("lumberpass_exp_purchase_gem_add", 9500);
  EXPECT_TRUE(system().PurchaseStars());
  EXPECT_EQ(user().Cash, 0);
}

TEST_F(LumberPassTest, ALongerTrackKeepsWhatWasClaimed) {
  passRecord().LumberPassRankPreperty = 34;
  system().claim(3, false);
  // Makes the record look like one from a track that ended at tier 35. Init must add 36 and open
  // 35 again, to be claimed only once that rank is reached.
  passRecord().LumberPassInfoDic.remove(36);
  passRecord().LumberPassInfoDic.find(35)->StateProperty = LumberPassData::LumberPassInfo::Get;  // as the last one is
  system().Init();
  EXPECT_FALSE(system().claim(3, false));
  EXPECT_FALSE(system().claim(35, false));
  passRecord().LumberPassRankPreperty = 35;
  EXPECT_TRUE(system().claim(35, false));
}

// What an hour of play a day brings, as played and counted in the first sawmills.
TEST_F(LumberPassTest, AnHourADayReachesTheLastRankInAboutThreeWeeks) {
  enum { fell = 2, plant, house = 8, trainManager = 15, watchAd = 20 };
  constexpr int orders = 20;
  int days = 0;
  // The limit of 30 days only keeps the loop from running on; getting that far fails the check
  // below.
  for (; rank() < system().lastRank() && days < 30; ++days) {
    // Noon of the next day is past nine, so the missions can be cleared again.
    playAt(noon.plusSeconds(days * day));
    for (auto& [mission, count] : {std::pair{fell, 120}, {plant, 450}, {house, 1}, {trainManager, 3}, {watchAd, 2}})
      system().CheckToLumberMission(mission, count);
    for (int i = 0; i < orders; ++i) system().CheckToLumberMissionToOrder();
    for (int box = 0; box < 2; ++box) system().CheckToLumberMissionToCrate(Config::ShopProductIdx::FreeBox);
    // Written as one sum, after the missions have added theirs; the assignment itself turns the
    // stars into ranks.
    passRecord().LumberStarProperty =
        stars() + orders * DefineExtention::whole("order_lumber_star") + DefineExtention::whole("workshop_lumber_star");
  }
  EXPECT_GE(days, 18);
  EXPECT_LE(days, 24);
}

TEST_F(LumberPassTest, RanksOfferThePackageOnce) {
  std::vector<int> offered;
  ShopSystem::OnOffer.set({&GameRoot::ShopSystem(), [&](int package, auto, auto) { offered.push_back(package); }});
  std::vector<int> ranks;
  for (int reached = 2; reached <= 36; ++reached) {
    // Emptied for each rank, so an offer is put down to the rank that raised it.
    offered.clear();
    passRecord().LumberPassRankPreperty = reached;
    if (reached >= 3) user().SetRecordValue(Config::RecordKeys::SpecialOfferPackage, 2);  // it was seen
    if (!offered.empty()) ranks.push_back(reached);
  }
  EXPECT_EQ(ranks, (Tiers{3, 6, 9, 12, 15, 18, 21, 24, 27, 30, 33, 36}));
}

}  // namespace
