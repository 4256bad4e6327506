// The running scene and its frame. There is one world at a time; a test makes its own.
#pragma once
#include "engine/Callback.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

#include <array>
#include <functional>
#include <memory>
#include <vector>

namespace engine {

// Components that want a call each frame, in the order in which they began to work.
class UpdateList {
public:
  using Slot = int Component::*;
  using Call = void (*)(Component&, float);
  UpdateList(Slot slot, Call call) : slot_(slot), call_(call) {}
  void add(Component& component);
  void remove(Component& component);
  void run(float seconds);

private:
  Slot slot_;
  Call call_;
  std::vector<Component*> items_;  // removed ones leave an empty place until the next run
};

class World {
public:
  World();
  ~World();
  World(const World&) = delete;
  static World& current();

  Object& root() { return *root_; }

  // One step of everything. Headless play calls it with a fixed time, the window with the real one.
  void frame(float realSeconds);

  // The parts of the frame that other modules fill, in the order in which the frame runs them.
  enum class Phase { Input, Layout, Draw };
  void on(Phase phase, std::function<void(float seconds)> step);

  // In the next frame, in the order of the requests, never inside the request: finished loads, and what must outlive
  // its own end.
  void later(std::function<void()> delivery);

  // Every `interval` of game time, first after one interval, as long as the subscription lasts.
  void every(double interval, Subscriptions& set, std::function<void()> call);

  double time() const { return time_; }          // game time since the start, scaled by the game's speed
  double realTime() const { return realTime_; }  // the same, unscaled
  float delta() const { return delta_; }         // game time of this frame
  float realDelta() const { return realDelta_; }
  uint64_t frameNumber() const { return frameNumber_; }
  float speed = 1;                       // of the game: 0 stands still
  static constexpr float fastest = 100;  // at which a frame still ends

  Routines routines;
  Sequences sequences;

private:
  friend class Object;
  friend class Component;
  struct Timer;
  void deliverLoads();
  void stepTimers();
  void run(Phase phase, float seconds);

  std::unique_ptr<Object> root_;
  std::vector<std::unique_ptr<Object>> destroyed_;
  std::vector<std::unique_ptr<Component>> removed_;
  std::vector<std::function<void()>> loads_;
  std::vector<std::shared_ptr<Timer>> timers_;
  std::array<std::vector<std::function<void(float)>>, 3> phases_;
  UpdateList updates_, animations_, lateUpdates_;
  double time_ = 0, realTime_ = 0;
  float delta_ = 0, realDelta_ = 0;
  uint64_t frameNumber_ = 0;
};

}  // namespace engine
