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
