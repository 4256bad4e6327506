// Without a graphics card only what has changed is drawn anew: on every page the window shows the same as if all of it
// were, also while the player scrolls, looks around, changes the window's size or covers it.
#include "engine/MemoryWindow.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "stage/PlayedGame.hpp"

#include <gtest/gtest.h>

namespace {

// Each frame reaches a window, and every few of them are compared with a whole one.
struct WatchedGame : PlayedGame {
  MemoryWindow window;
  int frames = 0, difference = 0;

  explicit WatchedGame(engine::Vec2 size) : PlayedGame(size), window(size) {
    run("offers off");
    auto& world = engine::World::current();
    world.on(engine::World::Phase::Input, [this](float) {
      for (auto& event : window.display.poll()) engine::Screen::current().handle(event);
      engine::Screen::current().painter = &window.painter;
    });
    world.on(engine::World::Phase::Draw, [this](float) {
      window.painter.show();
      if (++frames % 7 == 0) difference = std::max(difference, window.difference());
    });
  }

  void drag(engine::Vec2 by) {
    auto& input = engine::Input::current();
    engine::Vec2 at = engine::Screen::current().pixels() / 2;
    input.down(at);
    for (int i = 0; i < 15; ++i) input.move(at = at + by / 15), play(1. / 60);
    input.up(at);
  }
  void expectNoDifference(const std::string& after) { EXPECT_LE(std::exchange(difference, 0), 8) << after; }
};

// One screen of `every` so many.
void lookAtScreens(engine::Vec2 size, size_t every) {
  WatchedGame game(size);
  auto& ui = GameRoot::UISystem();
  auto names = PlayedGame::screens();
  for (size_t i = 0; i < names.size(); i += every) {
    if (!ui.openNamed(names[i])) continue;
    game.play(0.5);
    game.drag({0, 300});
    game.play(0.2);
    ui.closeNamed(names[i]);
    game.play(0.2);
    ui.ClosePopupAll();
    game.expectNoDifference(names[i]);
  }
}

TEST(WatchedPages, LookLikeWholeOnes) { lookAtScreens({540, 960}, 5); }
TEST(WatchedPages, LookLikeWholeOnesLong) { lookAtScreens({1080, 1920}, 1); }

void lookAround(WatchedGame& game, const std::string& place) {
  game.play(1);
  game.expectNoDifference(place);
  game.drag({-100, 150});
  game.play(0.5);
  game.expectNoDifference(place + " after a drag");
  engine::Input::current().turnWheel(3);
  game.play(0.5);
  game.expectNoDifference(place + " from near");
  game.window.cover();
  game.play(0.3);
  game.expectNoDifference(place + " after it was covered");
  for (engine::Vec2 size : {engine::Vec2{700, 500}, {540, 960}}) {
    game.window.resize(size);
    game.play(0.5);
    game.expectNoDifference(place + " in another size");
  }
}

TEST(WatchedPages, SoDoTheStages) {
  WatchedGame game({540, 960});
  game.buildEverything();
  lookAround(game, "sawmill");
  game.run("village name Test");
  game.run("village enter");
  game.play(6);
  ASSERT_EQ(GameRoot::CurGameType, GameType::Village);
  lookAround(game, "village");
}

}  // namespace
