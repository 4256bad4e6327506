/*
 * Checks the three lines of orders: the offers of buyers, the subscription and the order of the
 * workshop. One order at a time is under way as CurWorkOrder, and the others wait for it. A test
 * stores wood, calls Init, then plays the vehicles: take() removes pieces, CollectNeedValue
 * reports them as delivered, ReceiveRewardOrder pays a buyer's order, and pass() lets the lines
 * look at the stock again. Init also reads the stage's record, so calling it a second time stands
 * for a restart.
 */
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/StageData.hpp"
#include "orders/Buyers.hpp"
#include "save/MemoryStore.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/ShopSystem.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <gmock/gmock.h>

using testing::Each;

class OrderSystemTest : public Buyers {
protected:
  // Needs a free line: if another order is under way the offer only queues, and the result would
  // be that other order.
  OrderSystem::OrderInfo& accept(int offer = 0) {
    orders().SelectNormalOrder(offer, 1);
    return *orders().CurWorkOrder;
  }
  // Reports a full delivery without taking wood out of the rooms, so the stock is the same for the
  // next offers.
  void deliverAndCollect() {
    orders().CollectNeedValue(accept(2).NeedTreeCnt);
    orders().ReceiveRewardOrder();
  }
};

TEST_F(OrderSystemTest, MakesThreeOffersWithOneGoodDealOnceWoodIsStored) {
  orders().Init();
  EXPECT_EQ(orders().NormalOrderState, State::None);
  // No time passes before the next check: storing the wood must call the buyers by itself.
  ASSERT_EQ(store(40, 5), 40);
  EXPECT_EQ(orders().NormalOrderState, State::SelectWait);
  int goodDeals = 0;
  for (auto& offer : orders().ReadyNormalOrder) {
    EXPECT_EQ(offer.NeedTreeGrade, 5);
    EXPECT_GE(offer.NeedTreeCnt, 1);
    EXPECT_LE(offer.NeedTreeCnt, 40);
    goodDeals += offer.GoodDeal;
  }
  EXPECT_EQ(goodDeals, 1);
}

TEST_F(OrderSystemTest, TheStockIsWorthWhatBuyersPayForIt) {
  store(40, 3);
  orders().Init();
  for (bool noAds : {false, true}) {
    GameRoot::ShopSystem().NoAds = noAds;
    // Offers are made after the switch, so that they and the estimate below rest on the same
    // setting.
    orders().CreateNormalOrder();
    double piece = orders().EstimatedValue().toDouble() / 40;
    // Compares the price per piece and allows a fifth more or less for luck. Offers that pay no
    // money have no such price and are left out.
    for (auto& offer : orders().ReadyNormalOrder)
      if (offer.RewardValue > 0) EXPECT_NEAR(offer.RewardValue.toDouble() / offer.NeedTreeCnt / piece, 1, 0.21);
  }
}

TEST_F(OrderSystemTest, AddsUpTheWoodOfEachGrade) {
  orders().TotalWoodsInfo = {{5, 2}, {4, 1}, {5, 3}};
  EXPECT_EQ(orders().GetTotalWoodDict(), (std::map<int, int>{{4, 1}, {5, 5}}));
}

TEST_F(OrderSystemTest, TheGoodDealIsTheSameAfterARestart) {
  store(40, 5);
  orders().Init();
  // The best offer moves from the last place to the first, so a mark left from the round before
  // would be noticed.
  for (int best : {2, 0}) {
    for (int i = 0; i < 3; ++i) orders().ReadyNormalOrder[size_t(i)].Create(5, 10, i == best ? 900 : 500, 1, 0, 0, 1);
    // The detour makes SelectWait a change of state again after the offers were replaced by hand.
    orders().NormalOrderState = State::None;
    orders().NormalOrderState = State::SelectWait;
    orders().Init();
    for (int i = 0; i < 3; ++i) EXPECT_EQ(orders().ReadyNormalOrder[size_t(i)].GoodDeal, i == best) << i;
  }
}

