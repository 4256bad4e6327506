// Code that takes its time: a coroutine which a component owns and the frame carries on.
//
//   Routine Cat::chop() {
//     animator->play("Chop");
//     co_await seconds(1.2);
//     co_await until([this] { return !tree->Falling; });
//   }
//   start(chop());
//
// Routines take their arguments by value. Times are game time unless said otherwise. Routines that are due together go
// on in the order in which their waits began.
#pragma once
#include "engine/Ref.hpp"

#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

class Component;
using RoutineId = int;  // 0: none

// What a routine waits for.
struct Wait {
  enum Kind { Frame, EndOfFrame, GameTime, RealTime, Condition } kind = Frame;
  double until = 0;
  std::function<bool()> condition;
};

class Routine {
public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  struct promise_type {
    promise_type* caller = nullptr;  // the routine that awaits this one
    promise_type* root = this;       // the outermost one, which the frame knows
    promise_type* innermost = this;  // of a root: the one that waits now
    Wait wait;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Return {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(Handle ended) noexcept;
      void await_resume() noexcept {}
    };
    Return final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { std::terminate(); }

    struct Pause {
      bool await_ready() { return false; }
      void await_suspend(Handle) {}
      void await_resume() {}
    };
    Pause await_transform(Wait next) {
      wait = std::move(next);
      return {};
    }
    struct Call {
      Handle callee;
      bool await_ready() { return !callee || callee.done(); }
      Handle await_suspend(Handle caller);
      void await_resume() {}
    };
    Call await_transform(Routine&& inner) { return {inner.handle_}; }
  };

  Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Routine() {
    if (handle_) handle_.destroy();
  }

private:
  friend class Routines;
  explicit Routine(Handle handle) : handle_(handle) {}
  Handle handle_;
};

Wait nextFrame();
Wait endOfFrame();  // after drawing; twice in a row reaches the end of the next frame
Wait seconds(double time);
Wait realSeconds(double time);  // not scaled by the game's speed
Wait until(std::function<bool()> condition);

// All running routines of a world.
class Routines {
public:
  Routines();
  ~Routines();
  RoutineId start(Component& owner, Routine routine, bool kept);
  void stop(RoutineId id);  // one that stops itself runs on to its next wait and ends there
  void stopAllOf(const Component& owner, bool keptToo);
  bool isRunning(RoutineId id) const;

  void step();        // everything that waits for frames, times and conditions
  void endOfFrame();  // everything that waits for the end of the frame

private:
  struct Run;
  void resume(Run& run);
  void carryOn(bool atEndOfFrame);
  void stop(Run& run);

  std::vector<std::unique_ptr<Run>> runs_;
  RoutineId lastId_ = 0;
  uint64_t lastWait_ = 0;
  bool disordered_ = false;  // the list no longer stands in the order of the waits
};

}  // namespace engine
