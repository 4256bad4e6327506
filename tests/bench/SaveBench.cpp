// What a save costs the frame in which it is made: building and checking it, without the disk.
#include "save/MemoryStore.hpp"
#include "save/RandomPlayer.hpp"

#include <benchmark/benchmark.h>

static void saveOfALatePlayer(benchmark::State& state) {
  if (!Tables::IsCreate()) Tables::Create();
  GameRoot root;
  auto& user = GameRoot::UserData();
  auto disk = std::make_shared<MemoryStore::Disk>();
  user.useStore(std::make_unique<MemoryStore>(disk));
  RandomPlayer(1, 200).play(user);
  for (auto _ : state) user.Save(true);
  state.counters["bytes"] = double(disk->bytes.size());
}
BENCHMARK(saveOfALatePlayer)->Unit(benchmark::kMillisecond);
