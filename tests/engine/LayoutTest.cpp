// Where rows, columns and grids put things, and that they notice what changed.
#include "engine/Prefab.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

// Builds small prefabs from text on a screen of 1080 x 1920 and runs one frame, after which the
// places can be read.
struct LayoutTest : testing::Test {
  World world;
  Screen screen{world, {1080, 1920}};

  Object& show(std::string_view text) {
    Object& object = Prefab::fromText("test", text).instantiate(screen.ui());
    object.setActive(true);
    world.frame(0);
    return object;
  }
  // Left, bottom, width and height, seen from the parent's lower left corner.
  static std::string boxOf(const Object& object) {
    Box box = object.place.box();
    // A box is measured from its object's own position, so that position is added, and the
    // parent's lower left corner is taken off to have both count from the same point.
    Vec2 from = object.place.localPosition() + box.from - object.parent()->place.box().from;
    return fmt::format("{:g} {:g} {:g} {:g}", from.x, from.y, box.size.x, box.size.y);
  }
};

TEST_F(LayoutTest, PlacesChildren) {
  struct Case {
    const char *name, *text;
    std::vector<std::pair<const char*, const char*>> boxes;
  };
  // In the first case 500 - 2 * 20 padding - 2 * 10 spacing - 50 for A leaves 390, shared 1 to 3
  // as 97.5 and 292.5. The column is 7 + 40 + 5 + 60 + 3 = 115 high, with its padding given as
  // left, right, top, bottom. In the reversed row the first child ends at 300 and the next at 250.
  // The box without a row takes its width of 90 from B's content and its height of 30 from A. In
  // the grid, 330 - 3 * 100 - 2 * 10 leaves 10, so the full row starts at 5, while the last
  // picture alone starts at (330 - 100) / 2 = 115.
  for (auto& [name, text, boxes] : std::vector<Case>{
           {"the room that is left goes to those who grow",
            R"(Row Top size="500 100" padding="20 10" spacing=10
  Group A size="50 40"
  Group B grow=1
  Group C grow=3 size="* fit"
    Group Inner size="10 30")",
            {{"A", "20 30 50 40"}, {"B", "80 10 97.5 80"}, {"C", "187.5 35 292.5 30"}}},
           {"a column begins at the top and is as high as its content",
            R"(Column Top at=bottom size="300 fit" padding="0 0 7 3" spacing=5
  Group A size="* 40"
  Row B
    Group Tall size="20 60"
    Group Auto size="20 fit")",
            {{"Top", "390 0 300 115"}, {"A", "0 68 300 40"}, {"B", "0 3 300 60"}, {"Tall", "0 0 20 60"}}},
           {"reversed, aligned to the end",
            R"(Row Top size="300 50" reverse=yes align=topright
  Group A size="50 20"
  Group B size="70 20"
  Group Free layout=no at=left size="10 10")",
            {{"A", "250 30 50 20"}, {"B", "180 30 70 20"}, {"Free", "0 20 10 10"}}},
           {"without a row, the largest child counts",
            R"(Row Top size="300 100" align=left
  Group Box size="fit fit"
    Group A size="40 30"
    Group B size="* 20"
      Group Wide size="90 5")",
            {{"Box", "0 35 90 30"}, {"B", "0 5 90 20"}}},
           {"a grid aligns its last row by itself",
            R"(Grid Top at=top size="330 fit" cell="100 50" spacing="10 5"
  Group A repeat=3
  Group Last)",
            {{"Top", "375 1815 330 105"}, {"A", "5 55 100 50"}, {"Last", "115 0 100 50"}}},
       }) {
    Object& top = show(text);
    for (auto& [child, box] : boxes) {
      // The top object is compared by name because some cases check its own box too.
      Object* object = top.name == child ? &top : top.find(child);
      ASSERT_TRUE(object) << child;
      EXPECT_EQ(boxOf(*object), box) << name << ": " << child;
    }
    top.destroy();
  }
}

