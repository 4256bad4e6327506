// Objects, hooks, routines and references, and what happens when they end each other at awkward moments.
#include "engine/World.hpp"

#include <string>
#include <vector>

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

struct SceneTest : testing::Test {
  World world;
  // Owned by the world; this is only a reference to it.
  Object& object = world.root().addChild("object");
};

struct Diary : Component {
  std::vector<std::string> lines;
  void loaded() override { lines.push_back("loaded"); }
  void created() override { lines.push_back("created"); }
  void enabled() override { lines.push_back("enabled"); }
  void started() override { lines.push_back("started"); }
  void update(float) override { lines.push_back("update"); }
  void lateUpdate(float) override { lines.push_back("late"); }
  void disabled() override { lines.push_back("disabled"); }
};

TEST_F(SceneTest, HooksRunInOrderAndOnlyWhileActiveInTheHierarchy) {
  Object& child = object.addChild("child");
  object.setActive(false);
  auto& diary = child.add<Diary>();
  world.frame(1);
  // Below an inactive parent a component is loaded but not yet created.
  EXPECT_THAT(diary.lines, ElementsAre("loaded"));
  object.setActive(true);
  // Activation calls created and enabled at once, without a frame; started waits for the next one.
  EXPECT_THAT(diary.lines, ElementsAre("loaded", "created", "enabled"));
  world.frame(1);
  object.setActive(false);
  object.setActive(true);
  world.frame(1);
  // Switching off and on again brings disabled and enabled, but neither created nor started a
  // second time.
  EXPECT_THAT(diary.lines, ElementsAre("loaded", "created", "enabled", "started", "update", "late", "disabled",
                                       "enabled", "update", "late"));
}

struct Worker : Component {
  // Points to a list outside the component, which can still be read after the component is
  // destroyed.
  std::vector<std::string>* log = nullptr;
  // The name is taken by value, so the routine keeps its own copy. A reference to the caller's
  // temporary would be dead after the wait.
  Routine work(std::string name, double time) {
    log->push_back(name + " begins");
    co_await seconds(time);
    log->push_back(name + " ends");
  }
  Routine shift() {
    co_await work("inner", 1);
    co_await endOfFrame();
    log->push_back("shift over");
  }
  Routine sendsAnother(double time) {
    // start() does not wait: the sent routine runs up to its own wait, then this one goes on.
    start(work("sent", time));
    co_await work("sender", time);
  }
  Routine hidesItself() {
    // Ends this routine, but only at its next wait; the line after still runs.
    object.setActive(false);
    log->push_back("still runs");
    co_await nextFrame();
    log->push_back("never");
  }
  Routine destroysItself() {
    co_await nextFrame();
    // The same for destruction: the object and the routine's locals last until the next wait.
    object.destroy();
    log->push_back("still has its locals");
    co_await nextFrame();
    log->push_back("never");
  }
};

struct RoutineTest : SceneTest {
  std::vector<std::string> log;
  Worker& worker = object.add<Worker>();
  RoutineTest() { worker.log = &log; }
};

TEST_F(RoutineTest, AwaitsTimesOtherRoutinesAndTheEndOfTheFrame) {
  worker.start(worker.shift());
  // start() runs the routine at once up to its first wait, before any frame.
  EXPECT_THAT(log, ElementsAre("inner begins"));
  // Sixty sixtieths make the one second waited for. Rounding must not push the end into a
  // sixty-first frame, and endOfFrame() has to resume within the same one.
  for (int i = 0; i < 60; ++i) world.frame(1 / 60.f);
  EXPECT_THAT(log, ElementsAre("inner begins", "inner ends", "shift over"));
}

TEST_F(RoutineTest, EndsWithItsOwnerEvenFromInside) {
  worker.start(worker.hidesItself());
  object.setActive(true);
  worker.start(worker.work("hidden", 1));
  // A kept routine goes on while its object is inactive; the one started normally ends there.
  worker.startKept(worker.work("kept", 1));
  object.setActive(false);
  for (int i = 0; i < 3; ++i) world.frame(1);
  EXPECT_THAT(log, ElementsAre("still runs", "hidden begins", "kept begins", "kept ends"));
  log.clear();
  object.setActive(true);
  worker.start(worker.destroysItself());
  Ref<Worker> ref = &worker;
  for (int i = 0; i < 3; ++i) world.frame(1);
  EXPECT_THAT(log, ElementsAre("still has its locals"));
  EXPECT_FALSE(ref);
}