TEST_F(OrderSystemTest, PaysAnOfferOnceWhenItIsCollected) {
  store(40, 5);
  orders().Init();
  auto& order = accept();
  // Fixed rewards and no box, so that the payment can be checked to the coin.
  order.Box = false;
  order.RewardValue = 700;
  order.RewardBizPoint = 3;
  EXPECT_FALSE(orders().CollectNeedValue(order.NeedTreeCnt - 1));
  orders().ReceiveRewardOrder();  // too early
  // Five pieces for the one that is missing: the surplus is ignored, and true is returned just for
  // the delivery that completes the order.
  EXPECT_TRUE(orders().CollectNeedValue(5));
  EXPECT_FALSE(orders().CollectNeedValue(5));  // nobody waits for these
  EXPECT_EQ(mode().Money, BigInteger(0));

  orders().ReceiveRewardOrder();
  // The second call must find nothing left to pay.
  orders().ReceiveRewardOrder();
  EXPECT_EQ(mode().Money, BigInteger(700));
  EXPECT_EQ(mode().Material, 3);
}

TEST_F(OrderSystemTest, PaysNoMoreNailsThanTheWorkshopCanStore) {
  store(40, 5);
  orders().Init();
  auto& order = accept();
  order.Create(5, 10, 0, 0, 50, 0, 1);
  // Create has made a new offer of it, so it has to be marked as accepted again.
  order.Active = true;
  workshopRecord().NailProperty = 30;
  EXPECT_EQ(orders().materialRoom(Config::CurrencyID::Nail), 30);
  orders().CollectNeedValue(10);
  orders().ReceiveRewardOrder();
  // 30 nails were there and 30 more fit, so 20 of the promised 50 are dropped.
  EXPECT_EQ(workshopRecord().NailProperty, 60);
}

TEST_F(OrderSystemTest, BuyersComeAtOnceAfterTheFirstOrderAndLaterTakeTheirTime) {
  store(40, 5);
  orders().Init();
  pass(5);
  deliverAndCollect();
  // The first order ever is followed by new offers at once, the second one by the full waiting
  // time.
  EXPECT_EQ(orders().NormalOrderState, State::SelectWait);
  deliverAndCollect();
  EXPECT_EQ(orders().NormalOrderState, State::WaitTime);
  // One second less than the whole wait, to see that the buyers don't come early.
  pass(int(DefineExtention::FValue(Tables::GetTable<Define>(), "order_cooltime")) - 1);
  EXPECT_EQ(orders().OrderCoolTime, 1);
  pass(1);
  EXPECT_EQ(orders().NormalOrderState, State::SelectWait);
}

TEST_F(OrderSystemTest, TheManagerOfWaitingTimesBringsTheNextBuyersEarlier) {
  constexpr int level = 3;
  own(ManagerCardSystem::WaitTime_Midx, level);
  user().AddRecordCount(Config::RecordCountKeys::OrderClearCnt, 2);  // beginners don't wait
  store(40, 5);
  orders().Init();
  deliverAndCollect();
  int sooner = Tables::GetTable<SalesManagerStat>().GetData({false, level})->index16_value;
  ASSERT_GT(sooner, 0);
  // The table value for his level is taken off the wait in seconds.
  EXPECT_EQ(orders().OrderCoolTime, int(DefineExtention::value("order_cooltime")) - sooner);
}

TEST_F(OrderSystemTest, EachPartOfTheirManagersFactorBringsBizPoints) {
  auto& stat = const_cast<Quenfel::SalesManagerStatData&>(*Tables::GetTable<SalesManagerStat>().GetData({false, 1}));
  // The row belongs to a table that other tests read too, so the copy is put back at the end.
  const auto shipped = stat;
  // A factor of 2.5 in thousandths. With an odd usual value the product ends in a half, which must
  // be rounded up: 3 points become 7.5 and then 8.
  stat.index15_value = 2500;
  own(ManagerCardSystem::BizPoint_Midx, 1);
  store(1, 5);
  orders().Init();
  int usual = Tables::GetTable<Order>().GetData(1)->biz_value;
  ASSERT_EQ(usual % 2, 1);
  EXPECT_EQ(orders().ReadyNormalOrder[2].RewardBizPoint, (usual * 5 + 1) / 2);
  stat = shipped;
}

// A construction that lacks less than one beam.
TEST_F(OrderSystemTest, NobodyOrdersZeroPieces) {
  // 122 units are needed and 121 are there. The missing unit is less than the 4 a beam gives, and
  // rounding down would order nothing.
  Tables::Instance()->changeDefine("workshop_cant_count", 122000);
  workshopRecord().TreeCntProperty = 121;
  orders().Init();
  // Set back before the checks, because a failed ASSERT leaves the test and the tables outlive it.
  Tables::Instance()->changeDefine("workshop_cant_count", 120000);
  ASSERT_EQ(orders().WorkspaceOrderState, State::SelectWait);
  EXPECT_EQ(orders().ReadyWorkspaceOrder.NeedTreeCnt, 1);
}

