// Sequences and animators: the order of what they report, and control from inside their own calls.
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/motion/AnimatorStates.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/World.hpp"

#include <string>
#include <vector>

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// Owns the sequences and keeps the log of what was reported. Chime is registered in `fields`,
// which lets the text of an animator's state call it by name.
struct Host : Component {
  std::vector<std::string> log;
  void Chime(std::string what) { log.push_back("chime " + what); }
  void fields(Fields& f) override { f.add<&Host::Chime>(this); }
};

struct MotionTest : testing::Test {
  World world;
  Object& object = world.root().addChild("object");
  Host& host = object.add<Host>();
  void run(float time, float step = 0.1f) {
    // Rounded to the nearest count, since a quotient that comes out just below a whole number
    // would otherwise lose a step.
    for (int i = 0; i < int(time / step + 0.5f); ++i) world.frame(step);
  }
  float x() { return object.place.position().x; }
};

TEST_F(MotionTest, StepsFollowEachOtherFromTheValuesTheyFind) {
  // The second move names only its target and has to start from the 100 that the first one left.
  // After 2.5 seconds it is halfway back.
  sequence(host).moveX(object, 100, 1, Ease::Linear).wait(1).moveX(object, 0, 1, Ease::Linear);
  run(0.5);
  EXPECT_NEAR(x(), 50, 0.1);
  run(1);
  EXPECT_NEAR(x(), 100, 0.1);
  run(1);
  EXPECT_NEAR(x(), 50, 0.1);
}

// How the HUD slides: out, then it stands until it is told to come back.
TEST_F(MotionTest, ACallMayPauseItsSequence) {
  Ref<Sequence> slide = &sequence(host);
  // The pause comes from inside the sequence's own step, and the move after it must not begin
  // until `play`. `keep` lets the finished sequence be restarted further down.
  slide->keep().moveX(object, 100, 1, Ease::Linear).call({&host, [&] { slide->pause(); }}).moveX(object, 0, 1);
  run(1.5);
  EXPECT_NEAR(x(), 100, 0.1);
  run(5);
  EXPECT_NEAR(x(), 100, 0.1);
  slide->play();
  run(1.5);
  EXPECT_NEAR(x(), 0, 0.1);
  slide->restart();
  run(0.5);
  EXPECT_NEAR(x(), 50, 0.1);
}

TEST_F(MotionTest, LoopsYoyoAndCompletesById) {
  int rounds = 0;
  // One way takes a second, so after 1.5 it is halfway back at 50. Completing it ends at the
  // target of 100, reports once and empties the reference.
  Ref<Sequence> swing = &sequence(host).id("swing").loop(Sequence::Loop::Yoyo).moveX(object, 100, 1, Ease::Linear);
  run(1.5);
  EXPECT_NEAR(x(), 50, 1);
  swing->onComplete.add({&host, [&] { ++rounds; }});
  world.sequences.completeAll("swing");
  run(0.1f);
  EXPECT_NEAR(x(), 100, 0.1);
  EXPECT_EQ(rounds, 1);
  EXPECT_FALSE(swing);
}

TEST_F(MotionTest, EndsWithItsOwnerAndSparesEndedTargets) {
  Object& other = world.root().addChild("other");
  // Two ways to lose an object: this sequence loses its target while its owner lives on, the next
  // one loses its owner and must leave the object at 50, where it was.
  sequence(host).moveX(other, 100, 1);
  sequence(other.add<Host>()).moveX(object, 100, 1, Ease::Linear);
  run(0.5);
  other.destroy();
  run(1);
  EXPECT_NEAR(x(), 50, 1);
}

// The first state is where an animator begins. Show takes half a second, calls Chime on the way
// and goes on to Idle by itself; Hide returns to Init in the same manner.
const AnimatorStates popup = AnimatorStates::fromText("popup", R"ui(state Init
state Show time=0.5 next=Idle
  move Body y="-1200 0"
  at 0.2 call=Chime(popup)
state Idle
state Hide time=0.2 next=Init
  move Body y="0 -1200"
)ui");

