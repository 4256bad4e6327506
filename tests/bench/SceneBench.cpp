// What a frame and a thousand new objects cost.
#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/World.hpp"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// The number is not used in the code; it makes five different component types out of one.
template <int>
struct Busy : Component {
  float time = 0;
  void update(float seconds) override { time += seconds; }
};

// 5,000 objects with 5 components each, all of them updating.
void frame(benchmark::State& state) {
  World world;
  for (int i = 0; i < 5000; ++i) {
    Object& object = world.root().addChild("object");
    object.add<Busy<0>>();
    object.add<Busy<1>>();
    object.add<Busy<2>>();
    object.add<Busy<3>>();
    object.add<Busy<4>>();
  }
  // That is 25,000 calls of update a frame.
  for (auto _ : state) world.frame(1 / 60.f);
}
BENCHMARK(frame)->Unit(benchmark::kMillisecond);

struct Wood : Component {
  int grade = 0;
  Ref<Object> Shadow;
  void fields(Fields& f) override { f.add<&Wood::grade, &Wood::Shadow>(this); }
};
// The prefab's text below names the component BenchWood, so this has to exist before that text is
// read.
Known<Wood> known{"BenchWood"};

void instantiate2000(benchmark::State& state) {
  World world;
  Prefab prefab = Prefab::fromText("wood", "BenchWood Wood grade=3\n  Group Shadow pos=\"0 -4\"\n  Group Log");
  for (auto _ : state) {
    Object& yard = world.root().addChild("yard");
    for (int i = 0; i < 2000; ++i) prefab.instantiate(yard).setActive(true);
    // Taking the yard away is not timed. It keeps the world from growing with each round, which
    // would make later rounds differ from the first.
    state.PauseTiming();
    yard.destroy();
    world.frame(0);
    state.ResumeTiming();
  }
}
BENCHMARK(instantiate2000)->Unit(benchmark::kMillisecond);

}  // namespace
