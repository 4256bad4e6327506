// A screen with the game's tables, pictures and systems behind it, but no stage: for tests of pages and widgets.
#pragma once
#include "engine/Prefab.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/Language.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <gtest/gtest.h>

struct GameScreen : testing::Test {
  engine::World world;
  engine::Screen screen{world, {1080, 1920}};
  GameRoot root;
  UISystem& ui = GameRoot::UISystem();

  GameScreen() {
    if (!Tables::IsCreate()) Tables::Create();
    if (!Config::IsCreate()) Config::Create();
    if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
    Config::Instance()->ReLoad(false, nullptr);  // the pictures of all pages
    world.frame(0);
    GameRoot::TutorialSystem().ClearAll();
    ui.UIRootT = &screen.ui();
    ui.HUDUIRootT = &screen.hud();
    ui.WorldCanvas = &screen.worldUI();
    changeLanguage(Config::Language::en);  // a test before may have chosen another one
  }

  engine::Object& show(const engine::Prefab& prefab) {
    engine::Object& object = prefab.instantiate(screen.ui());
    object.setActive(true);
    world.frame(0);
    return object;
  }
  engine::Object& show(const char* file) { return show(engine::Prefab::fromText("test", file)); }
  void run(float seconds) {
    for (; seconds > 0; seconds -= 0.02f) world.frame(0.02f);
  }
};
