// The order in which screens come and go, and what happens when the player does not wait for it.
#include "engine/audio/Audio.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/Prefab.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

#include <gmock/gmock.h>

using namespace engine;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::Not;

namespace {

// The hooks of the screens and the callbacks of the tests write into this one list, so it shows
// their order among each other. The fixture empties it before each test.
std::vector<std::string> steps;

struct Logged : UIBase {
  void OnShowBefore() override {
    UIBase::OnShowBefore();
    steps.push_back("ShowBefore");
  }
  void OnShowAfter() override {
    UIBase::OnShowAfter();
    steps.push_back("ShowAfter");
  }
  void OnHideBefore() override { steps.push_back("HideBefore"); }
  void OnHideAfter() override {
    UIBase::OnHideAfter();
    steps.push_back("HideAfter");
  }
};
// Its prefab has no Animator, so there is no animation to wait for when it shows or hides.
struct Plain : Logged {
  static constexpr UIPath path{"Plain"};
};
struct First : Logged {
  static constexpr UIPath path{"First"};
};
struct Second : Logged {
  static constexpr UIPath path{"Second"};
};
struct Third : Logged {
  static constexpr UIPath path{"Third"};
};
// The fixture writes no prefab for it, so it cannot be loaded until a test adds one.
struct Broken : Logged {
  static constexpr UIPath path{"Broken"};
};
// A part of the HUD that only remembers what the UI system last told it, so that tests can read in
// and top. Its type is All, and a call for None must pass it over.
struct Bar : Logged, IScreenAction {
  static constexpr UIPath path{"Bar"};
  bool in = true, top = false;
  std::vector<HUDType> HudType() const override { return {HUDType::All}; }
  bool IsScreenAction() const override { return in; }
  void ScreenAction(bool value) override { in = value; }
  bool IsScreenTopOn() const override { return top; }
  void ScreenTopOn(bool value) override { top = value; }
};
struct Sign : Component, IFloatingUI {
  static constexpr FloatUIPath path{"Sign", true, 20};
  void Init(Object&) override {}
  void Hide() override {}
};
// Takes Init and Hide from Sign, but its own path hides the inherited one.
struct Price : Sign {
  static constexpr FloatUIPath path{"Price", true, 5};
};
Known<Sign> sign{"Sign"};
Known<Price> price{"Price"};
Known<Plain> plain{"Plain"};
Known<First> first{"First"};
Known<Second> second{"Second"};
Known<Third> third{"Third"};
Known<Broken> broken{"Broken"};
Known<Bar> bar{"Bar"};

struct UISystemTest : testing::Test {
  World world;
  Screen screen{world, {1080, 1920}};
  GameRoot root;
  // Fetched through GameRoot, so root must be declared before it and already exist.
  UISystem& ui = GameRoot::UISystem();
  TemporaryFolder assets;

  UISystemTest() {
    if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
    // Show and Hide last 0.2 seconds each. The tests build on that: run(0.1f) stops in the middle
    // of one, and run(1) outlasts it.
    assets.write("prefabs/anim/Short.anim",
                 "state Init\nstate Show time=0.2 next=Idle\nstate Idle\nstate Hide time=0.2 next=Init");
    for (std::string name : {"First", "Second", "Third"})
      assets.write("prefabs/" + name + ".ui", name + " Page with=\"Canvas Animator\" states=Short\n  Group Body");
    assets.write("prefabs/Plain.ui", "Plain Page with=Canvas");
    assets.write("prefabs/Bar.ui", "Bar Page uiType=Page with=Canvas");
    useAssets(assets / "");
    steps.clear();
    ui.UIRootT = &screen.ui();
    ui.HUDUIRootT = &screen.hud();
    ui.WorldCanvas = &screen.worldUI();
    ui.LockScreen = &screen.ui().addChild("Lock");
    // Inactive from the start, and the tests expect it to be so again once a screen has settled,
    // even after a failed animation.
    ui.LockScreen->setActive(false);
  }
  ~UISystemTest() override {
    // Several tests write other contents under the same prefab names, so nothing loaded may be
    // left for the next one.
    Prefab::forgetAll();
    useAssets("");
  }