// Also when the stock is the least of what a kind of order asks for.
TEST_F(OrderSystemTest, NobodyOrdersMoreThanIsStored) {
  orders().Init();
  // Adds piece by piece until the room is full and store() returns 0, so each stock from 1 upwards
  // gets new offers.
  for (int stock = 1; store(1, 5) == 1; ++stock) {
    orders().CreateNormalOrder();
    for (auto& offer : orders().ReadyNormalOrder) ASSERT_LE(offer.NeedTreeCnt, stock);
  }
}

// Offers keep their price. Luck alone never makes new ones pay twice as much.
TEST_F(OrderSystemTest, TellsWhenABetterMachineHasMadeWoodDearer) {
  store(40, 3);
  orders().Init();
  // Many rounds, because prices vary by chance and a rare pair of cheap and dear offers must not
  // raise the alarm.
  for (int i = 0; i < 200; ++i) {
    orders().CreateNormalOrder();
    ASSERT_FALSE(orders().WouldPayMore());
  }
  currentStage().FacilityDataDic.find(201)->Level = 100;
  EXPECT_TRUE(orders().WouldPayMore());
  // The new offers are made at the new price, so there is nothing better to wait for.
  orders().CreateNormalOrder();
  EXPECT_FALSE(orders().WouldPayMore());
}

TEST_F(OrderSystemTest, AStoppedOrderPaysNothingAndStaysStopped) {
  store(40, 5);
  orders().Init();
  auto& order = accept();
  std::vector<State> seen;
  engine::Subscriptions carrier;
  orders().NormalOrderState.onChange(carrier, [&](State state) { seen.push_back(state); });
  take(40, 5);  // otherwise new offers would replace it
  order.Cancel();
  EXPECT_EQ(seen, (std::vector{State::OrderCancel, State::None}));
  // The cancelled state must have reached the record, or this restart would take the order up
  // again.
  orders().Init();
  EXPECT_EQ(orders().CurWorkOrder, nullptr);
}

TEST_F(OrderSystemTest, GoesOnWithTheSameOrderAfterARestart) {
  auto disk = std::make_shared<MemoryStore::Disk>();
  user().useStore(std::make_unique<MemoryStore>(disk));
  store(40, 5);
  user().SubscribeOrder = true;
  own(14, 100);
  orders().Init();
  ASSERT_EQ(orders().CurWorkOrder, &orders().ReadySubscribeOrder);
  // The subscription is under way, so this accepted offer must be saved as waiting.
  orders().SelectNormalOrder(1, 4);  // waits behind it
  auto& order = *orders().CurWorkOrder;
  orders().CollectNeedValue(order.NeedTreeCnt - 2);
  BigInteger money = order.RewardValue;
  // Saved with two pieces missing. The deliveries after this line must be gone once Load has run.
  ASSERT_TRUE(user().SaveFile());

  orders().CollectNeedValue(2);  // all this is forgotten
  user().Load();
  OrderSystem::OrderInfo* carried = nullptr;
  engine::Subscriptions forklift;
  // Stands for a vehicle that listens to the state. When Working is announced, CurWorkOrder must
  // already be set, or it would find nothing to carry.
  orders().SubscribeOrderState.onChange(forklift, [&](State state) {
    if (state == State::Working) carried = orders().CurWorkOrder;
  });
  orders().Init();
  EXPECT_EQ(carried, &order);
  ASSERT_EQ(orders().CurWorkOrder, &orders().ReadySubscribeOrder);
  EXPECT_EQ(order.ReceiveCnt, order.NeedTreeCnt - 2);
  EXPECT_EQ(order.RewardValue, money);
  // The queued offer must still be queued, and start when the last two pieces complete the
  // subscription.
  EXPECT_EQ(orders().NormalOrderState, State::Wait);
  EXPECT_TRUE(orders().CollectNeedValue(2));
  EXPECT_EQ(orders().CurWorkOrder, &orders().ReadyNormalOrder[1]);
  EXPECT_EQ(orders().PrevOrder, &orders().ReadySubscribeOrder);
}

