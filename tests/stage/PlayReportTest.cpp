// What the game reports about how it is played.
#include "engine/Log.hpp"
#include "stage/PlayedGame.hpp"

#include <gtest/gtest.h>

static std::string lastHeartBeat() {
  std::string last;
  for (auto& line : engine::log::recent())
    if (line.text.starts_with("heart_beat")) last = line.text;
  return last;
}

TEST(PlayReport, LeavingAfterTenSecondsOfPlayTellsHowLongItWas) {
  PlayedGame game;
  game.app.away(1);
  engine::log::reset();
  game.play(9);
  game.app.away(1);
  EXPECT_EQ(lastHeartBeat(), "");
  game.play(12.5);
  game.app.away(1);
  EXPECT_TRUE(lastHeartBeat().ends_with("time=12 event=0")) << lastHeartBeat();
}
