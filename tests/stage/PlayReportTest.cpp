// What the game reports about how it is played.
#include "stage/PlayedGame.hpp"

#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

// Later lines replace earlier ones; without a heart beat, or without the file, the result is
// empty.
static std::string lastHeartBeat(const PlayedGame& game) {
  std::ifstream events(game.folder / "data/events.txt");
  std::string last;
  for (std::string line; std::getline(events, line);)
    if (line.starts_with(R"({"kit":"analytics","event":"heart_beat")")) last = line;
  return last;
}

TEST(PlayReport, LeavingAfterTenSecondsOfPlayTellsHowLongItWas) {
  PlayedGame game;
  // Ends the stretch of time that starting the game took. The 9 seconds are too few to report and
  // aren't carried over: 12.5 gives 12, not 21.
  game.app.away(1);
  game.play(9);
  game.app.away(1);
  EXPECT_EQ(lastHeartBeat(game), "");
  game.play(12.5);
  game.app.away(1);
  EXPECT_THAT(lastHeartBeat(game), testing::HasSubstr(R"("count":"1","time":12,"event":0)"));
}