// The game goes on ticking while the other sawmill loads.
TEST_F(OrderSystemTest, EachSawmillKeepsItsOrders) {
  store(40, 5);
  orders().Init();
  auto& order = accept(2);
  int needed = order.NeedTreeCnt;
  // One piece is missing, so a single delivery booked to the wrong sawmill would complete the
  // order.
  orders().CollectNeedValue(needed - 1);
  enterEvent();
  orders().CollectNeedValue(1);
  // The ticks come before Init has read the event's record. They must not write the state of the
  // main sawmill into it.
  pass(3);
  EXPECT_EQ(currentStage().OrderData.OrderSystemState, int(State::None));
  orders().Init();
  EXPECT_EQ(orders().CurWorkOrder, nullptr);
  EXPECT_EQ(orders().WorkspaceOrderState, State::Off);  // the event has no workshop

  GameRoot::CurGameType = GameType::Main;
  user().ChangeDataMode(DataState::Main);
  orders().Init();
  ASSERT_EQ(orders().CurWorkOrder, &order);
  EXPECT_EQ(order.ReceiveCnt, needed - 1);
}

TEST_F(OrderSystemTest, ARecordWithTwoOrdersUnderWayQueuesOne) {
  store(40, 5);
  user().SubscribeOrder = true;
  own(14, 100);
  auto& record = currentStage().OrderData;
  // Two lines can't be under way together, yet a record may say so. The subscription goes on and
  // the workshop waits until it is done.
  record.AutoOrderState = record.WorkspaceOrderState = int(State::Working);
  record.AutoOrderInfo.treeCount = record.WorkspaceOrderInfo.treeCount = 5;
  record.AutoOrderInfo.deliveryTreeCount = record.WorkspaceOrderInfo.deliveryTreeCount = 0;
  orders().Init();
  EXPECT_EQ(orders().SubscribeOrderState, State::Working);
  EXPECT_EQ(orders().WorkspaceOrderState, State::Wait);
  orders().CollectNeedValue(5);
  EXPECT_EQ(orders().WorkspaceOrderState, State::Working);
}

TEST_F(OrderSystemTest, SubscriptionsRunWhileThePlayerWantsThem) {
  // Manager 14 is behind the subscriptions, and level 100 lets him run them alone. They still stay
  // off until the player wants them.
  own(14, 100);
  orders().Init();
  EXPECT_EQ(orders().SubscribeOrderState, State::Off);
  user().SubscribeOrder = true;
  orders().CheckAutoOrder();
  EXPECT_EQ(orders().SubscribeOrderState, State::WaitTime);  // nothing is stored yet
  store(40, 5);
  int pause = int(DefineExtention::value("order_subscribe_cooltime"));
  pass(pause);
  ASSERT_EQ(orders().SubscribeOrderState, State::Working);
  BigInteger reward = orders().CurWorkOrder->RewardValue;
  EXPECT_GT(reward, 0);
  // Far more than ordered: the order is completed once and its reward is paid once, without being
  // collected.
  orders().CollectNeedValue(1000);
  EXPECT_EQ(mode().Money, reward);  // at once
  pass(pause);
  user().SubscribeOrder = false;
  // The pause has brought the next subscription. Switching off must withdraw it without paying for
  // it.
  orders().CheckAutoOrder();
  EXPECT_EQ(orders().SubscribeOrderState, State::Off);
  EXPECT_EQ(orders().CurWorkOrder, nullptr);
  EXPECT_EQ(mode().Money, reward);
}

// The line tries again after each wait: without one it would do so for ever.
TEST_F(OrderSystemTest, AMissingCoolDownDoesNotHang) {
  user().SubscribeOrder = true;
  own(14, 100);
  // With no pause and no wood, an attempt that fails would follow the last one at once, within the
  // same call.
  Tables::Instance()->changeDefine("order_subscribe_cooltime", 0);
  orders().Init();
  Tables::Instance()->changeDefine("order_subscribe_cooltime", 600000);
  EXPECT_EQ(orders().SubscribeOrderState, State::WaitTime);
}

