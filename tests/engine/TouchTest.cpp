// What a finger reaches: the topmost thing under it and nothing behind; and what widgets do about it.
#include "engine/Prefab.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/Toggle.hpp"
#include "engine/World.hpp"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

// Global, so that listeners can write to it without capturing the fixture. The constructor empties
// it for each test.
std::vector<std::string> heard;  // in order

struct TouchTest : testing::Test {
  World world;
  // Declared after the world it is built on. The middle of this screen is {540, 960}, where most
  // of the taps go.
  Screen screen{world, {1080, 1920}};

  TouchTest() { heard.clear(); }
  // Runs a frame of no length after the activation, so the world has dealt with the new objects
  // before a test touches them. The returned object belongs to the tree.
  Object& show(std::string_view text, Object* parent = nullptr) {
    Object& object = Prefab::fromText("test", text).instantiate(parent ? *parent : screen.ui());
    object.setActive(true);
    world.frame(0);
    return object;
  }
  // Reaches buttons below inactive objects too: Dim is heard later although its Popup is hidden at
  // this point. Buttons that are created afterwards are not listened to.
  void listen(Object& top) {
    for (Button* button : top.below<Button>()) {
      button->onClick.add({button, [button] { heard.push_back(button->object.name); }});
      button->onRefused.add({button, [button] { heard.push_back("no " + button->object.name); }});
    }
  }
  // Gives the press and the release a frame each, so a tap takes 0.02 seconds. Tests that count
  // time have to include this.
  void tap(Vec2 pixel) {
    screen.input.down(pixel);
    world.frame(0.01f);
    screen.input.up(pixel);
    world.frame(0.01f);
  }
  // Forgets what was heard earlier and returns only what this tap caused; tap alone lets the list
  // grow.
  std::vector<std::string> tapped(Vec2 pixel) {
    heard.clear();
    tap(pixel);
    return heard;
  }
};

TEST_F(TouchTest, TheTopmostGraphicDecides) {
  // The picture inside Low takes touches but is no button, so a tap on it goes up to the button
  // that holds it.
  Object& page = show(R"(Canvas Page order=100
  Button Low size="400 400" with=TouchArea
    TouchArea Picture size="50 50"
  Button High at=bottomleft size="100 100" with=TouchArea
  Canvas Popup order=10 active=no
    Button Dim with=TouchArea)");
  listen(page);
  Vec2 middle{540, 960};
  EXPECT_THAT(tapped(middle), ElementsAre("Low")) << "the button above the picture";

  Object& popup = *page.find("Popup");
  popup.setActive(true);
  EXPECT_THAT(tapped(middle), ElementsAre("Low")) << "the order number decides, not the tree";
  // Now above the page's 100. With 10 the popup lost, although it stands deeper in the tree.
  popup.get<Canvas>()->order = 101;
  EXPECT_THAT(tapped(middle), ElementsAre("Dim"));
  popup.alpha = 0;
  EXPECT_THAT(tapped(middle), ElementsAre("Dim")) << "invisible, yet in the way";
  popup.find("Dim")->get<Button>()->setInteractable(false);
  EXPECT_THAT(tapped(middle), ElementsAre("no Dim")) << "disabled, yet in the way";
  popup.setActive(false);
  EXPECT_THAT(tapped({50, 50}), ElementsAre("High"));
  // Moves High away from the corner. Low covers 340 to 740 across and the popup is hidden, so
  // nothing is left under {50, 50}.
  page.find("High")->place.setPosition({2000, 0});
  EXPECT_FALSE(screen.isOverUI({50, 50}));
}

