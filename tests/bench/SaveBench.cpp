// What a save costs the frame in which it is made: building and checking it, and apart from that the disk.
#include "save/MemoryStore.hpp"
#include "save/RandomPlayer.hpp"
#include "save/SaveFile.hpp"
#include "save/SaveFolder.hpp"

#include <filesystem>

#include <benchmark/benchmark.h>

// A late player: every list is full.
static void playLong(UserDataSystem& user, std::shared_ptr<MemoryStore::Disk> disk) {
  user.useStore(std::make_unique<MemoryStore>(disk));
  RandomPlayer(1, 200).play(user);
  user.Save(true);
}

static void saveOfALatePlayer(benchmark::State& state) {
  if (!Tables::IsCreate()) Tables::Create();
  GameRoot root;
  auto disk = std::make_shared<MemoryStore::Disk>();
  playLong(GameRoot::UserData(), disk);
  for (auto _ : state) GameRoot::UserData().Save(true);
  state.counters["bytes"] = double(disk->bytes.size());
}
BENCHMARK(saveOfALatePlayer)->Unit(benchmark::kMillisecond);

// The save and its backup, flushed, in a folder where the benchmark was started.
static void saveOnTheDisk(benchmark::State& state) {
  if (!Tables::IsCreate()) Tables::Create();
  GameRoot root;
  auto disk = std::make_shared<MemoryStore::Disk>();
  playLong(GameRoot::UserData(), disk);
  const std::string folder = "save_benchmark";
  SaveFile file(openSaveFolder(folder));
  for (auto _ : state)
    if (!file.write(disk->bytes)) state.SkipWithError("the disk does not take the save");
  std::filesystem::remove_all(folder);
}
BENCHMARK(saveOnTheDisk)->Unit(benchmark::kMillisecond)->UseRealTime();
