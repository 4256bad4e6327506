/*
 * Runs the scene frame by frame and holds the clocks, timers and update lists that the frame
 * drives. A frame first sets the times, then delivers what was put off, takes input, updates
 * components, routines, timers, sequences and animations, and lays out and draws last. Destroyed
 * objects and removed components are kept until the end of the frame, so that code still running
 * in it does not lose them. Lists that may grow while they are run are walked by a count taken at
 * the start.
 */
#include "engine/World.hpp"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace engine {

static World* currentWorld = nullptr;

World& World::current() {
  if (currentWorld) return *currentWorld;
  std::fputs("There is no world.\n", stderr);
  std::abort();
}

World::World()
    : updates_(&Component::updateSlot_,
               [](Component& component, float seconds) {
                 if (!component.wasStarted_) {
                   component.wasStarted_ = true;
                   component.started();
                 }
                 // Asked only after started(), which may have stopped the component from working.
                 if (component.isWorking()) component.update(seconds);
               }),
      animations_(&Component::animateSlot_, [](Component& component, float seconds) { component.animate(seconds); }),
      lateUpdates_(&Component::lateSlot_, [](Component& component, float seconds) { component.lateUpdate(seconds); }) {
  currentWorld = this;
  root_ = std::make_unique<Object>("Root");
  root_->active_ = true;
}

World::~World() {
  while (!root_->children().empty()) root_->children().back()->destroy();
  root_->setActive(false);
  destroyed_.clear();
  removed_.clear();
  root_.reset();
  // Cleared last, so that whatever is freed above can still reach World::current().
  currentWorld = nullptr;
}

void World::frame(float realSeconds) {
  ++frameNumber_;
  realDelta_ = realSeconds;
  realTime_ += realSeconds;
  delta_ = realSeconds * speed;
  time_ += delta_;

  deliverLoads();
  run(Phase::Input, realSeconds);
  updates_.run(delta_);
  routines.step();
  stepTimers();
  sequences.step(delta_, realDelta_);
  animations_.run(delta_);
  lateUpdates_.run(delta_);
  run(Phase::Layout, delta_);
  run(Phase::Draw, delta_);
  routines.endOfFrame();

  // Freeing one may destroy others: those wait for the next frame.
  auto objects = std::exchange(destroyed_, {});
  auto components = std::exchange(removed_, {});
}

void World::on(Phase phase, std::function<void(float)> step) { phases_[size_t(phase)].push_back(std::move(step)); }
void World::run(Phase phase, float seconds) {
  for (auto& step : phases_[size_t(phase)]) step(seconds);
}

void World::later(std::function<void()> delivery) { loads_.push_back(std::move(delivery)); }
void World::deliverLoads() {
  // The list is taken away first: a delivery that calls later() fills a new one, which waits for
  // the next frame.
  for (auto loads = std::exchange(loads_, {}); auto& deliver : loads) deliver();
}

struct World::Timer : Subscription {
  double interval, due;
  std::function<void()> call;
};
// `interval` must be above 0, or `due` would never get past the present time in stepTimers().
void World::every(double interval, Subscriptions& set, std::function<void()> call) {
  auto timer = std::make_shared<Timer>();
  timer->interval = interval;
  timer->due = time_ + interval;
  timer->call = std::move(call);
  timers_.push_back(timer);
  set.add(timer);
}
void World::stepTimers() {
  // Timers that a call adds wait for the next frame. The copied pointer keeps this one alive even
  // if `timers_` moves. A long frame makes up for missed calls: with an interval of 0.5 and `due`
  // at 0.5, a time of 1.2 calls twice and leaves `due` at 1.5. The small tolerance covers rounding
  // in the summed time.
  for (size_t i = 0, count = timers_.size(); i < count; ++i)
    for (auto timer = timers_[i]; !timer->isOver() && time_ >= timer->due - 1e-6;) {
      timer->due += timer->interval;
      timer->call();
    }
  std::erase_if(timers_, [](auto& timer) { return timer->isOver(); });
}

void UpdateList::add(Component& component) {
  component.*slot_ = int(items_.size());
  items_.push_back(&component);
}
void UpdateList::remove(Component& component) {
  if (component.*slot_ < 0) return;
  // Only emptied, not erased: run() may be in the middle of the list, and the slots of the later
  // components must stay right.
  items_[size_t(component.*slot_)] = nullptr;
  component.*slot_ = -1;
}
void UpdateList::run(float seconds) {
  // Components added during the run get their first call in the next one.
  for (size_t i = 0, count = items_.size(); i < count; ++i)
    if (Component* component = items_[i]) call_(*component, seconds);
  // Closes the gaps in the same order and renumbers the slots: A, empty, C becomes A, C with C in
  // slot 1.
  size_t kept = 0;
  for (Component* component : items_) {
    if (!component) continue;
    component->*slot_ = int(kept);
    items_[kept++] = component;
  }
  items_.resize(kept);
}

}  // namespace engine