// Logs entered states with + and left ones with -, in the same log as the chimes, so that their
// order can be compared.
struct AnimatorTest : MotionTest {
  Object& body = object.addChild("Body");
  Animator& animator = object.add<Animator>();
  AnimatorTest() {
    animator.setStates(popup);
    animator.entered.add({&host, [this](const std::string& s) { host.log.push_back("+" + s); }});
    animator.left.add({&host, [this](const std::string& s) { host.log.push_back("-" + s); }});
  }
};

TEST_F(AnimatorTest, ReportsStatesFromItsOwnStepOnly) {
  animator.play("Show");
  // `play` only notes the wish; states change and report in the next frame. Init is entered and
  // left first even though Show was asked for at once.
  EXPECT_TRUE(host.log.empty());
  run(0.1f);
  EXPECT_THAT(host.log, ElementsAre("+Init", "-Init", "+Show"));
  run(0.6f);
  EXPECT_THAT(host.log, ElementsAre("+Init", "-Init", "+Show", "chime popup", "-Show", "+Idle"));
  EXPECT_EQ(body.place.offset(), Vec2(0, 0));
  EXPECT_TRUE(animator.isPlayedThrough("Idle"));
}

TEST_F(AnimatorTest, BeginsAnewWhenHiddenAndRemembersAPlay) {
  animator.play("Hide");
  run(0.1f);
  object.setActive(false);
  animator.play("Idle");
  // An unknown name must not replace the Idle that was asked for before it. Until the object is
  // shown again the state stays at Init.
  animator.play("NoSuchState");
  EXPECT_EQ(animator.state(), "Init");
  object.setActive(true);
  host.log.clear();
  run(0.1f);
  EXPECT_THAT(host.log, ElementsAre("+Init", "-Init", "+Idle"));
  animator.play("Hide");
  // Hiding drops what was asked for before it, so after showing only Init is entered. A `play`
  // during the hidden time, as above, is kept.
  object.setActive(false);
  object.setActive(true);
  host.log.clear();
  run(0.1f);
  EXPECT_THAT(host.log, ElementsAre("+Init"));
}

TEST_F(AnimatorTest, AnotherMachineForgetsWhatTheOldOneWasToPlay) {
  static const AnimatorStates single = AnimatorStates::fromText("single", "state Only");
  animator.play("Hide");
  animator.setStates(single);
  run(0.1f);
  EXPECT_EQ(animator.state(), "Only");
}

TEST_F(AnimatorTest, MayDestroyItselfInAnyReport) {
  // The object goes away while the animator is still reporting that it leaves Show, with Idle yet
  // to come. The frames after that must do without it.
  animator.left.add({&host, [this](const std::string& s) {
                       if (s == "Show") object.destroy();
                     }});
  animator.play("Show");
  run(2);
}

TEST_F(AnimatorTest, LoopsGoOnAfterAWeek) {
  static const AnimatorStates swing =
      AnimatorStates::fromText("swing", "state Swing time=1 loop=yes\n  move . x=\"0 60\"");
  animator.setStates(swing);
  // A week is 604800 seconds, where neighbouring floats are 1/16 apart. Adding 1/60 to such a time
  // would change nothing, so the loop has to keep its time small. From 0.25 to 0.75 of a round x
  // grows by half of 60.
  world.frame(7 * 24 * 3600);
  world.frame(0.25f);
  float before = object.place.offset().x;
  run(0.5f, 1 / 60.f);
  EXPECT_NEAR(object.place.offset().x - before, 30, 0.1);
}

TEST(AnimatorStates, MistakesNameTheLine) {
  // Each text has one mistake: an unknown word or key, an axis that doesn't exist, a next state
  // that is missing, something that is no number, or no state at all.
  for (auto text : {"state A\n  mov B x=1", "state A\n  move B z=1", "state A next=B", "state A\n  at x call=C",
                    "state A\n  move B x=one", "", "state A tme=3"})
    EXPECT_THROW(AnimatorStates::fromText("broken", text), FileError) << text;
}

}  // namespace
