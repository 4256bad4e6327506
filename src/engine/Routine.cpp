#include "engine/Routine.hpp"

#include "engine/Object.hpp"
#include "engine/World.hpp"

#include <algorithm>

namespace engine {

std::coroutine_handle<> Routine::promise_type::Return::await_suspend(Handle ended) noexcept {
  promise_type& promise = ended.promise();
  if (!promise.caller) return std::noop_coroutine();
  promise.root->innermost = promise.caller;
  return Handle::from_promise(*promise.caller);
}

Routine::Handle Routine::promise_type::Call::await_suspend(Handle caller) {
  promise_type& inner = callee.promise();
  inner.caller = &caller.promise();
  inner.root = caller.promise().root;
  inner.root->innermost = &inner;
  return callee;
}

Wait nextFrame() { return {}; }
Wait endOfFrame() { return {Wait::EndOfFrame, 0, {}}; }
Wait seconds(double time) { return {Wait::GameTime, World::current().time() + time, {}}; }
Wait realSeconds(double time) { return {Wait::RealTime, World::current().realTime() + time, {}}; }
Wait until(std::function<bool()> condition) { return {Wait::Condition, 0, std::move(condition)}; }

struct Routines::Run {
  RoutineId id;
  Ref<Component> owner;
  bool kept;
  Routine routine;
  bool stopped = false;
  uint64_t order = 0;  // when its wait began

  bool over() const { return stopped || !owner || routine.handle_.done(); }
};

Routines::Routines() = default;
Routines::~Routines() = default;

// Sums of frame times stray a little; a wait of 0.5 s must still end in the 30th frame of 1/60 s.
static bool reached(double now, double due) { return now >= due - 1e-6; }

static bool isDue(const Wait& wait) {
  switch (wait.kind) {
    case Wait::Frame:
    case Wait::EndOfFrame:
      return true;
    case Wait::GameTime:
      return reached(World::current().time(), wait.until);
    case Wait::RealTime:
      return reached(World::current().realTime(), wait.until);
    case Wait::Condition:
      return wait.condition();
  }
  return true;
}

void Routines::resume(Run& run) {
  auto* innermost = run.routine.handle_.promise().innermost;
  Routine::Handle::from_promise(*innermost).resume();
  run.order = ++lastWait_;
  disordered_ = true;
}

RoutineId Routines::start(Component& owner, Routine routine, bool kept) {
  if (!kept && !owner.isWorking()) return 0;
  // Listed before it runs, since it may hide its owner before its first wait.
  Run& run = *runs_.emplace_back(new Run{++lastId_, &owner, kept, std::move(routine)});
  ++owner.routineCount_;
  RoutineId id = run.id;
  resume(run);
  return id;
}

// Only marks it: the routine may be the one that is running. Its memory goes at the end of the phase.
void Routines::stop(Run& run) {
  if (run.stopped) return;
  run.stopped = true;
  if (run.owner) --run.owner->routineCount_;
}
void Routines::stop(RoutineId id) {
  for (auto& run : runs_)
    if (run->id == id) stop(*run);
}
void Routines::stopAllOf(const Component& owner, bool keptToo) {
  if (!owner.routineCount_) return;
  for (auto& run : runs_)
    if (run->owner == &owner && (keptToo || !run->kept)) stop(*run);
}
bool Routines::isRunning(RoutineId id) const {
  return std::any_of(runs_.begin(), runs_.end(), [id](auto& run) { return run->id == id && !run->over(); });
}

void Routines::step() { carryOn(false); }
void Routines::endOfFrame() { carryOn(true); }

void Routines::carryOn(bool atEndOfFrame) {
  if (std::exchange(disordered_, false))
    std::sort(runs_.begin(), runs_.end(), [](auto& a, auto& b) { return a->order < b->order; });
  for (size_t i = 0, count = runs_.size(); i < count; ++i) {  // what starts meanwhile has had its turn
    Run& run = *runs_[i];
    if (run.over()) continue;
    const Wait& wait = run.routine.handle_.promise().innermost->wait;
    if ((wait.kind == Wait::EndOfFrame) != atEndOfFrame || !isDue(wait)) continue;
    resume(run);
  }
  // Taken out before they are freed: the locals of a routine may stop others when they end.
  std::vector<std::unique_ptr<Run>> over;
  std::erase_if(runs_, [&](auto& run) {
    if (!run->over()) return false;
    stop(*run);
    over.push_back(std::move(run));
    return true;
  });
}

}  // namespace engine
