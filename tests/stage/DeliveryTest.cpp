// Hours of orders on all three lines, carried by the real vehicles.
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "orders/OrderSystem.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "production/InGameTreeStorage.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/PlayedGame.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <map>

#include <gtest/gtest.h>

namespace {

using State = OrderSystem::OrderState;
using Type = OrderSystem::OrderType;

// Keeps the wood rooms full and counts every piece from there to the buyer.
class Buyers {
public:
  Buyers() {
    auto& orders = GameRoot::OrderSystem();
    for (auto& offer : orders.ReadyNormalOrder) watch(offer);
    watch(orders.ReadySubscribeOrder);
    watch(orders.ReadyWorkspaceOrder);
  }

  void bringWood() {
    for (auto* room : InGameLumberStage::current()->object.below<InGameTreeStorage>())
      for (int grade = room->StorageType - 25; room->StorageType >= 28 && room->IsPushable(1, grade);) {
        ASSERT_TRUE(room->PushTree(1, grade, 1));
        ++brought_;
      }
  }

  // Pieces that are neither there nor counted for an order.
  int missing() const {
    auto* hub = InGameLumberStage::current();
    int there = int(packedWood().size());
    for (int room : {28, 29, 30}) there += currentStage().StorageData.find(room)->GetTreeCount();
    there += hub->ForkliftDelivery->CurGetTreeCount() + hub->ForkliftWorkSpace->CurGetTreeCount();
    return brought_ - there - delivered_;
  }
  int completed(Type line) { return completed_[line]; }

private:
  void watch(OrderSystem::OrderInfo& order) {
    order.ReceiveCnt.onChange(subscriptions_, [this, &order, before = 0](int now) mutable {
      if (now > before) delivered_ += now - before;
      if (now > before && order.IsFinishWork()) ++completed_[order.Type];
      EXPECT_GE(order.NeedTreeCnt, 1);
      before = now;
    });
  }

  engine::Subscriptions subscriptions_;
  int brought_ = 0, delivered_ = 0;
  std::map<Type, int> completed_;
};

// The wood of the workshop becomes houses, one after the other.
void buildHouses() {
  auto& workshop = workshopRecord();
  auto& system = GameRoot::WorkSpaceSystem();
  workshop.NailProperty = workshop.PaintProperty = 60;
  system.Completed();
  system.SelectOrder(0);
  system.StartHouseBuild();
}

// What a diligent player does every few seconds.
void playByHand(PlayedGame& game) {
  auto& orders = GameRoot::OrderSystem();
  if (orders.NormalOrderState == State::SelectWait) game.run("order accept 0");
  if (orders.NormalOrderState == State::WorkingComplete) game.run("order collect");
  if (orders.WorkspaceOrderState == State::SelectWait) game.run("order accept workshop");
  auto* hub = InGameLumberStage::current();
  if (hub->ForkliftDelivery->IsSleep()) hub->ForkliftDelivery->OnClickForklift();
  if (hub->ForkliftWorkSpace->IsSleep()) hub->ForkliftWorkSpace->OnClickForklift();
}

// Every line completes an order each hour, and no piece is lost or counted twice. Where orders are stopped, wood that
// was packed for them may go with them.
void playOrders(int hours, bool isAutomated, bool stopsOrders = false) {
  PlayedGame game;
  for (auto command : {"build 201", "workshop open", "manager 14 10", "order subscribe on"}) game.run(command);
  if (isAutomated)
    for (auto command : {"manager 13 10", "auto packaging on", "manager 15 10", "auto workshop on"}) game.run(command);
  Buyers buyers;
  constexpr int step = 5, stopsEvery = 1100, lossEnds = 300;  // seconds
  int lost = 0, sinceStop = lossEnds;
  for (int hour = 0; hour < hours && !testing::Test::HasFailure(); ++hour) {
    std::map<Type, int> before;
    for (Type line : {Type::Normal, Type::Subscribe, Type::Workspace}) before[line] = buyers.completed(line);
    for (int second = 0; second < 3600; second += step, sinceStop += step) {
      buyers.bringWood();
      playByHand(game);
      buildHouses();
      auto* order = GameRoot::OrderSystem().CurWorkOrder;
      if (stopsOrders && order && sinceStop >= stopsEvery) {
        order->Cancel();
        sinceStop = 0;
      }
      game.play(step);
      if (stopsOrders && sinceStop < lossEnds && buyers.missing() > lost) lost = buyers.missing();
      ASSERT_EQ(buyers.missing(), lost) << "at " << game.app.clock();
    }
    for (auto& [line, count] : before)
      EXPECT_GT(buyers.completed(line), count) << "line " << int(line) << " hangs in hour " << hour;
    EXPECT_GT(workshopRecord().OrderCompleteList.size(), size_t(hour));
  }
}

TEST(Delivery, OrdersOfAllLinesArrive) { playOrders(1, false); }
TEST(Delivery, OrdersByHandLong) { playOrders(10, false); }
TEST(Delivery, AutomatedOrdersLong) { playOrders(10, true); }
TEST(Delivery, OrdersSomeOfThemStoppedLong) { playOrders(10, true, true); }

}  // namespace
