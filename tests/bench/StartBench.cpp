// From nothing to the first picture, and on to a sawmill that can be played. Each is measured once: a second start in
// the same program finds all files read.
#include "engine/App.hpp"
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/ui/Screen.hpp"
#include "start/GameLoop.hpp"

#include <benchmark/benchmark.h>

static void start(benchmark::State& state) {
  for (auto _ : state) {
    TemporaryFolder folder;
    engine::App app({.headless = true, .data = folder / "data", .seed = 1}, GameLoop::begin);
    app.frame();
    engine::Display display({.title = "", .size = {1080, 1920}, .headless = true});
    auto picture = [&] {
      engine::Screen::current().draw(*display.painter());
      display.painter()->show();
    };
    picture();
    if (!state.range(0)) continue;
    while (!app.isPlayable()) app.frame();
    picture();
  }
}
BENCHMARK(start)->ArgName("playable")->Arg(0)->Arg(1)->Iterations(1)->Unit(benchmark::kMillisecond);
