/*
 * Checks the rules of the village without any screen: areas, houses, managers, decorations and
 * statues, and the coins they cost or bring. Tests put coins, finished houses and managers
 * straight into the saved records, call VillageSystem and read the records back. The clock stands
 * still except in pass, so the expected seconds and coins are exact. Area timers react when
 * RunProgressTime or Init is called after the clock has moved.
 */
#include "engine/World.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"

namespace {

class Village : public NewPlayer {
protected:
  // now_ is declared further down but initialised before this body runs. The clock is stopped
  // first, so Init already sees the fixed noon and not the real time.
  Village() {
    TimeSystem::stopAt(now_);
    system().Init();
  }

  VillageSystem& system() { return GameRoot::VillageSystem(); }
  std::vector<int>& finishedHouses() { return workshopRecord().OrderCompleteList; }
  void earn(int coins) { villageRecord().VillageCoinProperty = villageRecord().VillageCoinProperty.get() + coins; }
  // Moves the clock and nothing else; a test that wants the area timers to notice calls
  // RunProgressTime itself.
  void pass(double seconds) {
    now_ = now_.plusSeconds(seconds);
    TimeSystem::stopAt(now_);
  }
  int state(int area) { return villageRecord().VillageAreaDict.find(area)->areaState; }
  // The workshop must have finished a house before the village can build it, hence the entry in
  // its list. The result refers to the saved data, so a test sees later changes through it.
  VillageHouseInfoData& buildHouse(int house = 1) {
    finishedHouses().push_back(house);
    VillageSystem::BuildHouse(house);
    return *VillageSystem::GetHouseData(house);
  }
  void hire(int manager, int level) { mode().ManagerCardData.add(manager, 0, level, true); }

private:
  engine::World world_;
  GameTime now_ = GameTime::of(2026, 1, 1, 12);
};

TEST_F(Village, AreasAreBoughtInTurnAndOpenWhenTheirTimeIsOver) {
  EXPECT_EQ(state(1), VillageSystem::Open);
  // Area 2 costs 500 coins: 499 are refused, and one more buys it and leaves none.
  earn(499);
  EXPECT_FALSE(system().OfferArea(2).buy());
  earn(1);
  EXPECT_FALSE(system().OfferArea(3).isThere()) << "the one before it is closed";
  EXPECT_TRUE(system().OfferArea(2).buy());
  EXPECT_FALSE(system().OfferArea(2).isThere());
  EXPECT_EQ(villageRecord().VillageCoinProperty.get(), 0);

  int seconds = system().progRemainTimeDict.find(2)->get();
  pass(seconds - 0.5);
  // Half a second is left and counts as 1: the rest is rounded up, so an area does not show 0
  // before it opens.
  system().RunProgressTime();
  EXPECT_EQ(state(2), VillageSystem::Progress);
  EXPECT_EQ(*system().progRemainTimeDict.find(2), 1);
  pass(0.5);
  system().Init();  // the game was closed meanwhile
  system().RunProgressTime();
  EXPECT_EQ(state(2), VillageSystem::Open);
  EXPECT_FALSE(system().IsProcessing);
  EXPECT_TRUE(system().OfferArea(3).isThere());
}

// Each second of work under the ad's double speed takes two off, also for players who leave before it is done.
TEST_F(Village, TimeThatAnAdHasSavedStaysSaved) {
  auto& ads = GameRoot::AdsAbilitySystem();
  system().StartProgressTime(3, 180);
  ads.ForceShow(AdsAbilitySystem::VillageSpeed);
  ads.OnOffSwitch(AdsAbilitySystem::VillageSpeed, true);
  for (int half = 0; half < 20; ++half) {
    pass(system().secondsToNextRun());
    system().RunProgressTime();
  }
  system().Init();
  // Twenty runs cover ten seconds, which take 20 off the 180. The clock alone would leave 170, so
  // Init must find the saved time as well.
  EXPECT_EQ(*system().progRemainTimeDict.find(3), 160);
}

TEST_F(Village, AHouseNeedsAFinishedOneAndPaysACycleAtATime) {
  EXPECT_FALSE(VillageSystem::CanBuildHouse(1));
  auto& house = buildHouse();
  EXPECT_EQ(house.amount, 1);
  pass(59);
  EXPECT_EQ(VillageSystem::CollectHouse(1), 0);
  earn(1000);
  // Each level costs 15 percent more than the one before, cut to whole coins: 100, 115, then
  // 132.25 becomes 132.
  for (int cost : {100, 115, 132}) {
    EXPECT_EQ(VillageSystem::OfferHouseLevel(1).price.amount, cost);
    EXPECT_TRUE(VillageSystem::OfferHouseLevel(1).buy());
  }
  int before = villageRecord().VillageCoinProperty.get().toInt();
  pass(1);
  EXPECT_EQ(VillageSystem::CollectHouse(1), 10) << "a level counts from the next cycle on";
  EXPECT_EQ(VillageSystem::CollectHouse(1), 0);
  EXPECT_EQ(villageRecord().VillageCoinProperty.get(), before + 10);
  // The reward is fixed when a cycle begins. The first one still paid the 10 of level 1; the one
  // now running holds the 22 of level 4.
  EXPECT_EQ(house.reward, 22);
  pass(3600);
  EXPECT_EQ(VillageSystem::CollectHouse(1), 22) << "the gauge holds one cycle";
}

TEST_F(Village, AGradeTakesASpareHouseBeforeTheNextLevel) {
  auto& house = buildHouse();
  // Level 10 is the last one of the first grade, so no further level is offered until the grade
  // rises.
  house.level = 10;
  earn(1000000);
  EXPECT_FALSE(VillageSystem::OfferHouseLevel(1).isThere());
  // The amount counts spare houses: 1 after building, 0 after the sale, so a second sale and the
  // grade both fail. AddHouse makes it 1 again, and the grade uses that one up.
  EXPECT_TRUE(VillageSystem::SellHouse(1));
  EXPECT_FALSE(VillageSystem::SellHouse(1));
  EXPECT_FALSE(VillageSystem::GradeUpHouse(1));
  villageRecord().AddHouse(1);
  EXPECT_TRUE(VillageSystem::GradeUpHouse(1));
  EXPECT_EQ(house.amount, 0);
  EXPECT_TRUE(VillageSystem::OfferHouseLevel(1).buy());
  EXPECT_FALSE(VillageSystem::GradeUpHouse(1));
}

TEST_F(Village, OnlyHousesWithAManagerEarnInThePlayersAbsence) {
  buildHouse();
  EXPECT_EQ(VillageSystem::GetAllHouseReward(true), 0);
  hire(10008, 1);
  EXPECT_TRUE(VillageSystem::IsAutoHouse(1));
  EXPECT_EQ(VillageSystem::GetAllHouseReward(true), 10);
  VillageSystem::GetHouseData(1)->level = 100;  // 406 a minute
  for (int decoration : {1001, 1006}) VillageSystem::AddObject(decoration);
  EXPECT_EQ(VillageSystem::GetHouseRewardValue(1, false), 406);
  // 406 * 1.075 is 436.45, cut to 436. The value of the single house above leaves the decorations
  // out.
  EXPECT_EQ(VillageSystem::GetAllHouseReward(true), 436) << "7.5 percent";
}

// Ten levels of the manager cut a minute to 42 seconds; the house earns as much more a cycle.
TEST_F(Village, AManagerShortensTheCycle) {
  buildHouse();
  hire(10008, 10);
  EXPECT_FLOAT_EQ(VillageSystem::houseCoinTime(1), 42);
  // 10 * 60 / 42 is 14.28, cut to 14. At 42 seconds a cycle that makes 14 * 60 / 42 = 20 a minute.
  EXPECT_EQ(VillageSystem::GetHouseReward(1), 14);
  EXPECT_EQ(VillageSystem::IncomeOfMinute(1, false), 20) << "what the panel promises";
  EXPECT_EQ(VillageSystem::GetAllHouseReward(false), 20) << "and a time travel brings";
  // With true, as for an absent player, the minute stays at the plain 10 of level 1, without the
  // manager's gain.
  EXPECT_EQ(VillageSystem::GetAllHouseReward(true), 10);
  hire(10001, 1);
  EXPECT_EQ(VillageSystem::GetHouseRewardValue(1, false), 12) << "a quarter more, cut off";
}

TEST_F(Village, AStatueIsBoughtOnce) {
  earn(5000);
  Offer first = VillageSystem::OfferStatue(2);
  EXPECT_TRUE(first.buy());
  EXPECT_FALSE(VillageSystem::OfferStatue(2).buy());
  // The statue cost 2000, so the 3000 left would have paid for another: the second purchase fails
  // because the statue is owned.
  EXPECT_EQ(villageRecord().VillageCoinProperty.get(), 3000);
  EXPECT_EQ(villageRecord().StatueList.size(), 1u);
}

}  // namespace
