/*
 * Checks in a running game that a manager's hiring or training acts at once on trucks that are
 * already there. Script commands change the managers; loads are compared before and after, and an
 * offer of help is read from its record.
 */
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/PlayedGame.hpp"

#include <gtest/gtest.h>

TEST(Driver, ATruckCarriesMoreAsSoonAsHeIsHired) {
  PlayedGame game;
  game.run("truck 1 on");
  auto& truck = *InGameLumberStage::current()->IngameTruckList[0];
  int alone = truck.GetMaxCarryCnt();
  game.run("manager 12 20");
  EXPECT_GT(truck.GetMaxCarryCnt(), alone);
}

TEST(Driver, DeliveryTrucksTakeMoreAsSoonAsTheirManagerIsTrained) {
  PlayedGame game;
  auto& order = GameRoot::OrderSystem().ReadyNormalOrder[0];
  order.Create(Config::TreeGrade::Sending, 1000, 0, 0, 0, 0, 1);
  GameRoot::OrderSystem().SelectNormalOrder(0, 1);
  // With a thousand pieces waiting, the truck's capacity limits a load, not the supply.
  for (int i = 0; i < 1000; ++i) InGameLumberStage::current()->AddDeliveryWood({1, Config::TreeGrade::Sending, 1});
  auto nextLoad = [&] {
    int before = order.ReceiveCnt;
    // Steps of one second end with the first delivery, so the difference is a single load.
    for (int seconds = 0; order.ReceiveCnt == before && seconds < 60; ++seconds) game.play(1);
    return order.ReceiveCnt - before;
  };
  int usual = nextLoad();
  game.run("manager 18 10");
  // Multiplying first keeps the half: 5 would become 7, not 5.
  EXPECT_EQ(nextLoad(), usual * 3 / 2);
}

TEST(Driver, WhoeverWakesHimIsOfferedHelpFromTheSecondStageOn) {
  constexpr auto offered = Config::RecordKeys::MainTruckAutoOpenCount;
  PlayedGame game;
  // Both stages run in the same game, so the record still reads -1 after the first.
  for (auto [stage, times] : {std::pair{"stage 1", -1}, {"stage 2", 1}}) {
    game.run(stage);
    game.play(10);
    game.run("manager 12 1");
    InGameLumberStage::current()->OnClickPutOnTruck();
    EXPECT_EQ(GameRoot::UserData().GetRecordValue(offered), times) << stage;
  }
}
