#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/PlayedGame.hpp"
#include "village/VillageData.hpp"

#include <gtest/gtest.h>

namespace {

// Else a crash would turn an hour of play into an hour of absence.
TEST(TimeAway, IsCountedFromTheLastMomentsOfPlay) {
  PlayedGame game;
  game.run("offers off");
  auto& user = GameRoot::UserData();
  struct Case {
    const char* place;
    const GameTime& left;
  };
  for (auto& [place, left] : {Case{"event 0", user.mainData->LastLoginTime},
                              {"village enter", villageRecord().LastLoginTime},
                              {"event 1", user.eventData->LastLoginTime}}) {
    game.run(place);
    game.play(900);
    EXPECT_LT(TimeSystem::GetCurTime().secondsSince(left), 60) << place;
  }
}

}  // namespace
