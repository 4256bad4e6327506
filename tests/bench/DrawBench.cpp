// What the scene adds to drawing 2,000 pictures of 48 pixels: the painter alone, and through the objects of a stage.
#include "engine/platform/Display.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/World.hpp"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr Vec2 size{1080, 1920};

Picture disc() {
  std::vector<uint32_t> pixels;
  for (int i = 0; i < 48 * 48; ++i) pixels.push_back(std::hypot(i % 48 - 23.5, i / 48 - 23.5) < 24 ? 0xFF3060A0 : 0);
  return whole(std::make_shared<Texture>(48, 48, pixels));
}
Vec2 placeOf(int i) { return {float(i * 7919 % 1032 + 24), float(i * 104729 % 1872 + 24)}; }

struct Disc : StageGraphic {
  const Picture* picture = nullptr;
  void draw(Painter& painter, const Look& look) const override {
    painter.picture(look.place, picture->standing(), *picture, {.colour = colour.faded(look.alpha)});
  }
};

void drawAlone(benchmark::State& state) {
  Display display({.title = "", .size = size, .headless = true});
  Painter& painter = *display.painter();
  Picture picture = disc();
  for (auto _ : state) {
    painter.begin({});
    for (int i = 0; i < 2000; ++i) painter.picture({{1, 0}, {0, 1}, placeOf(i)}, picture.standing(), picture);
    painter.show();
  }
}
BENCHMARK(drawAlone)->Unit(benchmark::kMillisecond);

void drawThroughScene(benchmark::State& state) {
  Display display({.title = "", .size = size, .headless = true});
  Painter& painter = *display.painter();
  Picture picture = disc();
  World world;
  Screen screen(world, size);
  auto& camera = world.root().addChild("camera").add<Camera>();
  camera.size = size.y / 2;  // a unit is a pixel
  Object& yard = world.root().addChild("yard");
  for (int i = 0; i < 2000; ++i) {
    Object& object = yard.addChild("disc");
    object.place.setPosition(placeOf(i) - size / 2);
    object.add<Disc>().picture = &picture;
  }
  for (auto _ : state) {
    screen.draw(painter);
    painter.show();
  }
}
BENCHMARK(drawThroughScene)->Unit(benchmark::kMillisecond);

void collectAndSort(benchmark::State& state) {
  World world;
  Screen screen(world, size);
  for (int i = 0; i < 2000; ++i) world.root().addChild("disc").add<Disc>();
  for (auto _ : state) {
    DrawList list;
    list.addStage({});
    list.sort();
    benchmark::DoNotOptimize(list);
  }
}
BENCHMARK(collectAndSort)->Unit(benchmark::kMillisecond);

}  // namespace