TEST_F(LayoutTest, FollowsEveryChangeInTheSameFrame) {
  Object& top = show(R"(Column Page
  Column List size="* fit" spacing=10
    Row A
      Group Inner size="30 40"
    Group B size="* 20"
    Group C size="* 20")");
  Object &list = *top.find("List"), &a = *top.find("A"), &b = *top.find("B"), &c = *top.find("C");
  // Row A is as high as Inner: 40 + 10 + 20 + 10 + 20.
  EXPECT_EQ(list.place.size().y, 100);

  b.setActive(false);
  world.frame(0);
  // One spacing goes with the hidden child: 40 + 10 + 20.
  EXPECT_EQ(list.place.size().y, 70) << "closes up over a hidden child";
  EXPECT_EQ(boxOf(c), "0 0 1080 20");

  top.find("Inner")->place.setSize({30, 100});
  world.frame(0);
  EXPECT_EQ(list.place.size().y, 130) << "a size deep below";

  c.moveFirst();
  world.frame(0);
  // The first child is at the top of a column, so C now starts at 130 - 20 = 110 from the bottom.
  EXPECT_EQ(boxOf(c), "0 110 1080 20") << "another order";

  // Several kinds of change come before one frame, which has to take in all of them. B is still
  // hidden, so C and its copy remain: 20 + 1 + 20 = 41.
  screen.resize({2160, 3840 + 960});
  clone(c);
  a.destroy();
  list.get<Column>()->setSpacing({0, 1});
  world.frame(0);
  EXPECT_EQ(list.place.size().y, 41) << "a copy came, one went, the spacing changed";

  list.setActive(false);
  b.setActive(true);
  list.place.setSize({200, 300});
  // No frame is run here. B comes second, below C, at 300 - 20 - 1 - 20 = 259, and takes the new
  // width of 200.
  layoutNow(list);
  EXPECT_EQ(boxOf(b), "0 259 200 20") << "at once, also while hidden";
}

TEST_F(LayoutTest, WhatChangedWhileItsPageWasHiddenIsPlacedWhenBothAreShown) {
  Object& page = show(R"(Group Page
  Column Body at=top size="100 fit"
    Group Tabs size="* 20"
    Group Rest size="* 30")");
  Object &body = *page.find("Body"), &tabs = *page.find("Tabs");
  page.setActive(false);
  // Tabs is hidden while its page is hidden as well, so the column must still learn of it once the
  // page is back: first 30 for Rest alone, then 20 + 30.
  tabs.setActive(false);
  page.setActive(true);
  world.frame(0);
  EXPECT_EQ(body.place.size().y, 30);
  tabs.setActive(true);
  world.frame(0);
  EXPECT_EQ(body.place.size().y, 50);
}

TEST_F(LayoutTest, ScreensOfAllShapesAre1080UnitsWideAndStandInTheMiddleOfWideOnes) {
  Object& page = show(
      "Group Page\n  Group Sheet at=bottom size=\"* 300\"\n  SafeArea Safe\n    Group Bar at=top size=\"* 100\"\n"
      "    Group Dim with=WholeWindow");
  struct Case {
    Vec2 pixels;
    Edges safe;
    float height, barTop, left = 0;
  };
  // At 768 x 1024 the scale is 768 / 1080, which makes the page 1440 units high. That is also the
  // least height: at 1920 x 1080 the scale becomes 1080 / 1440 = 0.75, the page is 810 pixels wide
  // and (1920 - 810) / 2 = 555 are left on each side. The third case loses 90 pixels at the top to
  // the safe area, so the bar ends at 2520 - 90 = 2430.
  for (auto [pixels, safe, height, barTop, left] : std::vector<Case>{{{768, 1024}, {}, 1440, 1024},
                                                                     {{1080, 1920}, {}, 1920, 1920},
                                                                     {{1080, 2520}, {0, 0, 90, 60}, 2520, 2430},
                                                                     {{1920, 1080}, {50, 0, 0, 0}, 1440, 1080, 555}}) {
    screen.resize(pixels, safe);
    world.frame(0);
    EXPECT_FLOAT_EQ(page.place.size().x, 1080);
    EXPECT_FLOAT_EQ(page.place.size().y, height);
    const Placement& sheet = page.find("Sheet")->place;
    // World positions are pixels of the window here, while sizes of places are in units.
    EXPECT_NEAR(distance(sheet.toWorld(sheet.box().from), {left, 0}), 0, 0.01);
    EXPECT_NEAR(sheet.toWorld(sheet.box().to()).x, pixels.x - left, 0.01);
    const Placement& bar = page.find("Bar")->place;
    EXPECT_NEAR(bar.toWorld(bar.box().to()).y, barTop, 0.01);
    // Dim lies inside the safe area but must still cover the window from corner to corner,
    // including the edges beside the page.
    Box dim = screen.boxOf(*page.find("Dim"));
    EXPECT_NEAR(distance(dim.from, {}) + distance(dim.to(), pixels), 0, 0.01);
  }
}

}  // namespace
