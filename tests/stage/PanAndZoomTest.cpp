// The camera in the player's hands: where drags, pinches and focus moves lead, and what a tap reaches.
#include "engine/audio/Audio.hpp"
#include "engine/platform/Display.hpp"
#include "engine/Prefab.hpp"
#include "engine/render/Painter.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/ClickCallback.hpp"
#include "stage/PanAndZoom.hpp"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// One unit of the world is 80 pixels at size 10, and the view is 10 units wide.
struct PanAndZoomTest : testing::Test {
  World world;
  Screen screen{world, {800, 1600}};
  GameRoot root;
  // Made after world and screen, because make puts the camera into this test's world; camera below
  // is then taken from it. The order of these members matters.
  PanAndZoom& view = make(
      "Camera Eye view=10 with=PanAndZoom useBounds=yes boundMinX=-40 boundMaxX=40 boundMinY=-40 boundMaxY=40", *this);
  Camera& camera = *view.cam;

  static PanAndZoom& make(std::string_view file, PanAndZoomTest& test) {
    PanAndZoom& made = *test.show(file).get<PanAndZoom>();
    made.maxZoomOutSize = 30;
    return made;
  }
  Object& show(std::string_view file) {
    Object& object = Prefab::fromText("test", file).instantiate(world.root());
    object.setActive(true);
    return object;
  }
  Vec2 at() { return camera.object.place.worldPosition(); }
  void run(float seconds) {
    for (float step = 0.02f; seconds > 0; seconds -= step) world.frame(step);
  }
  // The finger rests for the given time after it has moved, and the frames around it add a little.
  // Both the way and the time decide whether this is a tap or a drag.
  void touch(Vec2 from, Vec2 to, float time) {
    screen.input.down(from);
    world.frame(0.01f);
    screen.input.move(to);
    world.frame(time);
    screen.input.up(to);
    world.frame(0.01f);
  }
};

TEST_F(PanAndZoomTest, TheStageFollowsTheFingerUpToTheBoundsAndGlidesOn) {
  // The place under the finger has to stay under it: 200 pixels to the right move the view 2.5
  // units to the left.
  Vec2 held = camera.toWorld({100, 200});
  screen.input.down({100, 200});
  world.frame(0.02f);
  screen.input.move({300, 150});
  world.frame(0.02f);
  EXPECT_NEAR(distance(camera.toWorld({300, 150}), held), 0, 1e-3);
  screen.input.up({300, 150});
  Vec2 released = at();
  run(3);
  EXPECT_LT(at().x, released.x - 0.1f) << "it glides in the same direction";
  Vec2 rest = at();
  run(0.2f);
  EXPECT_EQ(at(), rest);
  EXPECT_FALSE(view.moving);

  // A stroke pulls the view by up to 790 / 80, nearly 10 units, to the left, and further down. Ten
  // of them go past the bounds, where the view stops at -40 + 5 and -40 + 10.
  for (int i = 0; i < 10; ++i) touch({0, 0}, {790, 1590}, 0.1f);
  run(3);
  EXPECT_EQ(at(), (Vec2{-35, -30})) << "half a view from the corner of the bounds";
}

TEST_F(PanAndZoomTest, AVeryWideWindowShowsNothingBeyondTheBounds) {
  // At size 10 this window would show 100 units across, but the bounds are only 80 apart. The view
  // has to shrink to 80 and can then stand only in the middle.
  screen.resize({4000, 800});
  run(0.1f);
  EXPECT_NEAR(camera.worldSize().x, 80, 1e-3);
  EXPECT_NEAR(at().x, 0, 1e-3);
}

TEST_F(PanAndZoomTest, ANarrowWindowShowsAgainWhatItShowedBeforeItWasWide) {
  view.FocusPositionImmediately({-25, 5}, 8);
  run(0.1f);
  screen.resize({4000, 800});
  run(0.1f);
  // The view fills the bounds from side to side, so this drag can't move it sideways and must not
  // replace the remembered -25. It may move it up or down, so y isn't checked at the end.
  touch({1000, 200}, {1500, 300}, 0.1f);  // there is nothing to see at the sides
  run(3);
  screen.resize({800, 1600});
  run(0.1f);
  EXPECT_NEAR(at().x, -25, 1e-3);
  EXPECT_NEAR(camera.size, 8, 1e-3);
}