TEST_F(OrderSystemTest, AConstructionWithAllItsWoodAwaitsNoOrder) {
  store(40, 3);
  orders().Init();
  orders().StartWorkspaceOrder();
  ASSERT_EQ(orders().WorkspaceOrderState, State::Working);
  // Fills the construction from elsewhere while its order is still under way, so there is nothing
  // left to ask for afterwards.
  workshopRecord().TreeCntProperty = GameRoot::WorkSpaceSystem().constructionCost();
  orders().CollectNeedValue(orders().ReadyWorkspaceOrder.NeedTreeCnt);
  EXPECT_EQ(orders().WorkspaceOrderState, State::Off);
}

TEST_F(OrderSystemTest, TheWorkshopOrdersNoMoreThanFits) {
  struct Case {
    int constructions, stored, grade, pieces;
    State state;
  };
  // A piece gives 4 units. What a construction lacks is rounded up: 120 - 41 = 79 units need 20
  // pieces. What fits into the store of 400 is rounded down: 10 units leave room for 2 pieces.
  const Case cases[] = {
      {0, 0, 5, 30, State::SelectWait},   // the first construction takes 120 units of beams
      {0, 41, 5, 20, State::SelectWait},  //
      {2, 0, 5, 40, State::SelectWait},   // all that is stored
      {2, 390, 3, 2, State::SelectWait},  // room for 10 units, 4 to a beam
      {2, 398, 3, 0, State::WaitTime},    // not even one
      {2, 400, 5, 0, State::WaitTime},    //
      {1, 0, 5, 0, State::Off},           // the second one has to wait for the next stage
  };
  for (auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.constructions << " constructions, " << c.stored << " units");
    // The cases share one sawmill, so the orders and the wood of the case before have to go first.
    currentStage().ClearOrder();
    take(100, 3);
    take(100, 5);
    store(40, c.grade);
    workshopRecord().ConstructionCntProerty = c.constructions;
    workshopRecord().TreeCntProperty = c.stored;
    orders().Init();
    orders().CreateWorkspaceBuildOrder();
    EXPECT_EQ(orders().WorkspaceOrderState, c.state);
    // Without an offer the count of pieces means nothing and is not compared.
    if (c.pieces) EXPECT_EQ(orders().ReadyWorkspaceOrder.NeedTreeCnt, c.pieces);
  }
}

// The beams for the houses run out when all cutting machines are built.
TEST_F(OrderSystemTest, TheWorkshopTakesOtherWoodWhenItsOwnHasRunOut) {
  workshopRecord().ConstructionCntProerty = 2;
  store(5, 3);
  orders().Init();
  orders().CreateWorkspaceBuildOrder();
  orders().StartWorkspaceOrder();
  ASSERT_EQ(orders().CurWorkOrder, &orders().ReadyWorkspaceOrder);
  take(2, 3);
  // The two delivered beams at 4 units each. They must still be there after the order has changed
  // its wood.
  workshopRecord().TreeCntProperty = 8;
  orders().CollectNeedValue(2);
  // With these three built, no new beams will come. Until then a missing beam is merely waited
  // for.
  for (int cutter : {301, 302, 303}) build(cutter);
  take(3, 3);
  pass(2);
  EXPECT_EQ(orders().WorkspaceOrderState, State::Working) << "nothing else is there yet";
  store(20, 4);
  // One tick is enough to turn the same order to the other wood. It asks for all 20 pieces and
  // stays accepted.
  pass(1);
  ASSERT_EQ(orders().CurWorkOrder, &orders().ReadyWorkspaceOrder);
  EXPECT_EQ(orders().CurWorkOrder->NeedTreeGrade, 4);
  EXPECT_EQ(orders().CurWorkOrder->NeedTreeCnt, 20);
  EXPECT_EQ(orders().WorkspaceOrderState, State::Working);
  EXPECT_EQ(workshopRecord().TreeCntProperty, 8);
}

TEST_F(OrderSystemTest, TheWorkshopAsksForNoWoodThatHasRunOut) {
  workshopRecord().ConstructionCntProerty = 2;
  for (int cutter : {301, 302, 303}) build(cutter);
  store(10, 3);
  store(20, 4);
  orders().Init();
  orders().CreateWorkspaceBuildOrder();
  auto& order = orders().ReadyWorkspaceOrder;
  int told = 0;
  engine::Subscriptions page;
  // The state remains SelectWait throughout, so listeners must be told again when the offer behind
  // it changes, and not when it stays the same.
  orders().WorkspaceOrderState.onChange(page, [&told](State) { ++told; });
  struct {
    int taken, grade, pieces, told;
  } steps[] = {{0, 3, 10, 0}, {6, 3, 4, 1}, {4, 4, 20, 2}};  // less of it, then none
  for (auto& step : steps) {
    take(step.taken, 3);
    pass(2);
    EXPECT_EQ(orders().WorkspaceOrderState, State::SelectWait);
    EXPECT_EQ(order.NeedTreeGrade, step.grade);
    EXPECT_EQ(order.NeedTreeCnt, step.pieces);
    EXPECT_EQ(told, step.told) << "the page shows it";
  }
}

