/*
 * Runs callbacks after a time, at the end of a frame or once no popup is open. Each request
 * becomes a coroutine that takes the callback by value, because it outlives the call that started
 * it. The component that was loaded last serves the requests; current() ends the program when
 * there is none.
 */
#include "framework/DelayedCalls.hpp"

#include "engine/Fields.hpp"
#include "framework/UISystem.hpp"

#include <cstdio>
#include <cstdlib>

static engine::Known<DelayedCalls> known{"DelayedCalls"};

static constexpr float momentAfterPopup = 0.1f;

static engine::Ref<DelayedCalls> currentCalls;

DelayedCalls& DelayedCalls::current() {
  if (currentCalls) return *currentCalls;
  std::fputs("Nothing carries out delayed calls.\n", stderr);
  std::abort();
}
void DelayedCalls::stopAll() {
  if (currentCalls) currentCalls->stopRoutines();
}
void DelayedCalls::loaded() { currentCalls = this; }

static engine::Routine afterTime(float seconds, engine::Callback<> callback) {
  co_await engine::seconds(seconds);
  callback();
}
static engine::Routine afterFrame(engine::Callback<> callback) {
  co_await engine::endOfFrame();
  callback();
}
// Most of them open a popup, so those that wait take turns.
static engine::Routine afterPopups(engine::Callback<> callback, float delay) {
  // Shared by all that wait here; it counts those that have had their turn.
  static int turn = 0;
  auto isFree = [] { return UISystem::current().isFree(); };
  co_await engine::seconds(delay);
  // Starting one below turn forces at least one round. Suppose two wait at turn 0 and both wake
  // when the screen is free. After the moment the first still finds 0, raises turn to 1 and runs
  // its callback. The second remembered 0, sees 1 and waits again, so it doesn't open its popup on
  // top of the other.
  for (int before = turn - 1; before != turn || !isFree();) {
    co_await engine::until(isFree);
    before = turn;
    co_await engine::seconds(momentAfterPopup);
  }
  ++turn;
  callback();
}

engine::RoutineId DelayedCalls::WaitTimeAndCallback(float seconds, engine::Callback<> callback) {
  return startKept(afterTime(seconds, std::move(callback)));
}
engine::RoutineId DelayedCalls::WaitEndFrameCallback(engine::Callback<> callback) {
  return startKept(afterFrame(std::move(callback)));
}
void DelayedCalls::WaitNoPopupCallback(engine::Callback<> callback, float delay) {
  startKept(afterPopups(std::move(callback), delay));
}
