// What is bought in the store, and the offers there.
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/ItemData.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "shop/StarterPack.hpp"

using Location = ShopSystem::InAppPurchaseLocation;

// The clock stands at noon and moves only through wait or another stopAt, so the seconds an offer
// has left can be checked exactly.
class StoreTest : public NewPlayer {
protected:
  GameTime now = GameTime::of(2024, 3, 5, 12);

  StoreTest() {
    TimeSystem::stopAt(now);
    GameRoot::ManagerCardSystem().Create();
    shop().Init();
  }
  ShopSystem& shop() { return GameRoot::ShopSystem(); }
  UserDataSystem& user() { return GameRoot::UserData(); }
  // The clock jumps in one go and the shop is updated once, so an offer has to take its remaining
  // time from the clock, not from the number of updates.
  void wait(int minutes) {
    TimeSystem::stopAt(now = now.plusMinutes(minutes));
    shop().UpdateOneSecond();
  }
};

TEST_F(StoreTest, PricesAreThoseOfTheTable) {
  EXPECT_EQ(ProductCatalogue::priceOf("gems_400"), "$4.99");
  EXPECT_EQ(ProductCatalogue::priceOf("nonsense"), "");
  EXPECT_EQ(ProductCatalogue::priceText(*ProductCatalogue::ofPackage(Config::PackageIdx::MainOfflineGem)),
            "300");  // gems
  for (auto& package : Tables::GetTable<Quenfel::PackageData>().DataList())
    EXPECT_TRUE(ProductCatalogue::ofPackage(package.idx)) << package.idx;
}

TEST_F(StoreTest, NoAdsStaysForGoodHoweverItCame) {
  // Clearing the flag and calling Init again acts like a restart: NoAds can come back only from
  // what the user's data hold.
  auto isKept = [&] {
    shop().NoAds = false;
    shop().Init();
    return shop().NoAds.get();
  };
  EXPECT_FALSE(isKept());
  bool wasOnInTime = false;
  // The callback copies the flag at the moment it is called, so NoAds has to be set before that.
  shop().InappPurchase("no_ads_34", 0, Location::popup, {&shop(), [&] { wasOnInTime = shop().NoAds; }});
  EXPECT_TRUE(wasOnInTime);
  EXPECT_EQ(user().GetRecordCount(Config::RecordCountKeys::BuyInAppCountTotal), 1);
  EXPECT_TRUE(isKept());
  // Without the purchase ids the flag can't come back from the purchase above, so here the reward
  // alone has to keep it.
  user().BuyInappIds.clear();
  user().SetReward(Config::RewardType::NoAds, 0, 1, false);
  EXPECT_TRUE(isKept());
}

TEST_F(StoreTest, AnOfferOfTheEventEndsWithIt) {
  constexpr int ofADay = Config::EventPackageIdx::PackageEventStarterPack;
  TimeSystem::stopAt(now = GameTime::of(2026, 3, 14, 8, 20));  // the event ends at nine
  auto& events = GameRoot::EventSystem();
  events.Init();
  eventRecord().SetEventIdx(events.CurOpenedEventIdx, events.CurOpenedEventTheme());
  eventRecord().isWeekInit = true;
  shop().OpenPackage(ofADay, false);
  // From 8:20 to nine there are 40 minutes, so the offer gets 2400 seconds, the rest of the event.
  EXPECT_EQ(shop().GetToTimerPackageData(ofADay)->RemainTimeProperty, 40 * 60);
}

