/*
 * Plays the missions of an event in the running game, with taps written as script lines, until no
 * group of missions is left. Ticket counts and the mission slots in the save tell whether each tap
 * had its effect.
 */
#include "engine/driver/Script.hpp"
#include "events/EventData.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/PlayedGame.hpp"

#include <sstream>

#include <gtest/gtest.h>

// Sets the progress to the target in the table, so the mission can be claimed without being
// played.
static void finish(int mission) {
  auto& progress = *GameRoot::UserData().CurMode->MissionDataDic.find(mission);
  progress.MissionValueProperty = Tables::GetTable<SeasonalMission>().GetData({20001, mission})->value;
}

// Each mission is claimed by a tap. After three of them a button pays tickets and brings the next three; behind the
// last ones nothing follows.
TEST(SeasonalHud, ThreeMissionsBringTicketsAndTheNextThree) {
  PlayedGame game;
  auto tap = [&game](const std::string& path) {
    std::istringstream line("tap " + path + "\nwait 1\n");
    ASSERT_EQ(engine::Script(game.app).run(line, "taps"), 0) << path;
    // Popups can lie on one another, so they are closed from the top, with a second of play after
    // each.
    while (auto* popup = GameRoot::UISystem().GetOpenPopupLastUI()) {  // what was in a box
      popup->Hide();
      game.play(1);
    }
  };
  game.run("offers off");
  game.run("event 1");
  game.play(5);
  auto& slots = GameRoot::UserData().CurMode->MissionOrderArray;
  int groups = 0;
  // The slots are a reference into the save and change with each new group; a zero in the first
  // one ends the loop.
  for (; slots[0] > 0; ++groups) {
    for (int mission : slots) finish(mission);
    game.play(1);
    for (int i = 0; i < 3; ++i) tap("MissionItems[" + std::to_string(i) + "]");
    EXPECT_EQ(eventRecord().MinigameTicket, 1 + groups);
    // No wait stands between the two taps, so the second one comes while the missions are
    // changing. It must neither open anything nor pay tickets again.
    std::istringstream twoTaps("tap miniGameBtn\ntap 540 1526\nwait 1\n");
    EXPECT_EQ(engine::Script(game.app).run(twoTaps, "two taps"), 0);
    EXPECT_FALSE(GameRoot::UISystem().GetOpenPopupLastUI())
        << "the second tap was not for the mission that is there now";
    EXPECT_EQ(eventRecord().MinigameTicket, 2 + groups);
  }
  // Three missions a group must add up to all that the save holds, so none was skipped.
  EXPECT_EQ(groups * 3, int(GameRoot::UserData().CurMode->MissionDataDic.size()));
  std::istringstream line("shown allClearObj");
  EXPECT_EQ(engine::Script(game.app).run(line, "end"), 0);
}