TEST_F(TouchTest, AButtonMayHideOrDestroyItselfAndItsPage) {
  Object& page = show(
      "Group Page\n  Button Hides size=\"100 100\" with=TouchArea\n  Button Ends at=top size=\"100 100\" "
      "with=TouchArea");
  // A Ref turns false once its object is destroyed, which is asked below; a plain reference would
  // dangle.
  Ref<Object> hides = page.find("Hides");
  hides->get<Button>()->onClick.add({&page, [&] { hides->setActive(false); }});
  hides->get<Button>()->onUp.add({&page, [] { heard.push_back("up"); }});
  // The page goes while a click on its own child is still being handled, so the call has to get
  // back without touching what is gone.
  page.find("Ends")->get<Button>()->onClick.add({&page, [&page] { page.destroy(); }});
  tap({540, 960});
  EXPECT_FALSE(hides->active());
  EXPECT_THAT(heard, ElementsAre("up"));
  hides->setActive(true);
  // Destroys the button between press and release: the release then finds the finger's target
  // missing.
  hides->get<Button>()->onDown.add({&page, [&] { hides->destroy(); }});
  tap({540, 960});
  EXPECT_FALSE(hides);
  tap({540, 1900});
  EXPECT_TRUE(screen.ui().children().empty());
}

TEST_F(TouchTest, LabelsOnTheStageComeBeforeCollidersAndEndWithTheCamera) {
  Object& stage = show(R"(Group Stage
  Group Back pos="0 1" with="Sprite BoxCollider" box="4 4" tag=Back
  Group Front pos="0 -1" with="Sprite BoxCollider" box="4 4" tag=Front
  Group Raised pos="0 3" with="Sprite BoxCollider" Sprite.order=5 box="1 7" tag=Raised
  Group First pos="0 2" with="Sprite BoxCollider" box="1 5" comesFirst=yes tag=First
  Canvas Label
    Button Sign size="1 1" with=TouchArea
  Camera Eye view=20)",
                       &world.root());
  // The stage hangs below the world's root and not below the screen's UI, so its Canvas is reached
  // through the camera.
  listen(stage);
  Camera& camera = *screen.camera();
  EXPECT_THAT(tapped({540, 960}), ElementsAre("Sign"));
  std::vector<std::string> tags;
  for (BoxCollider* hit : BoxCollider::at(camera.toWorld({540, 960}))) tags.push_back(hit->object.tag);
  // All four boxes contain the origin; Raised, for example, spans 3 - 3.5 to 3 + 3.5. comesFirst
  // beats even a sprite order of 5, which in turn beats Front and Back.
  EXPECT_THAT(tags, ElementsAre("First", "Raised", "Front", "Back"));

  // A view of 20 is the distance from the middle to the upper edge: 960 / 20 = 48 pixels a unit,
  // so y = -1 lies 48 pixels below the middle.
  EXPECT_EQ(screen.boxOf(*stage.find("Front")).center(), Vec2(540, 960 - 48));

  // Half the width is 540 / 48 = 11.25 units, so this is the upper right corner.
  Vec2 corner = camera.toScreen({11.25f, 20});
  EXPECT_EQ(corner, Vec2(1080, 1920));
  camera.setEnabled(false);
  EXPECT_THAT(tapped({540, 960}), ElementsAre());
  EXPECT_EQ(camera.toScreen({11.25f, 20}), corner) << "still knows where things are";
}

