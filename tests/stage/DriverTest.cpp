#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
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

TEST(Driver, WhoeverWakesHimIsOfferedHelpFromTheSecondStageOn) {
  constexpr auto offered = Config::RecordKeys::MainTruckAutoOpenCount;
  PlayedGame game;
  for (auto [stage, times] : {std::pair{"stage 1", -1}, {"stage 2", 1}}) {
    game.run(stage);
    game.play(10);
    game.run("manager 12 1");
    InGameLumberStage::current()->OnClickPutOnTruck();
    EXPECT_EQ(GameRoot::UserData().GetRecordValue(offered), times) << stage;
  }
}
