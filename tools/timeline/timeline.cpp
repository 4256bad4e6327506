// Plays the numbers of the game as a sensible player would and prints when what is bought and when each stage is
// cleared. docs/timeline.md is its output; run it again whenever the balance has changed.
#include "economy/MachineInfoExtention.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "Played.hpp"
#include "Player.hpp"
#include "production/FacilitySystem.hpp"

#include <algorithm>

#include <fmt/core.h>

// Drops fractions and lets the hours run on: 3725.9 gives 1:02:05, and 100 hours give 100:00:00.
static std::string clock(double seconds) {
  int whole = int(seconds);
  return fmt::format("{}:{:02}:{:02}", whole / 3600, whole / 60 % 60, whole % 60);
}

// Has to run before the next stage begins, as that empties player.events. The first purchase of a
// stage is listed even if it is just a level.
static void printStart(const Player& player) {
  fmt::print(
      "## The first stage\n\nAll new things; the levels bought in between are left out.\n\n"
      "| after | bought | price |\n| --- | --- | --- |\n");
  for (auto& [time, name, price] : player.events)
    fmt::print("| {} | {} | {} |\n", clock(time), name, QfUtility::CalculateMoneyToString(price));
}

static void printComparison(const std::vector<Comparison>& all) {
  fmt::print(
      "\n## How true it is\n\n"
      "Money a minute: in the real game, played for 40 minutes at each size of the sawmill, and as simulated here.\n"
      "tests/scripts/long_stage1.txt plays the whole first stage.\n\n"
      "| sawmill | played | simulated | |\n| --- | --- | --- | --- |\n");
  // The last column is how far the simulation is off: 110 against 100 played gives +10 %.
  for (auto& [name, played, simulated] : all)
    fmt::print("| {} | {:.0f} | {:.0f} | {:+.0f} % |\n", name, played, simulated, (simulated / played - 1) * 100);
}

// When players of an event reach its milestones, and how they end among their rivals.
namespace {
// minutes is the length of one visit, so {3, 20} is an hour a day.
struct Visits {
  int aDay, minutes;
};
}  // namespace

// The game looks at the ranking once a minute while the player is there.
static int rankAtTheEnd(const std::vector<double>& earned, Visits visits) {
  auto& events = GameRoot::EventSystem();
  auto& record = *GameRoot::UserData().userEventData;
  GameTime begin = TimeSystem::GetConvertUSTimeFromString(EventSystem::eventOf(1)->start_date);
  // Set before Init() and SetRankBot(), so that both find the clock at the start of the event.
  TimeSystem::stopAt(begin);
  events.Init();
  // All calls share this record, which would otherwise still hold the money of the player before.
  record.MileStoneMoneyProperty = 0;
  events.SetRankBot();
  for (int minute = 0; minute < int(earned.size()); ++minute) {
    int visit = minute / visits.minutes;
    // Spreads the visits evenly over the day. For {3, 20}, minute 45 belongs to visit 2 and falls
    // 2 * 1440 / 3 + 5 + 1 = 966 minutes after the start.
    TimeSystem::stopAt(begin.plusMinutes(visit * 24 * 60 / visits.aDay + minute % visits.minutes + 1));
    record.MileStoneMoneyProperty = BigInteger::truncated(earned[size_t(minute)]);
    events.RefreshBot();
  }
  // One hour past the twelve days, so the last refresh sees the event over.
  TimeSystem::stopAt(begin.plusMinutes((Player::eventDays * 24 + 1) * 60));
  events.RefreshBot();
  return record.myRanking;
}