TEST_F(TouchTest, WhatCostsSomethingFeelsNoTapThatWasMeantForWhatWasThereBefore) {
  Object& page = show(R"(Group Page
  Button Open size="400 400" with=TouchArea
  Button Buy size="400 400" with=TouchArea costs=yes active=no)");
  Object &open = *page.find("Open"), &buy = *page.find("Buy");
  listen(page);
  // Both buttons have the same place and size, so the next tap there would land on Buy.
  open.get<Button>()->onClick.add({&page, [&] {
                                     open.setActive(false);
                                     buy.setActive(true);
                                   }});
  struct Tap {
    float after;  // the last one
    // Counted from the middle, where Open was pressed, and not from the tap before.
    Vec2 aside;
  };
  struct Case {
    const char* what;
    std::vector<Tap> taps;
    std::vector<std::string> felt;
  };
  // Near the old tap, 0.8 seconds is too soon and 1.1 is enough; 40 by 40 pixels, about 57 in
  // length, still counts as near and 70 does not. Even far away, 0.5 is too soon. In the row of
  // four, each tap adds 0.02 seconds, so they begin at 0.3, 0.62, 0.94 and 1.26, and only the last
  // is felt.
  const Case cases[] = {
      {"it has just come", {{0.5f, {150, 0}}}, {}},
      {"at once", {{0.8f, {}}}, {}},
      {"a finger trembles", {{0.8f, {40, 40}}}, {}},
      {"in another place", {{0.8f, {70, 0}}}, {"Buy"}},
      {"later", {{1.1f, {}}}, {"Buy"}},
      {"on and on: what nobody felt doesn't prolong it", {{0.3f, {}}, {0.3f, {}}, {0.3f, {}}, {0.3f, {}}}, {"Buy"}},
      {"more of the same", {{1.1f, {}}, {0.1f, {}}, {0.1f, {}}}, {"Buy", "Buy", "Buy"}},
  };
  for (auto& one : cases) {
    buy.setActive(false);
    open.setActive(true);
    // Waits longer than any of the limits, so that one case leaves nothing behind for the next.
    world.frame(2);
    EXPECT_THAT(tapped({540, 960}), ElementsAre("Open"));
    heard.clear();
    for (auto& [after, aside] : one.taps) {
      world.frame(after);
      tap(Vec2{540, 960} + aside);
    }
    EXPECT_EQ(heard, one.felt) << one.what;
  }
}

TEST_F(TouchTest, AFingerStopsARunningListAndPressesNothingOnIt) {
  Object& top = show(R"(ScrollView List size="400 500"
  Column Content size="* fit"
    Button rows repeat=100 size="* 100" with=TouchArea)");
  listen(top);
  auto& list = *top.get<ScrollView>();
  // Moves by a fifth of the way every 0.02 seconds: 200 units make 2000 pixels a second, 14 make
  // 140.
  auto fling = [&](float units) {
    screen.input.down({540, 900});
    for (float way = 0; way <= 1; way += 0.2f) {
      screen.input.move({540, 900 + units * way});
      world.frame(0.02f);
    }
    screen.input.up({540, 900 + units});
    world.frame(0.02f);
  };
  fling(200);
  // This tap only halts the list. The same tap below, on a list at rest, presses the row.
  EXPECT_THAT(tapped({540, 960}), ElementsAre());
  Vec2 stopped = list.position();
  world.frame(0.1f);
  EXPECT_EQ(list.position(), stopped);
  EXPECT_THAT(tapped({540, 960}), ElementsAre("rows"));

  fling(14);
  Vec2 before = list.position();
  world.frame(0.02f);
  EXPECT_NE(list.position(), before);
  EXPECT_THAT(tapped({540, 960}), ElementsAre("rows")) << "it was nearly still";
}

TEST_F(TouchTest, ATapInVainOnAListThatGlidesDelaysNoPurchase) {
  Object& top = show(R"(ScrollView List size="400 500"
  Column Content size="* fit"
    Button rows repeat=10 size="* 100" with=TouchArea costs=yes)");
  listen(top);
  // Lets the rows grow older than the time for which a button with costs=yes ignores taps after it
  // has appeared.
  world.frame(1);
  top.get<ScrollView>()->scrollTo(*top.find("Content")->children()[7], 3);
  world.frame(0.02f);
  EXPECT_THAT(tapped({540, 960}), ElementsAre());
  // These 0.7 seconds are fewer than the 0.8 that were too soon after a tap that was felt. The row
  // reacts nevertheless, so the tap in vain has started no waiting time.
  for (int i = 0; i < 35; ++i) world.frame(0.02f);
  EXPECT_THAT(tapped({540, 960}), ElementsAre("rows"));
}

