// What the scene adds to the bare drawing of its pictures.
#include "engine/Prefab.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/World.hpp"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

void collect2000(benchmark::State& state) {
  World world;
  Screen screen(world, {1080, 1920});
  Object& yard = world.root().addChild("yard");
  for (int i = 0; i < 2000; ++i) {
    Object& tree = yard.addChild("tree");
    tree.add<Sprite>();
    tree.place.setPosition({float(i % 40) / 4, float(i / 40) / 3});
  }
  Object& camera = world.root().addChild("camera");
  camera.add<Camera>();
  for (auto _ : state) {
    DrawList list;
    list.addStage(screen.camera()->view());
    list.sort();
    benchmark::DoNotOptimize(list);
  }
}
BENCHMARK(collect2000)->Unit(benchmark::kMillisecond);

}  // namespace