TEST_F(StoreTest, TheStarterPackIsPaidInThreePartsEachOnce) {
  shop().OpenStarterPackPackage();
  shop().grantPackage(Config::PackageIdx::PackageStarterPack);
  int gems = user().Cash;
  EXPECT_GE(gems, 200);
  EXPECT_TRUE(user().ItemData.empty()) << "the legend box is opened at once";
  // After 25 hours the offer is gone, yet the later parts of the bought pack can still be taken
  // below.
  wait(25 * 60);
  EXPECT_FALSE(shop().IsActive(Config::PackageIdx::PackageStarterPack));
  int paid[] = {0, 0, 200, 300};
  for (int stage = 1; stage <= 3; ++stage) {
    currentStage().StageIdx = stage;
    for (int part = 2; part <= 3; ++part) {
      // A part pays at the stage of its own number. At stage 2, part 2 brings 200 and part 3 is
      // too early; at stage 3, part 3 brings 300 and part 2 is used up, although another pack was
      // granted in between. The second take must add nothing.
      int before = user().Cash;
      StarterPack::take(part);
      StarterPack::take(part);
      EXPECT_EQ(user().Cash - before, part == stage ? paid[part] : 0) << part << " at " << stage;
    }
    int before = user().Cash;
    shop().grantPackage(Config::PackageIdx::PackageStarterPack);
    EXPECT_GE(user().Cash - before, 200) << "another one, from a letter, pays its first part again";
  }
}

TEST_F(StoreTest, AnOfferEndsWithItsTimeOrItsPurchaseAndIsNeverThereTwice) {
  constexpr int truckBundle = Config::PackageIdx::MainTruckAutoPack;
  for (int i = 0; i < 2; ++i) shop().OpenBundlePackage(truckBundle);
  EXPECT_EQ(shop().ActivePackages, std::vector{truckBundle});
  // The bundle lasts 120 minutes: after 119 there are 60 seconds left, and the next minute removes
  // it from the active list and from the record.
  wait(119);
  EXPECT_EQ(shop().GetToTimerPackageData(truckBundle)->RemainTimeProperty, 60);
  wait(1);
  EXPECT_TRUE(shop().ActivePackages.empty());
  EXPECT_TRUE(shopRecord().activePackageDatas.empty());
  // Opened afresh it has all its time left, so only the purchase can end it.
  shop().OpenBundlePackage(truckBundle);
  shop().grantPackage(truckBundle);
  EXPECT_TRUE(shop().ActivePackages.empty());
  EXPECT_EQ(mode().managerCard(12)->CardCount(), 20);
}

TEST_F(StoreTest, ASeasonsOfferIsGoneWithItsTimeUntilItBeginsAnew) {
  static constexpr int special = Config::PackageIdx::PackageSpecialOffer;
  shop().renew(special);
  EXPECT_FALSE(shop().IsActive(special)) << "it never began";
  shop().OpenPackage(special, true);
  // The offer runs for exactly 24 hours, so it ends here, and renew starts it again with the full
  // 86400 seconds.
  wait(24 * 60);
  EXPECT_FALSE(shop().IsActive(special));
  shop().renew(special);
  EXPECT_EQ(shop().GetToTimerPackageData(special)->RemainTimeProperty, 24 * 3600);
  shop().grantPackage(special);
  shop().renew(special);
  EXPECT_FALSE(shop().IsActive(special)) << "it was bought";
}

TEST_F(StoreTest, ALetterShowsWhatItsPackageBrings) {
  for (auto& package : Tables::GetTable<Quenfel::PackageData>().DataList()) {
    int shown = 0, before = user().Cash;
    // The gifts are read before the package is granted, and gems are compared as a difference,
    // because Cash grows from one package to the next.
    for (auto& gift : ShopSystem::giftsIn(package.idx)) {
      EXPECT_GE(gift.rewardIdx, 0) << package.idx << " draws a manager";
      if (gift.rewardType == Config::RewardType::Currency && gift.rewardIdx == Config::CurrencyID::Cash)
        shown += gift.rewardValue.toInt();
    }
    shop().grantPackage(package.idx);
    EXPECT_EQ(user().Cash - before, shown) << "gems of " << package.idx;
  }
}

TEST_F(StoreTest, AnUnknownPackageGrantsNothing) {
  shop().grantPackage(7);
  EXPECT_TRUE(shopRecord().PurchasePackages.empty());
}
