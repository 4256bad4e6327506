// What a reward in a list shows and says.
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "managers/pages/ManagerDetails.hpp"
#include "managers/pages/PopupDetailManager.hpp"
#include "ui/GameScreen.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/rewards/ItemInfo.hpp"
#include "ui/widgets/Icons.hpp"

using namespace engine;

namespace {

using RewardCellTest = GameScreen;

// Checks how a reward is drawn, counted and explained, from its grade colour to the bubble or
// popup that a tap brings. Cells are built from short prefab texts, filled through Set or Init,
// and then read back or tapped at a pixel. A cell is often filled again within a test, so what the
// last reward left behind must vanish.
TEST_F(RewardCellTest, GradesHaveTheirColours) {
  EXPECT_NE(ProjectUtility::GetManagerGradeColor(1), ProjectUtility::GetManagerGradeColor(3));
  // A grade without a colour of its own gets the default one.
  EXPECT_EQ(ProjectUtility::GetManagerGradeColor(9), engine::Colour{});
  // Grades 4 and 6 share a background, and 99, far past the others, still gets one.
  for (auto [grade, name] : {std::pair{0, "CostumeBg_Common"},
                             {4, "CostumeBg_Epic"},
                             {6, "CostumeBg_Epic"},
                             {7, "CostumeBg_Legendary"},
                             {99, "CostumeBg_Mystic"}})
    EXPECT_EQ(ProjectUtility::GetCostumeGradeColor(grade), name);
}

TEST_F(RewardCellTest, WritesCountsAsTheRewardNeedsIt) {
  Object& cell = show("RewardArticle Prize");
  auto& article = *cell.get<ItemArticle>();
  struct Case {
    int type, idx;
    BigInteger count;
    std::string text, second;
  };
  // The third case fills the second line with minutes, and the fourth uses the same cell without
  // one, so that line has to be hidden again.
  for (auto& one : std::vector<Case>{{1, 1, 1234567, "1.23b", ""},
                                     {1, 2, 50, "x50", ""},
                                     {5, 8, 2, "x2", localized("str_minute", 30)},
                                     {2, 3, 1, "x1", ""}}) {
    article.Set(one.type, one.idx, one.count);
    EXPECT_TRUE(cell.activeSelf());
    EXPECT_EQ(article.Count->text(), one.text);
    // A hidden second line counts as empty, whatever text it may still hold.
    EXPECT_EQ(article.Count_2->object.activeSelf() ? article.Count_2->text() : "", one.second);
  }
  article.SetToStringFormat(1, 1, 1234567, "+{0}");
  EXPECT_EQ(article.Count->text(), "+1.23b");
  // The format is used for the currency with short numbers; this one keeps its own "x50".
  article.SetToStringFormat(1, 2, 50, "+{0}");
  EXPECT_EQ(article.Count->text(), "x50");
  // A type below zero means no reward, and the cell disappears.
  article.Set(-1, 0, 0);
  EXPECT_FALSE(cell.activeSelf());
}

TEST_F(RewardCellTest, ATapSaysWhatItIsUntilTheNextTouch) {
  Object& cell = show("Group Cell size=\"200 200\"\n  RewardInfo Info");
  auto& info = *cell.find("Info")->get<ItemInfo>();
  // Press and release get a frame each, so that the interface sees them as two events.
  auto tap = [&](Vec2 pixel) {
    screen.input.down(pixel);
    world.frame(0.02f);
    screen.input.up(pixel);
    world.frame(0.02f);
  };
  info.Init(Config::RewardType::Box, Config::ItemId::RareWoodBox);
  tap({540, 960});
  EXPECT_TRUE(info.Bubble->activeSelf());
  EXPECT_TRUE(info.Line0->object.activeSelf());
  EXPECT_FALSE(info.Line1->object.activeSelf());
  tap({100, 100});
  EXPECT_FALSE(info.Bubble->activeSelf());
  // The tap beside it has closed the bubble, so the first tap opens it, the second closes it and
  // the third leaves it open for the next step.
  for (bool isOpen : {true, false, true}) {
    tap({540, 960});
    EXPECT_EQ(info.Bubble->activeSelf(), isOpen) << "a second tap closes it";
  }

  // Filled anew while the bubble is still open. A manager is explained by a popup, so the bubble
  // must close and stay closed after the tap.
  info.Init(Config::RewardType::Manager, 3);
  tap({540, 960});
  EXPECT_FALSE(info.Bubble->activeSelf()) << "the last reward's text is gone";
  run(0.5f);
  auto* popup = ui.GetUI<PopupDetailManager>();
  ASSERT_TRUE(popup);
  EXPECT_EQ(popup->Details->manager(), 3);
  EXPECT_FALSE(popup->Details->Training->activeSelf()) << "he is only looked at";
}

// Also in a list, and beside an edge of the window.
TEST_F(RewardCellTest, WhatItSaysCanBeRead) {
  // The cell is as large as the list and sits in the top right corner, so the bubble has no room
  // inside the list and two window edges close by.
  show(R"(ScrollView List at=topright size="300 200"
  Column Content size="* fit"
    Group Cell size="300 200"
      RewardInfo Info)");
  auto& info = *screen.ui().below<ItemInfo>()[0];
  info.Init(Config::RewardType::Box, Config::ItemId::FishBox);
  info.OnClickInfo();
  // The bubble gets a frame to find its place before it is measured.
  world.frame(0.02f);
  Box bubble = screen.boxOf(*info.Bubble);
  EXPECT_GE(bubble.from.y, 0);
  EXPECT_LE(bubble.to().x, 1080);
  EXPECT_LE(bubble.to().y, 1920);
  // Asks what a touch would hit just inside the bubble's corner. If the list clipped it, or
  // something lay on top, this would be another object or none.
  Graphic* below = screen.touched(bubble.from + Vec2{20, 20});
  ASSERT_TRUE(below) << "cut off by the list";
  EXPECT_EQ(&below->object, info.Bubble.get());
}

TEST_F(RewardCellTest, EachKindOfRewardHasAPictureAndAnswersATap) {
  engine::Sprites::current().load("Atlas_UI_DynamicShop");
  auto& info = *show("RewardInfo Info").get<ItemInfo>();
  auto& kinds = engine::namesByValue<Config::RewardType>;
  for (int type = 0; type < int(kinds.size()); ++type) {
    // Values without a name are gaps in the enumeration and stand for no reward.
    if (kinds[size_t(type)].empty()) continue;
    // Packages are asked for by one of their own numbers; for the other kinds 1 will do.
    int idx = type == Config::RewardType::Package ? int(Config::PackageIdx::PackageStarterPack) : 1;
    EXPECT_TRUE(Sprites::current().find(ProjectUtility::GetRewardIconImg(type, idx))) << kinds[size_t(type)];
    info.Init(type, idx);
    EXPECT_FALSE(info.Title->text().empty()) << kinds[size_t(type)];
  }
}

}  // namespace
