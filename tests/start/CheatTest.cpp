/*
 * Drives the developers' commands through a game opened with cheats and checks what they change in
 * the saved data, the stages and the events. Short commands go straight to the game, while longer
 * courses with waiting and tapping run as a script, whose result of 0 means that it went through.
 * Each test starts a game of its own, so no cheat reaches the next one.
 */
#include "debug/CheatWindow.hpp"
#include "engine/driver/Script.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Input.hpp"
#include "events/EventSystem.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/PlayedGame.hpp"

#include <sstream>

#include <gtest/gtest.h>

static int play(PlayedGame& game, const char* commands) {
  std::istringstream lines(commands);
  return engine::Script(game.app).run(lines, "script");
}

TEST(Cheats, OnlyDevelopersHaveThem) {
  PlayedGame game;
  // The game is opened here without the second argument, and the command is then refused with an
  // error.
  EXPECT_THROW(game.run("cheat SetCash 5"), engine::CommandError);
}

// To the right and then down, without letting go.
TEST(Cheats, ASwipeShowsThePanel) {
  PlayedGame game({1080, 1920}, true);
  auto swipe = [&game](std::initializer_list<engine::Vec2> way) {
    // The finger goes down once and up once, with a short play after each move, so the game sees
    // one unbroken path.
    engine::Input::current().down(*way.begin());
    for (auto& point : way) {
      engine::Input::current().move(point);
      game.play(0.05);
    }
    engine::Input::current().up(*(way.end() - 1));
    game.play(0.05);
    return CheatWindow::current()->object.active();
  };
  EXPECT_FALSE(swipe({{100, 1500}, {800, 1500}, {800, 700}}));
  EXPECT_FALSE(swipe({{100, 1500}, {800, 1350}, {800, 300}}));
  // Only this path opens the panel: its first part drifts by 50 and its second goes down by 1150.
  // The two above go down by 800, or drift by 150 on their way to the right.
  EXPECT_TRUE(swipe({{100, 1500}, {800, 1450}, {700, 300}}));
}

TEST(Cheats, CommandsTakeWhatFitsAndNothingElse) {
  PlayedGame game({1080, 1920}, true);
  auto& user = GameRoot::UserData();
  game.run("cheat SetCash 3000000000");
  // The amount is held at the largest signed number of 32 bits instead of wrapping round.
  EXPECT_EQ(user.Cash, 2147483647);
  game.run("cheat SetCash -50");
  // Despite its name the command adds: 2147483647 - 50 = 2147483597.
  EXPECT_EQ(user.Cash, 2147483597);
  for (auto wrong : {"cheat SetCash", "cheat SetCash many", "cheat GetItem 3", "cheat GotoStage 1.5",
                     "cheat SetPiggy 1", "workers 2000000000 1", "speed 1e30", "speed -1", "speed nan"})
    EXPECT_THROW(game.run(wrong), engine::CommandError) << wrong;
  BigInteger before = user.CurMode->Money;
  game.run("cheat SetMoney");
  // Without a number the command adds 92 nines. Comparing the difference makes the test
  // independent of the money at the start.
  EXPECT_EQ((user.CurMode->Money.get() - before).text(), std::string(92, '9'));
}

TEST(Cheats, AnyStageBeginsWithNothingButFiveLogs) {
  PlayedGame game({1080, 1920}, true);
  // The script waits until storage 6 holds exactly five logs, so the stage has been built before
  // its data is read.
  EXPECT_EQ(play(game, "do cheat GotoStage 5\nuntil storages.6 == 5 20\n"), 0);
  EXPECT_EQ(currentStage().StageIdx, 5);
  EXPECT_EQ(GameRoot::UserData().CurMode->Money.get().text(), "0");
}

// The dates in the panel open an event at the next start, and the calendar's own hold again once they are removed.
TEST(Cheats, AnEventOpensBetweenItsDates) {
  PlayedGame game({1080, 1920}, true);
  const char* enterTheme =
      "tap BTN_Cheat\nwait 0.3\nwheel 540 1000 -20\nwait 1\ntap OnClick_EventSetting\nwait 0.5\n"
      "tap inputField_EventTheme\ntype 20002\ntap DetailStage\nwait 1\ntap YesBtn\nwait 10\n";
  EXPECT_EQ(play(game, enterTheme), 0);
  EXPECT_EQ(GameRoot::EventSystem().CurOpenedEventTheme(), 20002);
  game.run("clock 500000");
  game.play(2);
  // Once the clock has gone past the dates no event is open, which the index shows as -1.
  EXPECT_EQ(GameRoot::EventSystem().CurOpenedEventIdx, -1);
}

TEST(Cheats, TheEventBeginsAnew) {
  PlayedGame game({1080, 1920}, true);
  // The money is first raised to 5000000, so that the lower value after the reset shows that the
  // old progress is gone.
  const char* played =
      "do event 1\nuntil scene == Event 10\nwait 5\ndo give Money 5000000\nuntil event.milestoneMoney >= 5000000 1\n"
      "do cheat ResetEvent\nwait 20\nuntil scene == Event 10\nuntil event.milestoneMoney < 5000000 1\n";
  EXPECT_EQ(play(game, played), 0);
}

TEST(Cheats, AGuestGetsSnacksAndBeginsAnew) {
  PlayedGame game({1080, 1920}, true);
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenOneTimeEvent, 1);
  GameRoot::OneTimeEventSystem().Create();
  // A word instead of a number leaves 10 saved, the 5 is added to make 15, and the reset brings it
  // back to 0.
  const char* fed =
      "do cheat OneTimeAddCoin abc\nuntil onetime.saved == 10 0\ndo cheat OneTimeAddCoin 5\n"
      "until onetime.saved == 15 0\ndo cheat OneTimeReset\nuntil onetime.saved == 0 0\n";
  EXPECT_EQ(play(game, fed), 0);
}