  // Opens a screen whose two callbacks write into the same list as its hooks.
  template <class T>
  void open() {
    ui.OpenUI<T>([](T&) { steps.push_back("OnLoad"); }, [] { steps.push_back("OnClose"); });
  }
  void run(float seconds) {
    // Goes on in frames of 0.02 seconds, about five for run(0.1f). Any rest still takes a whole
    // frame.
    for (; seconds > 0; seconds -= 0.02f) world.frame(0.02f);
  }
  int order(UIBase* screen) { return screen->canvas().order; }
};

TEST_F(UISystemTest, ScreensComeAndGoInTheSameOrder) {
  open<First>();
  run(1);
  ui.CloseUI<First>();
  run(1);
  EXPECT_THAT(steps, ElementsAre("OnLoad", "ShowBefore", "ShowAfter", "OnClose", "HideBefore", "HideAfter"));
  steps.clear();
  open<Plain>();
  run(1);
  // No frame runs after this: without an animation the whole hide happens within the call. OnLoad
  // comes only after the show here, and there is no HideBefore.
  ui.CloseUI<Plain>();
  EXPECT_THAT(steps, ElementsAre("ShowBefore", "ShowAfter", "OnLoad", "OnClose", "HideAfter"));
}

// Whatever the player does at whatever moment, each show has its hide, and the back key closes what is left.
TEST_F(UISystemTest, ImpatienceEndsWell) {
  // The expected steps cover the action and the second after it; isOpen is the state before the
  // closing back key.
  struct Case {
    const char* what;
    std::function<void()> does;
    std::vector<std::string> expected;
    bool isOpen;
  };
  std::vector<std::string> show{"OnLoad", "ShowBefore", "ShowAfter"}, hide{"OnClose", "HideBefore", "HideAfter"};
  // Takes the first list by value, so show and hide stay whole for the other cases.
  auto both = [](std::vector<std::string> a, const std::vector<std::string>& b) {
    a.insert(a.end(), b.begin(), b.end());
    return a;
  };
  // Opening twice while loading gives one show. Closing during the show leaves out ShowAfter but
  // runs the full hide. The back key has no effect while the screen loads or shows, and a second
  // press during the hide adds nothing.
  std::vector<Case> cases{
      {"opened twice while loading", [this] { open<First>(), open<First>(); }, show, true},
      {"closed during the show", [this] { open<First>(), run(0.1f), ui.CloseUI<First>(); },
       both({"OnLoad", "ShowBefore"}, hide), false},
      {"opened again during the hide", [this] { open<First>(), run(1), ui.CloseUI<First>(), run(0.1f), open<First>(); },
       both(both(show, hide), show), true},
      {"the back key while loading", [this] { open<First>(), ui.ClosePopupBackBtn(); }, show, true},
      {"the back key during the show", [this] { open<First>(), run(0.1f), ui.ClosePopupBackBtn(); }, show, true},
      {"the back key", [this] { open<First>(), run(1), ui.ClosePopupBackBtn(); }, both(show, hide), false},
      {"the back key twice", [this] { open<First>(), run(1), ui.ClosePopupBackBtn(), ui.ClosePopupBackBtn(); },
       both(show, hide), false},
  };
  for (auto& one : cases) {
    SCOPED_TRACE(one.what);
    // Takes away the screen of the case before, so that each one starts from loading. It comes
    // before the clearing, so any steps it causes are not counted.
    ui.UnLoadUIAll();
    steps.clear();
    one.does();
    run(1);
    EXPECT_THAT(steps, ElementsAreArray(one.expected));
    EXPECT_EQ(ui.isOpenUI<First>(), one.isOpen);
    EXPECT_FALSE(ui.LockScreen->activeSelf());
    // Some cases leave First open and others do not; in both the count must end at 0.
    ui.ClosePopupBackBtn();
    run(1);
    EXPECT_EQ(ui.GetOpenPopupCount(), 0);
  }
}

// A message may come while another stands there, and both openers wait for the player.
TEST_F(UISystemTest, EverybodyWhoOpenedAScreenLearnsOfItsEnd) {
  for (bool cacheMode : {true, false}) {
    ui.cacheMode = cacheMode;
    steps.clear();
    ui.OpenUI<First>({}, [] { steps.push_back("one"); });
    run(1);
    // First is already open, so this adds one more listener but no second show, and a single close
    // calls both in the order they came.
    ui.OpenUI<First>({}, [] { steps.push_back("two"); });
    ui.CloseUI<First>();
    run(1);
    EXPECT_THAT(steps, ElementsAre("ShowBefore", "ShowAfter", "one", "two", "HideBefore", "HideAfter"));
  }
}

// A quick tap is meant for the screen that the player saw. One that has only just come feels nothing, nor does one that
// goes, nor whatever that one covered.
TEST_F(UISystemTest, ScreensFeelNoTapsWhileTheyComeAndGo) {
  // Replaces the fixture's prefabs before either is loaded. The button fills the page and hides it
  // when tapped.
  for (std::string name : {"First", "Second"})
    assets.write(
        "prefabs/" + name + ".ui",
        name + " Page with=\"Canvas Animator\" states=Short\n  Button Btn size=* with=TouchArea onClick=Page.Hide");
  auto tap = [this] {
    // The middle of the screen of 1080 by 1920, so the tap meets the button of whichever page
    // takes it.
    screen.input.down({540, 960});
    run(0.04f);
    screen.input.up({540, 960});
    run(0.04f);
  };
  ui.OpenUI<First>();
  run(1);
  ui.OpenUI<Second>();
  run(0.1f);
  tap();
  // With the 0.1 seconds before and the tap's 0.08, about 0.48 have gone by, well beyond the show
  // of 0.2, so the next tap counts.
  run(0.3f);
  EXPECT_EQ(ui.GetOpenPopupCount(), 2) << "too early";
  tap();
  EXPECT_EQ(ui.GetOpenPopupCount(), 1);
  // Second no longer counts as open, but its hide is still running. This tap must reach neither it
  // nor First beneath it.
  tap();
  run(0.3f);
  EXPECT_TRUE(ui.isOpenUI<First>()) << "meant for the one that was closing";
  tap();
  EXPECT_EQ(ui.GetOpenPopupCount(), 0);
}

TEST_F(UISystemTest, PopupsStackAndTheHudMakesRoom) {
  open<Bar>();
  run(0.1f);
  Bar& hud = *ui.GetUI<Bar>();
  open<First>();
  open<Second>();
  open<Third>();
  run(1);
  // The first popup gets 10000 and each one above it 100 more. When Second closes, Third moves
  // down from 10200 to 10100, so no gap stays.
  EXPECT_EQ(order(ui.GetUI<First>()), 10000);
  EXPECT_EQ(order(ui.GetUI<Second>()), 10100);
  EXPECT_EQ(order(ui.GetUI<Third>()), 10200);
  EXPECT_FALSE(hud.in);
  float usual = SoundPlayer::Instance()->BGM_VOLUME();
  // While popups are open the music plays at 0.8 of its usual volume.
  EXPECT_FLOAT_EQ(Audio::current().musicVolume(), 0.8f * usual);
  ui.CloseUI<Second>();
  EXPECT_EQ(order(ui.GetUI<Third>()), 10100);
  ui.ScreenTopOn(true, UIBase::HUDType::None);
  EXPECT_FALSE(hud.top);
  ui.ScreenTopOn(true, UIBase::HUDType::All);
  EXPECT_TRUE(hud.top);
  // Must undo everything at once: the bar comes back in, leaves the top, and the music returns to
  // its usual volume.
  ui.ClosePopupAll();
  EXPECT_TRUE(hud.in);
  EXPECT_FALSE(hud.top);
  EXPECT_FLOAT_EQ(Audio::current().musicVolume(), usual);
}

TEST_F(UISystemTest, WhoeverWaitsForAScreenGetsThatOne) {
  // Asking with a callback only waits and opens nothing. First is never opened, so its callback
  // stays silent and the last check finds no such screen.
  ui.GetUI<First>([](First&) { steps.push_back("First"); });
  ui.GetUI<Second>([](Second&) { steps.push_back("Second"); });
  ui.OpenUI<Second>();
  run(0.05f);
  EXPECT_THAT(steps, AllOf(Contains("Second"), Not(Contains("First"))));
  EXPECT_EQ(ui.GetUI<First>(), nullptr);
}

TEST_F(UISystemTest, WithLittleMemoryPopupsGoWhenTheyClose) {
  ui.cacheMode = false;
  open<First>();
  run(1);
  ui.CloseUI<First>();
  // Half of the hide's 0.2 seconds, so the old copy is still there when the next one is asked for.
  // Its end must not take the new one along.
  run(0.1f);
  open<First>();  // while the last one is still leaving
  run(1);
  EXPECT_EQ(ui.GetOpenPopupCount(), 1);
  ui.CloseUI<First>();
  run(1);
  // Without the cache a closed popup is destroyed, not kept for the next time.
  EXPECT_EQ(ui.GetUI<First>(), nullptr);
  EXPECT_EQ(screen.ui().children().size(), 1u) << "only the lock is left";
}

TEST_F(UISystemTest, LabelsLieInTheirOrderAndGoWithWhatTheyFollow) {
  for (std::string name : {"Sign", "Price"}) assets.write("prefabs/" + name + ".ui", name + " Label");
  auto& machine = screen.ui().addChild("Machine").add<Plain>();
  ui.LoadFloatingUI<Sign>({&machine, [](Sign&) {}});
  ui.LoadFloatingUI<Price>({&machine, [](Price&) {}});
  run(0.05f);
  auto& labels = screen.worldUI().children();
  ASSERT_EQ(labels.size(), 2u);
  // Price was asked for second, but its path carries 5 and that of Sign 20, and the lower number
  // comes first.
  EXPECT_EQ(labels[0]->name, "Price");
  EXPECT_EQ(labels[1]->name, "Sign");
  ui.LoadFloatingUI<Price>({&machine, [](Price&) {}});
  machine.object.destroy();
  run(0.05f);
  EXPECT_EQ(labels[0]->children().size(), 1u);
}

TEST_F(UISystemTest, AScreenWithoutItsAnimationOpensAndCloses) {
  assets.write("prefabs/First.ui", "First Page with=\"Canvas Animator\" states=Missing");
  open<First>();
  run(0.1f);
  EXPECT_FALSE(ui.LockScreen->activeSelf());
  // With no animation to be found, First behaves like Plain: the close is complete within this
  // call, and the steps come in the same order as there.
  ui.ClosePopupBackBtn();
  EXPECT_THAT(steps, ElementsAre("ShowBefore", "ShowAfter", "OnLoad", "OnClose", "HideAfter"));
}

// Callers that wait for it to be closed go on.
TEST_F(UISystemTest, AFailedScreenIsPassedOverAndCanBeOpenedLater) {
  open<Broken>();
  run(0.1f);
  // A failed load calls only the closing callback; neither OnLoad nor any hook runs.
  EXPECT_THAT(steps, ElementsAre("OnClose"));
  // The failure must not be remembered: once the prefab exists, the same call opens the screen as
  // usual.
  assets.write("prefabs/Broken.ui", "Broken Page with=Canvas");
  open<Broken>();
  run(0.1f);
  EXPECT_THAT(steps, ElementsAre("OnClose", "ShowBefore", "ShowAfter", "OnLoad"));
}

}  // namespace