TEST_F(PanAndZoomTest, ATimeThatStandsStillLosesNothing) {
  world.speed = 0;
  touch({100, 200}, {300, 150}, 0.1f);
  world.speed = 1;
  run(1);
  // The 200 pixels are 2.5 units, and nothing is added for gliding on, although no time passed
  // during the drag.
  EXPECT_NEAR(at().x, -2.5f, 1e-3);
}

TEST_F(PanAndZoomTest, PinchingKeepsThePlaceBetweenTheFingers) {
  struct Case {
    float from, to, size;
  };
  // The size changes by from / to: 10 * 200 / 250 is 8. From 200 to 800 would give 2.5, but the
  // size stops at 5. From 600 to 200 would give 30, and that change is left out as a whole.
  for (auto [from, to, size] : {Case{200, 400, 5}, Case{200, 250, 8}, Case{200, 800, 5}, Case{400, 200, 20},
                                Case{600, 200, 10 /* dropped: the limit is 30 */}}) {
    view.FocusPositionImmediately({0, 0}, 10);
    // This point lies away from the middle of the screen at 800, so zooming about the screen's
    // middle instead would be noticed.
    Vec2 middle{400, 500};
    Vec2 between = camera.toWorld(middle);
    screen.input.down(middle - Vec2{from / 2, 0}, 0);
    screen.input.down(middle + Vec2{from / 2, 0}, 1);
    world.frame(0.01f);
    screen.input.move(middle - Vec2{to / 2, 0}, 0);
    screen.input.move(middle + Vec2{to / 2, 0}, 1);
    world.frame(0.01f);
    EXPECT_FLOAT_EQ(camera.size, size) << from << " -> " << to;
    EXPECT_NEAR(distance(camera.toWorld(middle), between), 0, 1e-3) << from << " -> " << to;
    screen.input.up(middle, 0);
    screen.input.up(middle, 1);
    // Time for the view to come to rest, so that no movement reaches into the next case.
    run(2);
  }
}

TEST_F(PanAndZoomTest, AFastWheelZoomsAsFarAsItCan) {
  // Three steps at once end at 20, where a single step also leads from size 10 in the tests below.
  screen.input.turnWheel(-3);
  world.frame(0.01f);
  EXPECT_FLOAT_EQ(camera.size, 20) << "the limit is 30";
}

TEST_F(PanAndZoomTest, WhereNothingIsLeftToZoomTheWheelMovesTheView) {
  // The window is 16 times as wide as high, so with 80 units across the size can be 2.5 at most.
  screen.resize({8000, 500});
  run(0.1f);
  Vec2 before = at();
  screen.input.turnWheel(1);
  run(0.1f);
  EXPECT_GT(at().y, before.y);
  EXPECT_FLOAT_EQ(at().x, before.x);
  // However far the wheel is turned, the lower edge of the view stops at the bounds; size is half
  // the view's height.
  screen.input.turnWheel(-100);
  run(0.1f);
  EXPECT_NEAR(at().y, -40 + camera.size, 1e-3);

  screen.resize({800, 1600});
  run(0.1f);
  screen.input.turnWheel(-1);
  run(0.1f);
  EXPECT_FLOAT_EQ(camera.size, 20) << "a narrow window has more to show";
}

TEST_F(PanAndZoomTest, TheWheelZoomsOverLabelsAndNotOverPages) {
  struct Label : Component, IFloatingUI {
    void Init(Object&) override {}
    void Hide() override {}
  };
  auto cover = [&](Object& root) -> Object& {
    Object& widget = Prefab::fromText("test", "Group Widget size=\"900 900\" with=TouchArea").instantiate(root);
    widget.setActive(true);
    // Without this check a widget that misses the pointer would let the wheel through and prove
    // nothing.
    EXPECT_TRUE(screen.isOverUI({400, 800}));
    return widget;
  };
  auto zooms = [&] {
    float before = camera.size;
    screen.input.move({400, 800});
    // Turns to the side where there is room, in from above 10 and out otherwise, so that a limit
    // can't be mistaken for a blocked wheel.
    screen.input.turnWheel(before > 10 ? 1 : -1);
    run(0.1f);
    return camera.size != before;
  };
  Object& onStage = cover(screen.worldUI());
  EXPECT_TRUE(zooms());
  onStage.destroy();
  Object& onScreen = cover(screen.ui());
  EXPECT_FALSE(zooms());
  // The same widget stopped the wheel just before, so only the added IFloatingUI can make the
  // difference.
  onScreen.add<Label>();
  EXPECT_TRUE(zooms());
}

