/*
 * Builds the workshop, then accepts orders and builds houses in it, and checks stock, steps,
 * timers and pay. What must outlast the game is in the saved record; the system's countdowns are
 * found again by Init, so a second call of Init stands for a restart. A house goes through open,
 * accept, stock and StartHouseBuild, then pass until the state is Done, and Completed hands it
 * over. A fixed seed and a clock that moves only in pass make each run the same.
 */
#include "engine/World.hpp"
#include "framework/Define.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <set>

namespace {

using State = WorkSpaceSystem;

class Workshop : public NewPlayer {
protected:
  Workshop() {
    Random::seed(1);
    TimeSystem::stopAt(now_);
  }

  WorkSpaceSystem& system() { return GameRoot::WorkSpaceSystem(); }
  // UpdateOneSecond runs once, however many seconds go by. The system must therefore reckon from
  // the clock and not count its calls, which is also what a player's absence asks of it.
  void pass(int seconds) {
    now_ = now_.plusSeconds(seconds);
    TimeSystem::stopAt(now_);
    system().UpdateOneSecond();
  }
  // The count is set before Init, which then finds the workshop open and provides the offers that
  // accept changes.
  void open() {
    workshopRecord().ConstructionCntProerty = 2;
    system().Init();
  }
  // Sets the stock and does not add to it, so whatever an earlier step has left is gone.
  void stock(int wood, int nails, int paint) {
    workshopRecord().TreeCntProperty = wood;
    workshopRecord().NailProperty = nails;
    workshopRecord().PaintProperty = paint;
  }
  // House 1: three steps of 30, 60 and 90 seconds.
  void accept(bool isExpress = false) {
    for (auto& offer : workshopRecord().OrderList) {
      // The drawn offers may be for other houses and one may be express; both are overwritten so
      // that the times of house 1 hold.
      offer.orderIdx = 1;
      offer.isLimit = false;
    }
    workshopRecord().OrderList[0].isLimit = isExpress;
    system().SelectOrder(0);
  }

private:
  engine::World world_;
  GameTime now_ = GameTime::of(2026, 1, 1, 12);
};

TEST_F(Workshop, TakesItsWoodOnceAndOnlyWhenItMayBeBuilt) {
  system().Init();
  stock(400, 0, 0);
  system().BuildWorkSpace();
  EXPECT_EQ(workshopRecord().TreeCntProperty, 400) << "the second canter is missing";

  build(202);
  system().BuildWorkSpace();
  system().BuildWorkSpace();
  // The workshop took 120 of the 400 wood, and the second call took nothing because the build was
  // already running.
  EXPECT_EQ(workshopRecord().TreeCntProperty, 280);
  pass(system().buildTime());
  EXPECT_EQ(workshopRecord().CurBuildState, State::Done);
  system().Completed();
  EXPECT_EQ(workshopRecord().ConstructionCntProerty, 1);

  system().BuildWorkSpace();
  EXPECT_EQ(workshopRecord().CurBuildState, State::Idle) << "goes on at the next sawmill";
  // One sawmill pays for one of the two constructions. The next stage allows the second, and that
  // one opens the workshop with three offers.
  currentStage().StageIdx = 2;
  system().Init();
  system().BuildWorkSpace();
  pass(system().buildTime());
  system().Completed();
  EXPECT_TRUE(workshopRecord().IsOpenWorkSpace());
  EXPECT_EQ(workshopRecord().OrderList.size(), 3u);
}

TEST_F(Workshop, BuildsAsManyStepsAsTheStockPaysFor) {
  open();
  struct {
    // The seconds add up over the steps: 30, then 30 + 60 = 90, then 180. Two steps need 32 wood,
    // 22 nails and 20 paint together, so 31 wood stop at the first however much of the rest there
    // is. An empty stock still names step 1 as the next aim.
    int wood, nails, paint, step, seconds;
  } cases[] = {{0, 0, 0, 1, 30}, {31, 60, 60, 1, 30}, {32, 22, 20, 2, 90}, {400, 60, 60, 3, 180}};
  accept();
  for (auto& one : cases) {
    stock(one.wood, one.nails, one.paint);
    auto steps = system().GetTargetStepData();
    ASSERT_TRUE(steps);
    EXPECT_EQ(steps->step, one.step) << one.wood;
    EXPECT_EQ(steps->build_time, one.seconds) << one.wood;
  }
}

TEST_F(Workshop, BuildsOnWhileTheGameIsClosed) {
  open();
  accept();
  // Exactly the price of the first two steps. Both are paid at the start, which leaves nothing.
  stock(32, 22, 20);
  system().StartHouseBuild();
  EXPECT_EQ(workshopRecord().TreeCntProperty + workshopRecord().NailProperty + workshopRecord().PaintProperty, 0);
  stock(400, 60, 60);  // a delivery changes nothing of what is being built
  pass(40);
  EXPECT_EQ(system().CurBuildStepProp, 2);
  // Of the 40 seconds, 30 ended the first step and 10 went into the second, which has 60 - 10 = 50
  // left. The whole build has 90 - 40 = 50 left too.
  EXPECT_EQ(system().CurStepBuildRemindTime, 50);
  system().Init();  // as after a start
  EXPECT_EQ(system().BuildRemindTime, 50);
  pass(50);
  // Idle and not Done: what was paid for is built, but the third step is still to come.
  EXPECT_EQ(workshopRecord().CurBuildState, State::Idle);
  EXPECT_EQ(workshopRecord().OrderBuildStep, 2);

  system().StartHouseBuild();
  // The third step takes 90 seconds, and a time travel of 1 takes a minute off it.
  system().ApplyTimeTravel(1);
  EXPECT_EQ(system().BuildRemindTime, 30);
  pass(30);
  EXPECT_EQ(workshopRecord().CurBuildState, State::Done);
  system().Completed();
  // The second call must not hand over the same house again.
  system().Completed();
  EXPECT_EQ(workshopRecord().OrderCompleteList, std::vector{1});
  EXPECT_FALSE(workshopRecord().CurOrder());
}

// The manager makes the steps shorter, and gems buy no more than is left of one.
TEST_F(Workshop, GemsEndOneStep) {
  mode().ManagerCardData.add(ManagerCardSystem::Workspace_Speed_Midx, 0, 6, true);
  open();
  accept();
  stock(400, 60, 60);
  auto all = *system().GetTargetStepData();
  EXPECT_LT(all.build_time, 180);
  system().StartHouseBuild();
  // One start has paid for all three steps, so the state stays Run from one skip to the next and
  // becomes Done with the third.
  for (int step = 1; step <= 3; ++step) {
    EXPECT_EQ(workshopRecord().CurBuildState, State::Run);
    EXPECT_EQ(system().CurBuildStepProp, step);
    system().ApplyTimeSkip();
  }
  EXPECT_EQ(workshopRecord().CurBuildState, State::Done);
}

TEST_F(Workshop, AnAdShortensTheBuildOnceInAWhile) {
  build(202);
  system().Init();
  stock(400, 0, 0);
  system().NextSkipBuildTime();
  EXPECT_EQ(system().SkipRemindTime, 0) << "nothing is being built";
  system().BuildWorkSpace();
  pass(50);
  int wait = DefineExtention::whole("workshop_construction_time_skip_cooltime"), skip = system().secondsOfAdSkip();
  // Moving the start later by what the ad skips makes room for the skip. The rest is then
  // buildTime - 50 + skip, and the ad brings it back to buildTime - 50. Otherwise the ad could end
  // the build here.
  workshopRecord().StartBuildTime = workshopRecord().StartBuildTime.plusSeconds(skip);
  system().NextSkipBuildTime();
  EXPECT_EQ(system().BuildRemindTime, system().buildTime() - 50);
  EXPECT_EQ(system().SkipRemindTime, wait);
  pass(wait - 1);
  EXPECT_EQ(system().SkipRemindTime, 1);
  system().Init();  // as after a start
  EXPECT_EQ(system().SkipRemindTime, 1);

  system().NextSkipBuildTime();  // more than is left
  EXPECT_EQ(workshopRecord().CurBuildState, State::Done);
  system().Completed();
  EXPECT_EQ(system().SkipRemindTime, 0) << "the next build begins anew";
}

TEST_F(Workshop, MakesThreeOffersOfWhichOneMayBeExpress) {
  // With house 1 finished twice, customers are no longer held to the first house.
  workshopRecord().OrderCompleteList = {1, 1};
  open();
  int express = 0;
  for (int i = 0; i < 100; ++i) {
    // Set to 0 before each draw, so that a time above 0 afterwards comes from this draw.
    system().TimeLimitAcceptTime = 0;
    workshopRecord().ResetOrderList(false);
    auto& offers = workshopRecord().OrderList;
    EXPECT_EQ(system().TimeLimitAcceptTime > 0, offers[0].isLimit) << "its time is known at once";
    ASSERT_EQ(offers.size(), 3u);
    for (auto& offer : offers) {
      EXPECT_TRUE(std::ranges::count(workshopRecord().UnLockOrderList, offer.orderIdx));
      EXPECT_GT(offer.rewardGold, BigInteger(0));
    }
    EXPECT_FALSE(offers[1].isLimit || offers[2].isLimit);
    EXPECT_NE(offers[1].npcIdx, offers[2].npcIdx);
    express += offers[0].isLimit;
  }
  // The bounds are wide on purpose: a change in the order of random draws shifts the count, and
  // the test should still hold.
  EXPECT_GT(express, 20);
  EXPECT_LT(express, 80);
  workshopRecord().ResetOrderList(true);
  EXPECT_FALSE(workshopRecord().OrderList[0].isLimit);
}

// They open the way to the village. Once it is open, nobody's offers are touched.
TEST_F(Workshop, CustomersWantTheFirstHouseUntilTwoAreBuilt) {
  auto& record = workshopRecord();
  auto offers = [&record] {
    std::set<int> houses;
    for (auto& offer : record.OrderList) houses.insert(offer.orderIdx);
    return houses;
  };
  // House 3 marks these offers: a set that still asks for it has not been drawn anew.
  const std::vector<BuildOrderInfo> saved(3, {.orderIdx = 3});
  for (bool isOpen : {false, true}) {
    // Both lists hold three houses. What opens the way is house 1 built twice, which {1, 2, 1} has
    // and {1, 2, 2} has not.
    record.OrderCompleteList = isOpen ? std::vector{1, 2, 1} : std::vector{1, 2, 2};
    record.OrderList = saved;
    open();
    EXPECT_EQ(offers(), std::set{isOpen ? 3 : 1});
    std::set<int> seen;
    // Thirty draws of three offers, enough for each of the three houses to turn up.
    for (int i = 0; i < 30; ++i) {
      record.ResetOrderList(false);
      seen.merge(offers());
    }
    EXPECT_EQ(seen, isOpen ? std::set({1, 2, 3}) : std::set{1});
  }

  record.OrderCompleteList = {};
  record.OrderList = saved;
  system().SelectOrder(0);
  system().Init();
  EXPECT_EQ(record.CurOrder()->orderIdx, 3) << "what is accepted stays";
}

TEST_F(Workshop, ABlueprintNeedsTheHousesBeforeItAndItsExactPrice) {
  open();
  auto& blueprint = *Tables::GetTable<WorkshopOrder>().GetData(4);
  // Read from the table, so the test goes on working when the design changes the numbers.
  int houses = blueprint.lock_order_value, price = blueprint.lock_jelly_cost;
  auto& coins = GameRoot::UserData().BuildCoin;
  struct Case {
    int built, coins;
    bool isSold;
  };
  // The first case lacks a house, the second a coin. The last repeats the third and fails because
  // the blueprint is already bought, so the order of the cases matters.
  for (auto& [built, owned, isSold] : {Case{houses - 1, price, false}, Case{houses, price - 1, false},
                                       Case{houses, price, true}, Case{houses, price, false}}) {
    SCOPED_TRACE(testing::Message() << built << " houses, " << owned << " coins");
    workshopRecord().OrderCompleteList.assign(size_t(built), blueprint.lock_target_index);
    coins = owned;
    EXPECT_EQ(WorkSpaceSystem::OfferBlueprint(blueprint).buy(), isSold);
    EXPECT_EQ(coins, isSold ? 0 : owned);
  }
  EXPECT_TRUE(workshopRecord().IsUnlocked(blueprint));
}

TEST_F(Workshop, ExpressOffersGoAndExpressOrdersCountDown) {
  open();
  workshopRecord().OrderList[0].isLimit = true;
  // An express offer stands for 1800 seconds; one second before the end it is still there.
  pass(1799);
  EXPECT_EQ(system().TimeLimitAcceptTime, 1);
  pass(1);
  EXPECT_FALSE(std::ranges::count(workshopRecord().OrderList, true, &BuildOrderInfo::isLimit));

  accept(true);
  int window = Tables::GetTable<WorkshopOrder>().GetData(workshopRecord().CurOrder()->orderIdx)->clear_limit_value;
  EXPECT_EQ(system().TimeLimitBuildTime, window);
  system().EndTimeLimitOrder();
  system().RefreshOrderList();
  EXPECT_TRUE(workshopRecord().CurOrder()) << "there is time left, and nothing else to choose";
  // Running out does not remove the order. It stays with 0 seconds left until EndTimeLimitOrder is
  // called.
  pass(window + 1);
  EXPECT_EQ(system().TimeLimitBuildTime, 0);
  EXPECT_TRUE(workshopRecord().CurOrder()) << "the player sees what has happened";
  system().EndTimeLimitOrder();
  EXPECT_FALSE(workshopRecord().CurOrder());
}

// Whoever is building the last steps by then may end them.
TEST_F(Workshop, AnExpressCustomerWaitsForTheLastStepsOnly) {
  struct Case {
    int wood;
    bool isBuilding, isLate;
  };
  // With 60 of each the build reaches the last step, so the customer waits. With 32 wood it ends
  // at the second step, and in the third case nothing has been started in time: both are late.
  for (auto& [wood, isBuilding, isLate] : {Case{60, true, false}, {32, true, true}, {60, false, true}}) {
    SCOPED_TRACE(testing::Message() << wood << " " << isBuilding);
    open();
    accept(true);
    stock(wood, 60, 60);
    // Ten seconds are left, less than any of the builds takes, so the limit passes while the house
    // is being built.
    pass(system().TimeLimitBuildTime - 10);
    if (isBuilding) system().StartHouseBuild();
    EXPECT_FALSE(system().isLate());
    pass(10);
    system().Init();  // as after a start
    // A build started after the limit must not turn a late order into one in time.
    system().StartHouseBuild();
    EXPECT_EQ(system().isLate(), isLate);
    system().EndTimeLimitOrder();
    EXPECT_EQ(!workshopRecord().CurOrder(), isLate);
    pass(system().buildTime());
    EXPECT_EQ(workshopRecord().CurBuildState, isLate ? State::Idle : State::Done);
    // The order that was in time is still there, finished; it has to go before the next case
    // accepts its own.
    workshopRecord().CancelOrder();
  }
}

TEST_F(Workshop, AHousePaysByTheIncomeOfTheSawmillThatSeesItFinished) {
  open();
  accept();
  // A promise far above any income of this sawmill. The pay below a million shows that the
  // finished house is paid by the present income and not by this number.
  workshopRecord().CurOrder()->rewardGold = BigInteger(1000000000) * 1000;
  system().ForgetRewards();
  system().Init();
  auto money = system().drawRewards().front().rewardValue;
  EXPECT_GT(money, BigInteger(0));
  EXPECT_LT(money, BigInteger(1000000));
  EXPECT_EQ(system().drawRewards().front().rewardValue, money) << "drawn once";
}

TEST_F(Workshop, APromisedPayGrowsWithTheIncomeAndNeverShrinks) {
  open();
  auto& offer = workshopRecord().OrderList[1];
  auto look = [&offer] {
    workshopRecord().FixRewardGold(offer);
    return offer.rewardGold;
  };
  auto& machine = *currentStage().FacilityDataDic.find(101);
  for (bool isAccepted : {false, true}) {
    // On the second round the same rules must hold for an accepted order; offer still refers to
    // the entry in the list.
    if (isAccepted) system().SelectOrder(1);
    auto early = look();
    machine.Level = machine.Level + 50;
    auto late = look();
    EXPECT_GT(late, early * 2) << isAccepted;
    for (int i = 0; i < 20; ++i) ASSERT_EQ(look(), late) << "another look draws nothing";
    // The machine loses half of the levels it has gained, but the pay keeps its highest value.
    machine.Level = machine.Level - 25;
    EXPECT_EQ(look(), late) << isAccepted;
  }
}

TEST_F(Workshop, AnExpressHousePaysTwice) {
  open();
  accept(true);
  // A copy, so that the change to the current order below leaves the expected pay alone.
  auto order = *workshopRecord().CurOrder();
  auto pay = [&] {
    BigInteger money;
    // A house may bring other rewards too; just the money is summed.
    for (auto& reward : system().drawRewards())
      if (reward.rewardType == Config::RewardType::Currency && reward.rewardIdx == Config::CurrencyID::Money)
        money += reward.rewardValue;
    return money;
  };
  EXPECT_EQ(pay(), order.rewardGold * 2);
  // The doubling follows the order as it is now: without the mark the same order pays once.
  workshopRecord().CurOrder()->isLimit = false;
  EXPECT_EQ(pay(), order.rewardGold);
}

}  // namespace
