// The calendar's rules, the chores of each second, and what follows a purchase.
#include "badges/DailyRules.hpp"
#include "badges/GameNotificationSystem.hpp"
#include "badges/TimerSystem.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "game/NewStageRecords.hpp"
#include "game/StageData.hpp"
#include "pass/LumberPassData.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/SellerSystem.hpp"
#include "shop/ShopSystem.hpp"

#include <set>

namespace {

// Adds nothing to NewPlayer; it only gives these tests a suite name of their own.
struct PlayerRules : NewPlayer {};

TEST_F(PlayerRules, TheDayBeginsForEverythingAtOneHour) {
  for (int hour : {5, 9}) {  // the last one is the game's own
    // The define counts in thousandths of an hour: 5 is written as 5000.
    Tables::Instance()->changeDefine("daily_reward_reset_time", hour * 1000);
    auto at = [](int day, int hours, int minute) { return GameTime::of(2024, 2, day, hours, minute); };
    // A minute before the hour the next reset is still the same day's, at the hour itself it is
    // already the following day's, and late on the last day of a leap February it falls in March.
    for (auto& [now, next] : {std::pair{at(28, hour - 1, 59), at(28, hour, 0)},
                              {at(28, hour, 0), at(29, hour, 0)},
                              {at(29, 23, 30), GameTime::of(2024, 3, 1, hour)}}) {
      TimeSystem::stopAt(now);
      GameRoot::ShopSystem().ResetTimer();
      EXPECT_EQ(GameRoot::ShopSystem().ResetTime, next);
      EXPECT_EQ(ProjectUtility::GetNextResetTime(now), next);
    }
    // The clock still stands at the last case of the loop, so the seller has to arrive at the same
    // reset.
    GameRoot::SellerSystem().Init();
    EXPECT_EQ(GameRoot::SellerSystem().refreshTime, GameTime::of(2024, 3, 1, hour));
  }
}

TEST_F(PlayerRules, TheStallHasAnotherPackEachMorning) {
  auto& seller = GameRoot::SellerSystem();
  // Moves the clock and lets the seller tick once, since the change of pack is expected from
  // UpdateOneSeconds and not from Init.
  auto packAt = [&seller](GameTime now) {
    TimeSystem::stopAt(now);
    seller.UpdateOneSeconds();
    return seller.pack();
  };
  TimeSystem::stopAt(GameTime::of(2024, 3, 5, 18));
  seller.Init();
  std::set<int> packs;
  for (int day = 5; day < 10; ++day) {
    int pack = packAt(GameTime::of(2024, 3, day, 18));
    // insert reports false for a pack already in the set, so five days need five different packs.
    // The check after it looks one minute before the reset at 9 and must still find the same pack.
    EXPECT_TRUE(packs.insert(pack).second) << day;
    EXPECT_EQ(packAt(GameTime::of(2024, 3, day + 1, 8, 59)), pack) << day;
  }
  // The seller has last seen a later day. From 18:00 to 9:00 are 15 hours, so Init has to replace
  // the later refresh time instead of waiting for it.
  TimeSystem::stopAt(GameTime::of(2024, 3, 5, 18));
  seller.Init();
  EXPECT_EQ(seller.secondsLeft(), 15 * 3600) << "the clock was ahead";
}

TEST_F(PlayerRules, EachMorningRemindsOfTheGamesNotSharedYet) {
  TimeSystem::stopAt(GameTime::of(2024, 3, 5, 18));
  // One game is recorded as shared, so target 1 stays dark below while target 0 is lit. The next
  // reminder is tomorrow's, as 18:00 is past today's 9:00.
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::GameShareCount, 1, "ROOKWELL");
  GameRoot::TimerSystem().UpdateOneSeconds();
  EXPECT_EQ(GameRoot::UserData().NextReservationRedDotTime, GameTime::of(2024, 3, 6, 9));
  auto& badges = GameRoot::GameNotification();
  EXPECT_TRUE(badges.GetData(GameNotificationSystem::ReservationReward, 0).on);
  EXPECT_FALSE(badges.GetData(GameNotificationSystem::ReservationReward, 1).on);
}

TEST_F(PlayerRules, EachSecondCounts) {
  GameTime now = GameTime::of(2024, 3, 5, 18);
  TimeSystem::stopAt(now);
  auto& user = GameRoot::UserData();
  auto& timer = GameRoot::TimerSystem();
  timer.UpdateOneSeconds();
  // Play time grows with the calls and not with the clock, which stands still throughout: 1 here,
  // 2 after the second call.
  EXPECT_EQ(currentStage().StagePlayTime(), 1);
  EXPECT_EQ(timer.SkinAdRemindTimePropery, -1);
  EXPECT_EQ(user.NextInviteRedDotTime, GameTime::of(2024, 3, 6, 9));
  EXPECT_TRUE(GameRoot::GameNotification().GetData(GameNotificationSystem::InviteDaily).on);
  // Ten seconds of a wait of 600 have passed, so 590 are left. The timer takes this over only at
  // its next tick, which is why it is called again before its property is read.
  user.SkinAdTime = now.plusSeconds(-10);
  EXPECT_EQ(ProjectUtility::RemainCalculatetime(user.SkinAdTime, 600), 590);
  timer.UpdateOneSeconds();
  EXPECT_EQ(currentStage().StagePlayTime(), 2);
  EXPECT_EQ(timer.SkinAdRemindTimePropery, 590);
}

TEST_F(PlayerRules, AnEventGetsOnlyWhatItLacks) {
  enterEvent();
  ProjectUtility::ValidateEventData();
  auto& stage = currentStage();
  EXPECT_EQ(stage.FacilityDataDic.size(), 1u);
  EXPECT_TRUE(stage.VehicleData.contains("1004_1"));
  EXPECT_FALSE(stage.VehicleData.contains("1001_1"));
  size_t storages = stage.StorageData.size();
  // A second validation finds nothing left to add, so the number of storages must stay.
  ProjectUtility::ValidateEventData();
  EXPECT_EQ(stage.StorageData.size(), storages);
}

TEST_F(PlayerRules, PurchasesLeaveTheirTraces) {
  auto& user = GameRoot::UserData();
  ProjectUtility::SetToPackageProduct(Config::PackageIdx::PackagePremiumPass, 4);
  EXPECT_TRUE(passRecord().IsPremiumProperty);
  ProjectUtility::SetNoAds();
  // The repeated call must not grant the refund ability twice: its count is still 1 below.
  ProjectUtility::SetNoAds();
  EXPECT_TRUE(GameRoot::ShopSystem().NoAds);
  EXPECT_EQ(user.GetRecordCount(Config::RecordCountKeys::PurchaseNoAdsRefundAbility7), 1);
  // An id in this list without a count of its own is taken as one purchase, so 3 - 1 = 2 are left.
  // gem_2 is not in the list and keeps all 3.
  user.BuyInappIds.add("gem_1");
  EXPECT_EQ(ProjectUtility::GetShopCashPromotionCount("gem_1", 3), 2) << "bought before purchases were counted";
  EXPECT_EQ(ProjectUtility::GetShopCashPromotionCount("gem_2", 3), 3);
  // Each triple holds the category, the product and the item expected for them.
  for (auto [category, product, item] :
       std::vector<std::array<int, 3>>{{2, 11, 11}, {2, 8, 0}, {4, 4, 12}, {4, 7, 0}, {1, 1, 0}})
    EXPECT_EQ(ProjectUtility::ShopDataToItemData(category, product), item) << category << " " << product;
}

}  // namespace
