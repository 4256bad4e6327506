/*
 * Plays the game without a window through a row of growing sawmills and returns the money that
 * each named one earns a minute, next to what Yard::measure says of the same state. One app runs
 * through the whole table, so each entry builds on the commands before it and their order matters.
 * An entry is set up by its commands and left to settle; then its money is compared before and
 * after a measured stretch. The seed is fixed and the data folder is emptied first, so that no
 * earlier game has a say.
 */
#include "Played.hpp"

#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "start/GameLoop.hpp"
#include "Yard.hpp"

#include <algorithm>
#include <filesystem>

static constexpr double settleSeconds = 20 * 60;  // until the stores are as full as they will be
static constexpr double playSeconds = 40 * 60;
// Seconds played after a step without a name, so that the new stage stands before the next
// commands reach it.
static constexpr double stageChange = 10;

// Each one has what those before it have. One without a name is a step on the way.
struct Sawmill {
  std::string name;
  std::vector<std::string> commands;
  bool isSupplied = true;  // false: without a canter nothing leaves the yard, so it is watched before that is full
};
static const Sawmill sawmills[] = {
    {"one debarker, 1 cat of each kind, 1 truck",
     {"workers 1 1", "truck 1 on", "auto trucks on", "auto packaging on"},
     false},
    {"canter 1, the debarker at level 25, 2 cats of each kind", {"build 201", "workers 2 2", "level 101 25"}},
    {"levels 50 and 25, speeds 8", {"level 101 50", "level 201 25", "speed-level 101 8", "speed-level 201 8"}},
    {"canter 2, 2 trucks, 3 cats of each kind, forest 2", {"build 202", "truck 2 on", "workers 3 3", "forest 2"}},
    {"canter 2 at level 50, speeds 15",
     {"level 202 50", "speed-level 101 15", "speed-level 201 15", "speed-level 202 15"}},
    {"canter 3, 3 trucks, 5 cats of each kind, forklifts at level 10",
     {"build 203", "truck 3 on", "workers 5 5", "level 1001 10", "level 1002 10", "level 1003 10", "level 1004 10"}},
    {"canter 3 at level 50, speeds 20, forklifts at level 20",
     {"level 203 50", "speed-level 101 20", "speed-level 203 20", "level 1001 20", "level 1002 20", "level 1003 20",
      "level 1004 20"}},
    {"", {"stage 6"}},
    {"the sixth sawmill: one line from canter to sander, two canters, speeds 10",
     {"auto trucks on",     "auto packaging on",  "workers 6 6",        "truck 4 on",         "forest 2",
      "build 201",          "build 202",          "build 203",          "build 102",          "build 301",
      "build 401",          "speed-level 101 10", "speed-level 102 10", "speed-level 201 10", "speed-level 301 10",
      "speed-level 401 10", "level 1001 10",      "level 1002 10",      "level 1003 10",      "level 1004 10"}},
    {"with all cutters, speeds 20, forklifts at level 20",
     {"build 302", "build 303", "workers 10 10", "forest 3", "speed-level 101 20", "speed-level 102 20",
      "speed-level 201 20", "speed-level 202 20", "speed-level 203 20", "speed-level 301 20", "speed-level 302 20",
      "speed-level 303 20", "speed-level 401 20", "level 1001 20", "level 1002 20", "level 1003 20", "level 1004 20"}},
};

// Takes the offer that pays most, and its money.
static void serveBuyers() {
  // Does one thing a call: it takes the pay of a finished order or, if the game waits for a
  // choice, picks an offer. It is called after each frame, so the next offer is chosen in a later
  // one.
  auto& orders = GameRoot::OrderSystem();
  using State = OrderSystem::OrderState;
  if (orders.NormalOrderState == State::WorkingComplete) return orders.ReceiveRewardOrder();
  if (orders.NormalOrderState != State::SelectWait) return;
  // On a tie the first of the best offers wins, which keeps the choice the same in each run.
  auto best = std::ranges::max_element(orders.ReadyNormalOrder, {}, &OrderSystem::OrderInfo::RewardValue);
  orders.SelectNormalOrder(int(best - orders.ReadyNormalOrder.begin()), 0);
}

// The clock moves on with the frames, so the last one may end a little after the time asked for.
static void play(engine::App& app, double seconds) {
  for (double end = app.clock() + seconds; app.clock() < end;) {
    app.frame();
    serveBuyers();
  }
}

std::vector<Comparison> playSawmills() {
  auto folder = std::filesystem::temp_directory_path() / "sawmill-timeline";
  // A saved game from an earlier run would otherwise be loaded and go on with its sawmill.
  std::filesystem::remove_all(folder);
  engine::App app({.headless = true, .data = folder.string(), .seed = 1}, GameLoop::begin);
  while (!app.isPlayable()) app.frame();
  engine::Command::run(engine::Words("tutorials cleared"));

  std::vector<Comparison> all;
  for (auto& sawmill : sawmills) {
    for (auto& command : sawmill.commands) engine::Command::run(engine::Words(command));
    if (sawmill.name.empty()) {
      play(app, stageChange);
      continue;
    }
    // Without a canter the yard fills up, so this sawmill gets 4 minutes to settle and 5 to be
    // measured instead of 20 and 40.
    play(app, sawmill.isSupplied ? settleSeconds : 4 * 60);  // its first trees are felled by then
    auto& money = GameRoot::UserData().CurMode->Money;
    // Read after the commands and the settling, so that neither counts as income.
    BigInteger before = money.get();
    double seconds = sawmill.isSupplied ? playSeconds : 5 * 60;
    play(app, seconds);
    // Earnings become money a minute: 120000 in 2400 seconds are 3000. The measured value is
    // multiplied by 60 to stand in the same unit.
    all.push_back({sawmill.name, (money.get() - before).toDouble() / seconds * 60, Yard::measure().money * 60});
  }
  return all;
}
