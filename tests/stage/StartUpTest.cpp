/*
 * Checks that a save whose list of worker skins is empty gets as many entries after a reload as a
 * new game has.
 */
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "stage/PlayedGame.hpp"

#include <gtest/gtest.h>

TEST(StartUp, ASaveWithoutWornSkinsGetsTheFirstOnes) {
  PlayedGame game;
  size_t facilities = GameRoot::UserData().WorkerSkinData.size();
  ASSERT_GT(facilities, 0u);
  GameRoot::UserData().WorkerSkinData.clear();
  game.run("reload");
  game.play(10);
  EXPECT_EQ(GameRoot::UserData().WorkerSkinData.size(), facilities);
}