TEST_F(TouchTest, DraggingAListCancelsThePress) {
  Object& top = show(R"(ScrollView List size="400 500"
  Column Content size="* fit"
    Button rows repeat=10 size="* 100" with=TouchArea)");
  listen(top);
  auto& list = *top.get<ScrollView>();
  auto* row = top.find("rows")->get<Button>();
  row->onUp.add({row, [] { heard.push_back("up"); }});
  // Position 1 is the top and 0 the bottom. Each scroll is noted, so an unexpected second one
  // would show up in heard.
  list.onScroll.add({&list, [](Vec2 to) { heard.push_back(to.y < 1 ? "down" : "top"); }});
  EXPECT_EQ(list.position(), Vec2(0, 1));

  Vec2 finger{540, 1200};  // on the first row
  screen.input.down(finger);
  world.frame(0.02f);
  EXPECT_TRUE(row->isDown());
  screen.input.move(finger + Vec2{0, 250});
  world.frame(0.02f);
  EXPECT_FALSE(row->isDown());
  // Ten rows of 100 in a window of 500 leave 500 to scroll; 250 of them is one half.
  EXPECT_FLOAT_EQ(list.position().y, 0.5f);
  // Holding still for 0.6 seconds takes the speed out of the drag, so the release doesn't fling
  // the list.
  for (int i = 0; i < 30; ++i) world.frame(0.02f);  // held still, it stays
  screen.input.up(finger + Vec2{0, 250});
  world.frame(0.02f);
  // The press ends before the scrolling is reported, and no click follows.
  EXPECT_THAT(heard, ElementsAre("up", "down"));

  // The content now begins at 1210 + 250 = 1460, so a row does lie here, but above the window's
  // edge at 1210.
  EXPECT_THAT(tapped({540, 1400}), ElementsAre()) << "rows outside the window cannot be touched";
  list.setPosition({0, 0});
  world.frame(0.02f);
  EXPECT_FLOAT_EQ(list.position().y, 0);
  list.scrollTo(*row->object.parent()->children()[4], 2);
  world.frame(0.02f);
  EXPECT_LT(list.position().y, 0.4f);
  for (int i = 0; i < 200; ++i) world.frame(0.02f);
  // The row's middle is 450 below the top. Bringing it to the middle of the window scrolls by 450
  // - 250 = 200, and 1 - 200 / 500 = 0.6.
  EXPECT_NEAR(list.position().y, 0.6f, 0.01f);

  list.setPosition({0, 0});
  screen.input.turnWheel(2);  // the pointer rests on the list
  screen.input.move({540, 960});
  world.frame(0.02f);
  // Two notches moved it up from the bottom by 240, that is 120 each.
  EXPECT_FLOAT_EQ(list.position().y, 240 / 500.f);

  for (auto& child : list.Content->children()) child->setActive(child.get() == &row->object);
  world.frame(0.02f);
  // The window's upper edge is 250 above 960 and the row's middle 50 below that edge, which gives
  // 200.
  EXPECT_FLOAT_EQ(row->object.place.worldPosition().y, 960 + 200) << "a short list stays at the top";
}

TEST_F(TouchTest, TheOldTabGoesOffBeforeTheNewOneGoesOn) {
  Object& top = show(R"(Row Tabs size="300 100" with=ToggleGroup
  Toggle A grow=1 on=yes with=TouchArea
  Toggle B grow=1 with=TouchArea
    Group Selected)");
  auto &a = *top.find("A")->get<Toggle>(), &b = *top.find("B")->get<Toggle>();
  for (Toggle* toggle : {&a, &b})
    toggle->onChange.add({toggle, [&a, &b, toggle](bool on) {
                            // Each listener may look at both toggles, so it must not find two of
                            // them on, whichever is told first.
                            EXPECT_FALSE(a.isOn() && b.isOn()) << "both have their new value";
                            heard.push_back(toggle->object.name + (on ? " on" : " off"));
                          }});
  // The row spans 390 to 690 and is shared equally, so B begins at 540 and this point lies on it.
  tap({600, 960});
  EXPECT_THAT(heard, ElementsAre("A off", "B on"));
  EXPECT_TRUE(top.find("Selected")->active());
  tap({600, 960});
  EXPECT_EQ(heard.size(), 2u) << "a press leaves one on";
  a.setOn(true);
  EXPECT_THAT(heard, ElementsAre("A off", "B on", "B off", "A on")) << "code tells, too";
  // Clears the whole group, which a press on the active toggle does not do.
  top.get<ToggleGroup>()->allOff();
  EXPECT_EQ(top.get<ToggleGroup>()->current(), nullptr);
}

}  // namespace