TEST_F(RoutineTest, ThoseDueTogetherResumeInTheOrderOfTheirWaits) {
  worker.start(worker.work("early, long", 2));
  world.frame(1);
  // Both are due at 2: the first has waited since 0 for 2 seconds, this one since 1 for 1 second.
  // The longer wait began earlier and resumes first.
  worker.start(worker.work("late, short", 1));
  log.clear();
  world.frame(1);
  EXPECT_THAT(log, ElementsAre("early, long ends", "late, short ends"));
  log.clear();
  worker.start(worker.sendsAnother(1));
  world.frame(1);
  EXPECT_THAT(log, ElementsAre("sent begins", "sender begins", "sent ends", "sender ends"));
}

struct Suicidal : Component {
  // In the order of the numbers 0 to 4 that the test below runs through.
  enum { InCreated, InEnabled, InStarted, InUpdate, InDisabled } when = InCreated;
  void created() override { when == InCreated ? object.destroy() : void(); }
  void enabled() override { when == InEnabled ? object.destroy() : void(); }
  void started() override { when == InStarted ? object.destroy() : void(); }
  void update(float) override { when == InUpdate ? object.destroy() : void(); }
  void disabled() override { when == InDisabled ? object.destroy() : void(); }
};

TEST_F(SceneTest, AnObjectMayBeDestroyedInAnyOfItsHooks) {
  for (int when = 0; when < 5; ++when) {
    Object& victim = world.root().addChild("victim");
    // Inactive until everything is in place, so that no hook runs early. The child and the second
    // Diary give the world something left to visit after the victim has ended itself.
    victim.setActive(false);
    victim.addChild("child").add<Diary>();
    victim.add<Suicidal>().when = decltype(Suicidal::when)(when);
    victim.add<Diary>();
    Ref<Object> ref = &victim;
    victim.setActive(true);
    world.frame(1);
    // Only the case InDisabled is still alive here, and this sets off its hook.
    if (ref) ref->setActive(false);
    world.frame(1);
    EXPECT_FALSE(ref) << when;
  }
}

TEST_F(SceneTest, FinishedLoadsArriveInTheNextFrameInOrder) {
  std::vector<int> arrived;
  world.later([&] {
    arrived.push_back(1);
    // Asked for while the queue is being worked off, so it waits for the next frame. Otherwise a
    // callback that asks again each time could keep one frame from ending.
    world.later([&] { arrived.push_back(3); });
  });
  world.later([&] { arrived.push_back(2); });
  EXPECT_TRUE(arrived.empty());
  world.frame(1);
  EXPECT_THAT(arrived, ElementsAre(1, 2));
  world.frame(1);
  EXPECT_THAT(arrived, ElementsAre(1, 2, 3));
}

TEST_F(SceneTest, ReparentingKeepsTheWorldPlacement) {
  object.place.setPosition({100, 50});
  object.place.setRotation(90);
  // Mirrors and doubles. Both factors have the same size, so the turned child is not sheared and
  // its placement can be kept exactly.
  object.place.setScale({-2, 2});
  Object& child = world.root().addChild("child");
  child.place.setPosition({7, 9});
  child.place.setRotation(30);
  Affine before = child.place.world();
  child.setParent(object, Keep::World);
  Affine after = child.place.world();
  for (auto [a, b] : {std::pair{before.x, after.x}, {before.y, after.y}, {before.origin, after.origin}})
    EXPECT_LT(distance(a, b), 1e-4f);
}

struct Listener : Component {
  Subscriptions disposables;
};

TEST_F(SceneTest, AnEndedComponentHearsNothingMoreThoughItsMemoryLivesOnInTheFrame) {
  Property<int> level = 1;
  int heard = 0;
  auto& listener = object.add<Listener>();
  level.subscribe(listener.disposables, [&](int) { ++heard; });
  // The first call comes after the interval, not at once. The 2 expected below are the value told
  // on subscribing and the change to 2.
  world.every(1, listener.disposables, [&] { ++heard; });
  level = 2;
  EXPECT_EQ(heard, 2);
  object.destroy();
  // Set before the next frame, so the subscription must have ended with destroy() itself. The
  // frame of 2 that follows would make the timer due as well.
  level = 3;
  world.frame(2);
  EXPECT_EQ(heard, 2);
}