// It is made when the first piece is stored.
TEST_F(OrderSystemTest, TheWorkshopsOfferFollowsTheStock) {
  static const struct {
    // The offer stays until the stock has about doubled or has fallen below half of it. From 39
    // pieces, 70 leave it alone and 79 renew it. From 79 pieces, 40 leave it alone and 39 renew
    // it.
    int constructions, stored, pieces;
  } cases[] = {{2, 1, 1},   {2, 39, 39}, {2, 70, 39}, {2, 79, 79},
               {2, 40, 79}, {2, 39, 39}, {0, 90, 30}};  // a construction needs 30 beams
  for (auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.constructions << " constructions, " << c.stored << " beams");
    workshopRecord().ConstructionCntProerty = c.constructions;
    if (c.stored == 1) orders().Init();
    // A stock of 90 is too close to the last offer to renew it, so the new one is made by hand.
    if (c.constructions == 0) orders().CreateWorkspaceBuildOrder();
    // One of these two calls gets a count of zero or below and does nothing, so the pair sets the
    // stock in either direction.
    store(c.stored - orders().stored(3), 3);
    take(orders().stored(3) - c.stored, 3);
    pass(1);
    EXPECT_EQ(orders().WorkspaceOrderState, State::SelectWait);
    EXPECT_EQ(orders().ReadyWorkspaceOrder.NeedTreeCnt, c.pieces);
  }
}

// Its own constructions ask for beams, but mustn't keep the buyers waiting for some that never come.
TEST_F(OrderSystemTest, AConstructionIsBuiltFromOtherWoodWhenThereAreNoBeams) {
  store(5, 3);
  orders().Init();
  orders().StartWorkspaceOrder();
  // A construction asks for all 30 beams, though 5 are stored, because more can still come.
  ASSERT_EQ(orders().CurWorkOrder->NeedTreeCnt, 30);
  for (int cutter : {301, 302, 303}) build(cutter);
  pass(1);
  // Now that no more will come, the order shrinks to the 5 that are there.
  EXPECT_EQ(orders().CurWorkOrder->NeedTreeCnt, 5);
  take(5, 3);
  store(20, 4);
  pass(1);
  ASSERT_EQ(orders().WorkspaceOrderState, State::Working);
  EXPECT_EQ(orders().CurWorkOrder->NeedTreeGrade, 4);
  EXPECT_EQ(orders().CurWorkOrder->NeedTreeCnt, 20);
}

// What buyers want goes on the same way. A subscription ends with what is left of its wood, and nobody loses a piece.
TEST_F(OrderSystemTest, ASubscriptionWhoseWoodHasRunOutMakesWayForAnother) {
  user().SubscribeOrder = true;
  own(14, 100);
  store(10, 4);
  orders().Init();
  auto& order = orders().ReadySubscribeOrder;
  ASSERT_EQ(orders().CurWorkOrder, &order);
  ASSERT_EQ(order.NeedTreeCnt, 10);
  order.RewardValue = 1000;
  take(4, 4);
  // 4 pieces are delivered and 6 are still stored, so all 10 are accounted for when building 403
  // ends the supply of grade 4.
  orders().CollectNeedValue(4);
  build(403);
  take(3, 4);  // for somebody else
  pass(1);
  // 4 delivered and 3 still stored: the order shrinks to the 7 it can get.
  EXPECT_EQ(order.NeedTreeCnt, 7);
  take(3, 4);
  pass(1);
  store(20, 5);
  pass(1);
  // 4 of the 10 pieces were delivered, so 400 of the 1000 are paid. The new subscription starts
  // with nothing delivered.
  EXPECT_EQ(mode().Money, BigInteger(400));
  ASSERT_EQ(orders().CurWorkOrder, &order);
  EXPECT_EQ(order.NeedTreeGrade, 5);
  EXPECT_EQ(order.NeedTreeCnt, 20);
  EXPECT_EQ(order.ReceiveCnt, 0);
}