TEST_F(PanAndZoomTest, FocusMovesThereAndBackToTheSizeBefore) {
  int ended = 0;
  view.OnFoucusEnd.add({&view, [&] { ++ended; }});
  view.FocusPosition({12, -7}, 6);
  run(1);
  EXPECT_EQ(ended, 0);
  run(1.5f);
  EXPECT_EQ(ended, 1);
  EXPECT_NEAR(distance(at(), {12, -7}), 0, 0.01);
  EXPECT_FLOAT_EQ(camera.size, 6);
  view.FocusOutBackup();
  run(2.5f);
  EXPECT_FLOAT_EQ(camera.size, 10);
  // Going back to the old size isn't reported as the end of a focus.
  EXPECT_EQ(ended, 1);

  Object& truck = world.root().addChild("Truck");
  truck.place.setWorldPosition({100, 3});
  view.FollowCameraPos(truck, 8);
  run(0.1f);
  EXPECT_EQ(at(), (Vec2{100, 3})) << "beyond the bounds";
  // Following ignores the bounds, but they hold again once the followed object is gone. The view
  // is then moved in until its right edge lies at 40.
  truck.destroy();
  run(0.1f);
  EXPECT_NEAR(at().x, 40 - camera.worldSize().x / 2, 1e-3) << "back to the edge";
}

TEST_F(PanAndZoomTest, ThePlayersOwnSizeComesBackWhateverTheViewWasShown) {
  view.FocusPosition({12, -7}, 6);
  run(2.5f);
  // This focus starts from size 6 and the third one on the way back, yet neither 6 nor a size in
  // between may replace the player's own 10.
  view.FocusPosition({0, 0}, 7);
  run(1);
  view.FocusOutBackup();
  run(0.3f);
  view.FocusPosition({12, -7}, 6);  // while it goes back
  run(2.5f);
  view.FocusOutBackup();
  run(2.5f);
  EXPECT_FLOAT_EQ(camera.size, 10);

  screen.input.turnWheel(-1);
  world.frame(0.01f);
  view.FocusPosition({12, -7}, 6);
  run(1);
  // The turn before the focus made 20 the player's size; this one comes during the move and must
  // not change it.
  screen.input.turnWheel(-1);  // too early
  world.frame(0.01f);
  view.FocusOutBackup();
  run(2.5f);
  EXPECT_FLOAT_EQ(camera.size, 20);

  // Here the size can be 8 at most, so the 20 can't be shown when the focus ends. It has to be
  // remembered until the window is narrow again.
  screen.resize({4000, 800});
  view.FocusPosition({-25, 5}, 6);
  run(2.5f);
  view.FocusOutBackup();
  run(2.5f);
  screen.resize({800, 1600});
  run(0.1f);
  EXPECT_FLOAT_EQ(camera.size, 20) << "there was no room for it in the wide window";
  EXPECT_NEAR(at().x, -25, 0.01);
}

