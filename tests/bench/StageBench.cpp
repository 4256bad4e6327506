// A full sawmill and a full village: what a frame costs without drawing, and what the picture costs on a small screen.
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/PlayedGame.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "village/VillageSystem.hpp"

#include <benchmark/benchmark.h>

namespace {

constexpr engine::Vec2 smallScreen{540, 960};
constexpr double untilAllWork = 600;

struct FullStage : PlayedGame {
  FullStage() : PlayedGame(smallScreen) {
    buildEverything();
    play(untilAllWork);
  }
};

void fullStageFrame(benchmark::State& state) {
  FullStage game;
  for (auto _ : state) game.app.frame();
}
BENCHMARK(fullStageFrame)->Unit(benchmark::kMillisecond);

struct FullHud : FullStage {
  FullHud() {
    run("hud all");
    play(1);
  }
};

// All areas are open, with their houses, decorations and statues.
struct FullVillage : PlayedGame {
  FullVillage() : PlayedGame(smallScreen) {
    run("village name Test");
    for (int area = 2; area <= 10; ++area) run("village area " + std::to_string(area));
    for (int house = 1; house <= 7; ++house) {
      run("village house " + std::to_string(house) + " 1");
      VillageSystem::BuildHouse(house);
    }
    for (int object = 1001; object <= 1014; ++object) VillageSystem::AddObject(object);
    run("village enter");
    play(10);
  }
};

template <class Game>
void drawing(benchmark::State& state) {
  Game game;
  engine::Display display({.title = "", .size = smallScreen, .headless = true});
  engine::Screen::current().draw(*display.painter());  // loads the pictures
  for (auto _ : state) {
    engine::Screen::current().draw(*display.painter());
    display.painter()->showAgain();
    display.painter()->show();
  }
}
BENCHMARK(drawing<FullStage>)->Name("fullStageDrawing")->Unit(benchmark::kMillisecond);
BENCHMARK(drawing<FullHud>)->Name("fullHudDrawing")->Unit(benchmark::kMillisecond);
BENCHMARK(drawing<FullVillage>)->Name("fullVillageDrawing")->Unit(benchmark::kMillisecond);

// With the panel of a machine open, one picture as the player gets it: only what has changed is drawn.
void fullStageWithPanel(benchmark::State& state) {
  FullStage game;
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlot>({&ui, [](PopupBottomSlot& panel) { panel.Set(201); }});
  game.play(2);
  engine::Display display({.title = "", .size = smallScreen, .headless = true});
  for (auto _ : state) {
    game.app.frame();
    engine::Screen::current().draw(*display.painter());
    display.painter()->show();
  }
}
BENCHMARK(fullStageWithPanel)->Unit(benchmark::kMillisecond);

}  // namespace