TEST_F(OrderSystemTest, OffersAskForNothingThatIsGoneForGood) {
  store(40, 4);
  orders().Init();
  build(403);
  // True while there are offers to choose from and all of them ask for grade 4 within the given
  // stock.
  auto isForPlanks = [&](int pieces) {
    return std::ranges::all_of(orders().ReadyNormalOrder, [&](auto& offer) {
      return orders().NormalOrderState == State::SelectWait && offer.NeedTreeGrade == 4 && offer.NeedTreeCnt <= pieces;
    });
  };
  pass(1);
  EXPECT_TRUE(isForPlanks(40));
  auto& accepted = accept();  // it keeps its wood, also while the next offers come
  accepted.NeedTreeCnt = 35;
  // 40 are stored and 35 are kept for the accepted order, so other buyers may be offered 5.
  EXPECT_EQ(orders().woodForBuyers().front().Cnt, 5);

  accepted.Cancel();
  take(10, 4);
  // Long enough for a wait after the cancelled order to end and new offers to come.
  pass(200);
  ASSERT_TRUE(isForPlanks(30));
  take(30, 4);
  store(20, 5);
  pass(1);
  ASSERT_EQ(orders().NormalOrderState, State::SelectWait);
  // No plank is left and none will come, so the old offers must be replaced although nobody chose
  // one.
  for (auto& offer : orders().ReadyNormalOrder) EXPECT_EQ(offer.NeedTreeGrade, 5);
}

// The money is paid by the piece, all else as promised.
TEST_F(OrderSystemTest, AnAcceptedOrderEndsWithTheWoodThereIs) {
  // The order is for 10 pieces and 1000 money. With 4 delivered and 3 stored it ends at 7 pieces
  // and 700. With none delivered it may change to the other wood, up to 10 pieces. When nothing
  // else is stored it waits unchanged.
  static const struct {
    const char* when;
    int delivered, left, others;  // pieces
    State state;
    int grade, pieces, money;
  } cases[] = {
      {"some are still stored", 4, 3, 20, State::Working, 4, 7, 700},
      {"all are delivered", 4, 0, 20, State::WorkingComplete, 4, 4, 400},
      {"none was delivered", 0, 0, 20, State::Working, 5, 10, 1000},
      {"none was delivered, and there is little else", 0, 0, 2, State::Working, 5, 2, 200},
      {"there is nothing else either", 0, 0, 0, State::Working, 4, 10, 1000},
  };
  // Built before the loop, so the grade 4 wood stored for a case is the last there will be.
  build(403);
  for (auto& c : cases) {
    SCOPED_TRACE(c.when);
    currentStage().ClearOrder();
    take(100, 5);
    store(10, 4);
    orders().Init();
    auto& order = accept();
    order.Create(4, 10, 1000, 3, 0, 0, 1);
    order.Active = true;
    // The delivered pieces are among those taken here. What is stored afterwards is exactly the
    // number in the case.
    take(10 - c.left, 4);
    orders().CollectNeedValue(c.delivered);
    store(c.others, 5);
    pass(2);
    EXPECT_EQ(orders().NormalOrderState, c.state);
    EXPECT_EQ(order.NeedTreeGrade, c.grade);
    EXPECT_EQ(order.NeedTreeCnt, c.pieces);
    EXPECT_EQ(order.RewardValue, BigInteger(c.money));
    EXPECT_EQ(order.RewardBizPoint, 3);
    take(100, 4);
  }
}

// Wood that never comes again is kept for the orders that are accepted, until one is stopped.
TEST_F(OrderSystemTest, TheWoodOfAStoppedOrderIsOfferedAtOnce) {
  own(14, 100);
  build(403);
  store(1, 4);
  GameRoot::AdsAbilitySystem().OnOffSwitch(AdsAbilitySystem::SpeedSale, true);
  for (bool isSubscription : {false, true}) {
    SCOPED_TRACE(isSubscription);
    user().SubscribeOrder = isSubscription;
    orders().Init();
    // The subscription starts by itself once wanted; an offer has to be accepted.
    if (!isSubscription) accept();
    pass(2);
    // The only piece is kept for the order under way, so there is nothing to offer to others.
    ASSERT_TRUE(orders().woodForBuyers().empty());
    // No time passes before the check: the cancellation itself has to free the piece and bring the
    // offers.
    orders().CurWorkOrder->Cancel();
    EXPECT_EQ(orders().NormalOrderState, State::SelectWait);
  }
}