TEST_F(PanAndZoomTest, OnlyShortTouchesTapAndTheNearestThingTakesThem) {
  if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
  // Counts all clicks played so far, so a case looks at the difference.
  auto clicks = [] { return std::ranges::count(Audio::current().played(), "btn"); };
  std::vector<std::string> heard;
  auto listen = [&](std::string_view file) {
    Object& thing = show(file);
    thing.get<ClickCallback>()->OnCallback.add({&thing, [&, name = thing.name] { heard.push_back(name); }});
  };
  // The middle of the screen is 0, 0, where Far and Near overlap and Near's centre is closer. 200
  // pixels higher, at y 2.5, only Far is left. Other lies at x 4 but has a different tag from its
  // target, so it stays silent.
  listen("BoxCollider Far pos=\"0 1\" box=\"4 4\" tag=Truck with=ClickCallback targetTagName=Truck");
  listen("BoxCollider Near pos=\"0 0\" box=\"4 4\" tag=Slot with=ClickCallback targetTagName=Slot");
  listen("BoxCollider Other pos=\"4 0\" box=\"2 2\" tag=Tree with=ClickCallback targetTagName=Truck");
  view.OnTapElsewhere.add({&view, [&] { heard.push_back("labels go"); }});

  struct Case {
    Vec2 from, to;
    float time;
    std::vector<std::string> expected;
  };
  Vec2 middle{400, 800};
  for (auto& [from, to, time, expected] : std::vector<Case>{
           {middle, middle, 0.1f, {"Near"}},
           {middle + Vec2{0, 200}, middle + Vec2{0, 200}, 0.1f, {"Far", "labels go"}},
           {middle + Vec2{320, 0}, middle + Vec2{320, 0}, 0.1f, {"labels go"}},
           {middle, middle + Vec2{61, 0}, 0.1f, {}},
           {middle, middle, 0.41f, {}},
       }) {
    heard.clear();
    auto before = clicks();
    // A drag among the cases moves the view, which would shift the things under the next touch.
    view.FocusPositionImmediately({0, 0}, 10);
    touch(from, to, time);
    EXPECT_EQ(heard, expected) << to.x << " " << to.y << " after " << time;
    // Only a thing that takes the tap makes the sound; a tap that just sends the labels away is
    // silent.
    bool isAnswered = !expected.empty() && expected[0] != "labels go";
    EXPECT_EQ(clicks(), before + isAnswered) << to.x << " " << to.y << " after " << time;
  }

  heard.clear();
  screen.input.down(middle);
  screen.input.up(middle);
  world.frame(0.1f);
  EXPECT_THAT(heard, ElementsAre("Near")) << "a whole tap within one slow frame";
  show("Canvas Page").setParent(screen.ui());
  Object& button = Prefab::fromText("test", "Group Widget size=\"400 400\" with=TouchArea").instantiate(screen.ui());
  // The list isn't cleared from here on, so the one old entry shows that neither the tap within a
  // frame nor the longer one got past the button.
  button.setActive(true);
  screen.input.down(middle);
  screen.input.up(middle);
  world.frame(0.1f);
  touch(middle, middle, 0.1f);
  EXPECT_THAT(heard, ElementsAre("Near")) << "widgets keep their taps";
}

TEST_F(PanAndZoomTest, ABackgroundIsAQuarterAsLargeAndOutOfFocus) {
  Display display{{.title = "", .size = {8, 8}, .headless = true}};
  Sprites::current().load("Atlas_UI_Dynamic");
  screen.painter = display.painter();
  show("Sprite Machine sprite=Dynamic_Icon_Machine_101_01");
  // The largest step in the lowest byte between neighbouring pixels: a sharp edge gives a high
  // number, a blurred one a low number.
  auto hardestEdge = [](Texture& picture) {
    int hardest = 0;
    for (size_t i = 1; i < picture.pixels().size(); ++i)
      hardest = std::max(hardest, std::abs(int(picture.pixels()[i] & 255) - int(picture.pixels()[i - 1] & 255)));
    return hardest;
  };
  auto sharp = view.TakeScreenShot(false), soft = view.TakeScreenShot(true);
  // The painter belongs to the local display, while screen outlives this test's body, so it must
  // not keep the pointer.
  screen.painter = nullptr;
  Sprites::current().release("Atlas_UI_Dynamic");
  EXPECT_EQ(sharp->width(), 800);
  EXPECT_EQ(soft->width(), 200);
  // An empty picture would pass the comparison below, so the soft one has to show something.
  EXPECT_GT(hardestEdge(*soft), 0);
  EXPECT_LT(hardestEdge(*soft) * 3, hardestEdge(*sharp));
}

}  // namespace
