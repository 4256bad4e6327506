// The game's screens without the game around them: root, tables, texts and pictures of the user interface.
#pragma once
#include "engine/render/Sprites.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

#include <gtest/gtest.h>

struct UITest : testing::Test {
  engine::World world;
  engine::Screen screen{world, {1080, 1920}};
  GameRoot root;
  UISystem& ui = GameRoot::UISystem();

  UITest() {
    if (!Tables::IsCreate()) Tables::Create();
    if (!Config::IsCreate()) Config::Create();
    if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
    engine::Sprites::current().load({"Atlas_UI_Common", "Atlas_UI_HUD", "Atlas_UI_Dynamic", "Atlas_UI_Loading"});
    ui.UIRootT = &screen.ui();
    ui.HUDUIRootT = &screen.hud();
    ui.WorldCanvas = &screen.worldUI();
  }
  void run(float seconds) {
    for (; seconds > 0; seconds -= 0.02f) world.frame(0.02f);
  }
};
