/*
 * Measures how long RefreshBot takes to bring newly set rivals forward, with the clock stopped at
 * two fixed moments.
 */
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"

#include <benchmark/benchmark.h>

// All rivals catch up on ten days.
static void rivalsAfterTenDays(benchmark::State& state) {
  if (!Tables::IsCreate()) Tables::Create();
  GameRoot root;
  auto& events = GameRoot::EventSystem();
  GameTime begin = GameTime::of(2026, 1, 5, 9);
  for (auto _ : state) {
    // Resetting the clock and the rivals is not timed, and lets every round cover the same 864,000
    // seconds.
    state.PauseTiming();
    TimeSystem::stopAt(begin);
    events.Init();
    events.SetRankBot();
    TimeSystem::stopAt(begin.plusSeconds(10 * 86400));
    state.ResumeTiming();
    events.RefreshBot();
  }
}
BENCHMARK(rivalsAfterTenDays)->Unit(benchmark::kMillisecond);