static void printEvent() {
  // Nothing switches back, so this has to come after the stages. A Player binds its mode when it
  // is made, so the switch must also come before the players below.
  GameRoot::CurGameType = GameType::Event;
  GameRoot::UserData().ChangeDataMode(DataState::Event);
  GameRoot::FacilitySystem().Create();
  // In the order of the table's columns: 15, 45, 60, 120 and 150 minutes a day.
  constexpr Visits kinds[] = {{1, 15}, {3, 15}, {3, 20}, {4, 30}, {5, 30}};
  std::vector<std::vector<double>> players;
  for (auto& [aDay, minutes] : kinds) players.push_back(Player().playEvent(aDay, minutes));

  fmt::print(
      "\n## A seasonal event\n\n"
      "Twelve days in its sawmill. The day on which each milestone is reached, and after how much play.\n\n"
      "| milestone | money | 15 min a day | 45 min | 1 h | 2 h | 2 h 30 min |\n"
      "| --- | --- | --- | --- | --- | --- | --- |\n");
  for (auto& row : Tables::GetTable<SeasonalReward>().DataList()) {
    if (row.theme_index != 20001) continue;
    fmt::print("| {} | {} |", row.index, QfUtility::CalculateMoneyToString(row.seasonal_goal));
    for (auto& earned : players) {
      // The binary search needs earned never to fall. With 3 visits of 15 minutes there are 540
      // entries; index 100 gives day 100 * 12 / 540 + 1 = 3 and 1:41:00 of play. A milestone out
      // of reach leaves its cell empty.
      size_t minute = size_t(std::ranges::lower_bound(earned, row.seasonal_goal.toDouble()) - earned.begin());
      if (minute == earned.size())
        fmt::print(" |");
      else
        fmt::print(" {}, {} |", minute * Player::eventDays / earned.size() + 1, clock(double(minute + 1) * 60));
    }
    fmt::print("\n");
  }
  fmt::print("| at the end | |");
  for (auto& earned : players)
    fmt::print(" {} |", QfUtility::CalculateMoneyToString(BigInteger::truncated(earned.back())));
  fmt::print("\n| rank | |");
  for (size_t i = 0; i < players.size(); ++i) fmt::print(" {} |", rankAtTheEnd(players[i], kinds[i]));
  fmt::print("\n");
}

int main() {
  auto comparison = playSawmills();
  // Seeded after playSawmills(), so that numbers drawn there do not shift the sequence used here.
  Random::seed(1);
  Tables::Create();
  MachineInfoExtention::CalculateUpgradeTable();
  VehicleStatExtention::CalculateUpgradeTable();
  // Must exist before the first Player, whose mode_ is taken from GameRoot::UserData() on
  // construction.
  GameRoot root;
  Player player;

  fmt::print(
      "# Timeline\n\n"
      "What a sensible player reaches when. Made by `build/release/timeline > docs/timeline.md`; run it again after\n"
      "changing the balance. The player never stops and pays nothing, but watches an ad for a card box every half "
      "hour.\n"
      "Missions, the workshop and tree cards are left out.\n\n");
  // Rows are gathered here because printStart() prints its own section while the loop is running.
  std::string stages;
  double before = 0;
  int count = int(Tables::GetTable<Quenfel::StageData>().DataList().size());
  // Stops before the last row, as clearing a stage means affording the one after it: 10 rows give
  // stages 1 to 9.
  for (int stage = 1; stage < count; ++stage) {
    player.clearStage(stage);
    if (stage == 1) printStart(player);
    // A stage of 7200 seconds after one of 3600 gives x 2.00; the first has nothing to compare
    // with.
    std::string ratio = before > 0 ? fmt::format("x {:.2f}", player.time() / before) : "";
    stages += fmt::format("| {} | {} | {} | {} | {:.0f} s | {:.0f} s | {} |\n", stage, clock(player.time()), ratio,
                          player.purchaseCount, player.farthest, player.longestWait, clock(player.saving));
    before = player.time();
  }
  fmt::print(
      "\n## All stages\n\n"
      "- *anything*: the longest time until anything could be bought\n"
      "- *worthwhile*: the longest time until something was bought that brings the next stage nearer\n"
      "- *saving*: time in which nothing does that any more\n\n"
      "| stage | cleared in | longer by | purchases | anything | worthwhile | saving |\n"
      "| --- | --- | --- | --- | --- | --- | --- |\n{}",
      stages);
  // Plays on the same user data as the player above, so it has to wait until all stages are done.
  // Beginning with stage 1 clears the manager cards they left.
  Player glancing(20);
  glancing.clearStage(1);
  fmt::print(
      "\nWho looks at the game three times a minute, and whose drivers all need to be woken, clears the first stage in "
      "{}.\n",
      clock(glancing.time()));
  printEvent();
  printComparison(comparison);
}
