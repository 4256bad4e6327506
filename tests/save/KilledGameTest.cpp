// A game that saves without a pause is killed at random moments. The next one continues with the last save that was
// reported or with the one that was being written.
#include "save/RandomPlayer.hpp"
#include "save/SaveFile.hpp"
#include "save/SaveFolder.hpp"

#include <chrono>
#include <csignal>
#include <filesystem>
#include <thread>

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

struct Game {
  GameRoot root;
  UserDataSystem& user = GameRoot::UserData();
  SaveFound found;

  explicit Game(const std::string& folder) {
    user.useStore(std::make_unique<SaveFile>(openSaveFolder(folder)));
    found = user.Load();
  }
};

// Counts gems, and tells each number once it is saved.
[[noreturn]] void saveForEver(const std::string& folder, int report) {
  Game game(folder);
  if (game.found == SaveFound::Nothing) RandomPlayer(1, 30).play(game.user);
  for (int gems = game.user.Cash + 1;; ++gems) {
    game.user.Cash = gems;
    if (!game.user.SaveFile() || ::write(report, &gems, sizeof gems) != sizeof gems) _exit(1);
  }
}

void killWhileSaving(int times) {
  if (!Tables::IsCreate()) Tables::Create();
  const std::string folder = testing::TempDir() + "sawmill_killed_" + std::to_string(getpid());
  std::mt19937 random(std::random_device{}());
  int saved = -1;
  for (int i = 0; i < times; ++i) {
    int pipe[2];
    ASSERT_EQ(::pipe(pipe), 0);
    pid_t child = fork();
    if (child == 0) saveForEver(folder, pipe[1]);
    ::close(pipe[1]);
    int first;
    ASSERT_EQ(::read(pipe[0], &first, sizeof first), ssize_t(sizeof first)) << "the game does not save";
    std::this_thread::sleep_for(std::chrono::microseconds(random() % 30'000));
    ::kill(child, SIGKILL);
    ::waitpid(child, nullptr, 0);
    for (saved = first; ::read(pipe[0], &first, sizeof first) == ssize_t(sizeof first);) saved = first;
    ::close(pipe[0]);

    Game next(folder);
    ASSERT_EQ(next.found, SaveFound::Save);
    ASSERT_TRUE(next.user.Cash == saved || next.user.Cash == saved + 1) << next.user.Cash << " after " << saved;
    ASSERT_TRUE(next.user.store()->setAside.empty());
  }
  std::filesystem::remove_all(folder);
}

}  // namespace

TEST(KilledGameTest, ContinuesWithTheLastSave) { killWhileSaving(20); }
TEST(KilledGameTest, ContinuesWithTheLastSaveLong) { killWhileSaving(200); }