// Whoever has paid for the next buyers doesn't wait any more, whatever is stored at that moment.
TEST_F(OrderSystemTest, BuyersWhoWereCalledToAnEmptyRoomComeWithTheNextPiece) {
  user().AddRecordCount(Config::RecordCountKeys::OrderClearCnt, 2);  // beginners don't wait
  store(40, 5);
  orders().Init();
  deliverAndCollect();
  ASSERT_EQ(orders().NormalOrderState, State::WaitTime);
  take(40, 5);
  // The call ends the wait although there is nothing to offer. The state must be None, since
  // WaitTime would make them wait again.
  orders().CreateNormalOrder();
  EXPECT_EQ(orders().NormalOrderState, State::None);
  store(1, 5);
  EXPECT_EQ(orders().NormalOrderState, State::SelectWait);
}

// Planks are sawn until the sanders are built after three hours; then the last planks have to go. The player takes
// whatever comes and never has to stop anything.
TEST_F(OrderSystemTest, TenHoursOnAllLinesGoOnWithoutAHang) {
  user().SubscribeOrder = true;
  own(14, 100);
  workshopRecord().ConstructionCntProerty = 2;
  orders().Init();

  int made = 0, carried = 0, counted = 0, lastDone = 0;
  int completed[3] = {};
  for (int second = 0; second < 36000; ++second) {
    if (second == 3 * 3600)
      for (int sander : {401, 402, 403}) build(sander);
    // Even seconds taken modulo 3 reach all three rooms in turn. A full room takes nothing, and
    // only what went in counts as made.
    if (second % 2 == 0) made += store(1, second < 3 * 3600 ? 4 : 5, 28 + second % 3);
    if (second % 50 == 0)
      workshopRecord().TreeCntProperty = std::max(0, workshopRecord().TreeCntProperty - 20);  // a house grows
    pass(1);
    if (orders().NormalOrderState == State::SelectWait) orders().SelectNormalOrder(second % 3, 0);
    // Collects late on purpose, so a completed order sometimes stays on the line for a while.
    if (orders().NormalOrderState == State::WorkingComplete && second % 20 == 0) orders().ReceiveRewardOrder();
    if (orders().WorkspaceOrderState == State::SelectWait) orders().StartWorkspaceOrder();

    auto* order = orders().CurWorkOrder;
    // A vehicle comes every fifth second. In between, the lines may change or replace the order.
    if (!order || second % 5 != 0) continue;
    ASSERT_GE(order->NeedTreeCnt, 1);
    bool isWorkshop = order->Type == OrderSystem::OrderType::Workspace;
    // Read before the delivery, because completing an order can put a new one with another count
    // into the same object.
    int needed = order->NeedTreeCnt;
    // Carries one piece at a time for the workshop and up to 8 otherwise, but no more than the
    // order still lacks.
    int load = take(std::min(isWorkshop ? 1 : 8, needed - order->ReceiveCnt), order->NeedTreeGrade);
    if (load == 0) continue;
    carried += load;
    if (isWorkshop) workshopRecord().TreeCntProperty = workshopRecord().TreeCntProperty + load;
    if (!orders().CollectNeedValue(load)) continue;
    EXPECT_EQ(orders().PrevOrder, order);
    counted += needed;
    ++completed[int(order->Type)];
    lastDone = second;
  }
  EXPECT_THAT(completed, Each(testing::Gt(30)));
  // The last order was completed near the end of the 36000 seconds, so no line has blocked the
  // others on the way.
  EXPECT_GT(lastDone, 35000);
  // The order still open has pieces that no completed order accounts for.
  if (orders().CurWorkOrder) counted += orders().CurWorkOrder->ReceiveCnt;
  // What was carried equals the sizes of the completed orders plus this rest, so changing an order
  // has neither lost nor invented a delivered piece.
  EXPECT_EQ(carried, counted);
  EXPECT_EQ(user().GetRecordCount(Config::RecordCountKeys::OrderClearCnt), completed[0] + completed[1] + completed[2]);
  // The same for the stock: what was made is either carried away or still in the rooms, which are
  // emptied here to count it.
  EXPECT_EQ(made, carried + take(10000, 4) + take(10000, 5));
}
