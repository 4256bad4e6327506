// The screens of the season pass, the special delivery and the daily gifts.
#include "engine/TemporaryFolder.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/Language.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/AttendanceData.hpp"
#include "pass/AttendanceSystem.hpp"
#include "pass/ChapterPassData.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/pages/ChapterPass.hpp"
#include "pass/pages/PageAttendance.hpp"
#include "pass/pages/PageLumberPass.hpp"
#include "pass/pages/PassPopups.hpp"
#include "pass/pages/PassRewardCells.hpp"
#include "pass/pages/PopupSpecialDeliveryInfo.hpp"
#include "pass/SpecialDeliverySystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/widgets/TabSet.hpp"

using namespace engine;

namespace {

// Opens the pass, delivery and gift screens on a stopped clock and compares what they show with
// the records behind them. The tests write ranks, claimed rewards or days into the player's data
// first and open the screen afterwards, so that it is built from those values. Pages are hidden
// between cases and time is run on, which lets the next opening start anew. Tables and language
// are shared with other code, so a test that changes them puts them back at its end.
struct PassScreensTest : GameScreen {
  // The clock is stopped before the systems are set up, so what they take from it is the same in
  // each run. The pass is created before it is initialised.
  PassScreensTest() {
    TimeSystem::stopAt(GameTime::of(2026, 12, 23, 12));
    GameRoot::LumberPassSystem().Create();
    GameRoot::LumberPassSystem().Init();
    GameRoot::SpecialDeliverySystem().Init();
  }
  UserDataSystem& user() { return GameRoot::UserData(); }
  template <class Screen>
  Screen& open() {
    ui.OpenUI<Screen>();
    run(1);
    return *ui.GetUI<Screen>();
  }
  // Finds a row by the number written on it, not by its place in the list. Null means that no row
  // found carries that rank at the moment, as happens for rank 1 while the track stands at 36.
  ItemLumberPass* rowOf(int rank) {
    for (auto* row : screen.ui().below<ItemLumberPass>(false))
      if (row->txt_count[0]->text() == std::to_string(rank)) return row;
    return nullptr;
  }
};

TEST_F(PassScreensTest, WhatCodeWritesFitsInEveryLanguage) {
  passRecord().LumberPassRankPreperty = 18;
  for (auto language : {Config::Language::en, Config::Language::ko, Config::Language::ja, Config::Language::ru,
                        Config::Language::de, Config::Language::tw, Config::Language::es, Config::Language::ptbr}) {
    changeLanguage(language);
    for (auto* name : {"PageLumberPass", "PopupPurchaseStar", "PopupGetPremiumPass", "PageSpecialDelivery",
                       "PopupSpecialDeliveryInfo", "PageAttendance"}) {
      ASSERT_TRUE(ui.openNamed(name));
      run(1);
      // The texts are measured before the tab is changed. The first round sees the page as it
      // opened and then selects tab 1; the second measures tab 1 and goes back to 0. Other screens
      // are simply measured twice.
      for (int tab : {1, 0}) {
        for (auto* text : screen.ui().below<Text>(false))
          EXPECT_FALSE(text->overflows()) << name << " " << Config::languageNames()[language] << ": " << text->text();
        if (auto* page = ui.GetUI<PageLumberPass>(); page && page->object.active()) page->Tabs->select(tab);
        run(0.1f);
      }
      // Closed before the next one opens, so a text that is too long is reported under the right
      // name.
      ui.ClosePopupAll();
      run(1);
    }
  }
  changeLanguage(Config::Language::en);
}

TEST_F(PassScreensTest, ChancesNameEveryRewardOfTheDelivery) {
  const std::string file = "assets/tables/SpecialDeliveryReward.tsv";
  auto& rewards = const_cast<SpecialDeliveryReward&>(Tables::GetTable<SpecialDeliveryReward>());
  // The added rows take the next two numbers after the last one, so they can't clash with rows of
  // the table.
  int last = rewards.DataList().back().idx;
  // The new rows are written straight behind the copied table, which therefore has to end with a
  // line break.
  std::stringstream text;
  text << std::ifstream(file).rdbuf() << last + 1 << "\t1\t7\t3\t\tstr_shop_ad_ticket\n"
       << last + 2 << "\t5\t8\t1\t\tstr_special_delivery_reward_01\n";
  TemporaryFolder folder;
  folder.write("more.tsv", text.str());
  rewards.read(folder / "more.tsv");

  auto& popup = open<PopupSpecialDeliveryInfo>();
  popup.Set(1);
  std::vector<std::string> named;
  for (auto* row : popup.object.below<ItemSpecialDelieryInfo>(false)) named.push_back(row->txt_RewardInfo->text());
  // Stops here when the counts differ, since the next lines reach for the last two names by their
  // position.
  ASSERT_EQ(named.size(), rewards.DataList().size());
  EXPECT_EQ(named[named.size() - 2], localized("str_shop_ad_ticket"));
  // The 30 is filled into the text, so a row that left the placeholder open would not match.
  EXPECT_EQ(named.back(), localized("str_special_delivery_reward_01", 30)) << "minutes";
  // Reads the shipped file again, as the table object is shared.
  rewards.read(file);
}

TEST_F(PassScreensTest, TheTrackOpensAtThePlayersRank) {
  // The ends of the track, its middle, and the middle a second time.
  for (int rank : {1, 18, 18, 36}) {  // also where it stood before
    passRecord().LumberPassRankPreperty = rank;
    auto& page = open<PageLumberPass>();
    auto* row = rowOf(rank);
    ASSERT_TRUE(row) << rank;
    // The row has to lie within the list from top to bottom, with one pixel left for rounding.
    Box list = screen.boxOf(*page.object.find("scrollRect")), shown = screen.boxOf(row->object);
    EXPECT_GE(shown.from.y, list.from.y - 1) << rank;
    EXPECT_LE(shown.to().y, list.to().y + 1) << rank;
    EXPECT_TRUE(row->img_bottomLine->active());
    // Rank 36 is the end: there is no free reward to claim there, and the button for a new pass
    // appears instead.
    bool hasFreeReward = rank < 36;
    EXPECT_EQ(row->itemNomalReward->claimObj->active(), hasFreeReward) << rank;
    EXPECT_TRUE(row->itemPremiumReward->lockObj->active()) << rank;
    EXPECT_EQ(page.object.find("btn_NewLumberPass")->active(), rank == 36);
    page.Hide();
    run(1);
  }
}

TEST_F(PassScreensTest, ANewPassBeginsOnceEverythingIsClaimed) {
  passRecord().LumberPassRankPreperty = 36;
  auto& page = open<PageLumberPass>();
  auto& button = *page.object.find("btn_NewLumberPass")->get<Button>();
  EXPECT_FALSE(rowOf(1));
  // The button can't be pressed yet, so the refusal is called directly. It moves the list from
  // rank 36 to the first reward that is still unclaimed.
  button.onRefused();
  EXPECT_TRUE(rowOf(1)) << "there the first reward waits";
  // The check comes before the claim, so the button is still locked with 34 rewards claimed and
  // opens with the 35th.
  for (int tier = 1; tier <= 35; ++tier) {
    EXPECT_FALSE(button.interactable());
    GameRoot::LumberPassSystem().claim(tier, false);
  }
  EXPECT_TRUE(button.interactable());
  button.click();
  run(1);
  EXPECT_EQ(passRecord().LumberPassRankPreperty, 36) << "asks first whether the premium rewards are wanted";
  // Only this answer in the popup starts the new pass; the click before it left the rank at 36.
  ui.GetUI<PopupGetPremiumPass>()->btnNewPass->click();
  run(1);
  EXPECT_EQ(passRecord().LumberPassRankPreperty, 1);
  EXPECT_FALSE(button.object.active());
  ASSERT_TRUE(rowOf(1));
  EXPECT_TRUE(rowOf(1)->itemNomalReward->claimObj->active());
}

TEST_F(PassScreensTest, AttendanceShowsWhatWasReached) {
  struct Case {
    int reached, taken;
    const char* first;
    int dots, checks;
  };
  // The same record serves all the cases, and each one builds on what the last has left in it.
  auto& attendance = *user().AttData;
  // With 3 days reached and 2 taken, one gift waits and two are ticked. With 8 and 7 the page has
  // moved on to begin at day 8, so the seven ticks are out of sight and just the dot for day 8
  // remains.
  for (auto& [reached, taken, first, dots, checks] :
       {Case{0, 0, "DAY 1", 0, 0}, {3, 2, "DAY 1", 1, 2}, {8, 7, "DAY 8", 1, 0}}) {
    // The list of taken gifts only grows: the second case adds 1 and 2, the third adds 3 to 7. The
    // cases must therefore stand in rising order.
    attendance.AttIdx = reached;
    while (int(attendance.RewardIdx.size()) < taken) attendance.RewardIdx.add(int(attendance.RewardIdx.size()) + 1);
    auto& page = open<PageAttendance>();
    // Takes a pointer to a member, so one count serves the dots, the ticks and the timers.
    auto count = [&](auto part) {
      return std::count_if(page.AttItems.begin(), page.AttItems.end(),
                           [&](auto& item) { return (*item.*part)->activeSelf(); });
    };
    EXPECT_EQ(page.AttItems[0]->DayText->text(), first);
    EXPECT_EQ(count(&ItemAttendance::Reddot), dots) << first;
    EXPECT_EQ(count(&ItemAttendance::Check), checks) << first;
    EXPECT_EQ(count(&ItemAttendance::TimeObj), 0) << "nothing is on its way";
    page.Hide();
    run(1);
  }
}

TEST_F(PassScreensTest, AStageOfTheChapterPassShowsWhatWasReceived) {
  open<PageChapterPassStage>();
  // One row is borrowed from the open page and set to each stage in turn, so signs left from the
  // stage before must be switched off again.
  auto& row = *screen.ui().below<ItemChapterPassStage>()[0];
  mainStage().StageIdx = 7;
  user().ChapterPassData->ReceiveStagePass = {4};
  user().ChapterPassData->ReceiveStageNormal = {5};
  struct Case {
    int stage;
    bool pass, normal, dot;
  };
  // The dot speaks for the pass reward alone. Stage 4 has it, so there is no dot although the
  // normal one is open; stage 5 still waits for it. Stage 8 lies beyond the 7 reached and shows
  // nothing.
  for (auto& [stage, passed, normal, dot] :
       {Case{4, true, false, false}, {5, false, true, true}, {8, false, false, false}}) {
    row.Set(stage);
    EXPECT_EQ(row.passReceiveObj->activeSelf(), passed) << stage;
    EXPECT_EQ(row.normalReceiveObj->activeSelf(), normal) << stage;
    EXPECT_EQ(row.passReddot->activeSelf(), dot) << stage;
  }
}

}  // namespace
