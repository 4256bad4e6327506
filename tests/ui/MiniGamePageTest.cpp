// The table of the pairs game.
#include "engine/ui/Button.hpp"
#include "events/EventData.hpp"
#include "events/pages/MiniGameParts.hpp"
#include "events/pages/PageSeasonalMiniGame.hpp"
#include "framework/Random.hpp"
#include "framework/tables/EventTables.hpp"
#include "ui/GameScreen.hpp"

#include <algorithm>
#include <set>

namespace {

// Plays the pairs game through its page, with the seed set in the constructor so that the deal
// comes from a known sequence. The tests set the ticket count in the event record before they
// click start, let simulated time pass with run, and then compare the cards on the table with that
// record. Since open returns the page found one second after the call, they see it once the
// opening has had time to play.
class MiniGamePage : public GameScreen {
protected:
  MiniGamePage() { Random::seed(1); }

  PageSeasonalMiniGame& open() {
    ui.OpenUI<PageSeasonalMiniGame>();
    run(1);
    return *ui.GetUI<PageSeasonalMiniGame>();
  }
  // A card counts when it is both active and turned to its face, so hidden cards and turned ones
  // are left out alike.
  static long faceUp(PageSeasonalMiniGame& page) {
    return std::ranges::count_if(page.itemList,
                                 [](auto& card) { return card->object.activeSelf() && !card->IsBack(); });
  }
};

TEST_F(MiniGamePage, ForgetsAGameThatWasLeft) {
  eventRecord().MinigameTicket = 1;
  auto& page = open();
  EXPECT_EQ(faceUp(page), 12) << "what can be won";
  page.startBtn->click();
  run(6);
  EXPECT_EQ(faceUp(page), 0);
  page.itemList[0]->cardBtn->click();
  page.itemList[1]->cardBtn->click();
  run(0.1f);  // they are turning
  // Leaves with two cards half turned. The same reference is read again after the second open, so
  // this test relies on the page object being kept.
  page.Hide();
  run(1);
  EXPECT_EQ(open().itemList.size(), 12u);
  run(3);
  EXPECT_EQ(faceUp(page), 12);
  EXPECT_EQ(eventRecord().MinigameLuckyPoint, 0) << "nothing was found yet";
  EXPECT_FALSE(page.startBtn->interactable()) << "no ticket is left";
}

// The player may have paid for them.
TEST_F(MiniGamePage, KeepsTheCardsOfTheNextGameWhenItIsNotKeptItself) {
  // Without the cache the deck can't rest on the page living on, so what was dealt has to outlast
  // it.
  ui.cacheMode = false;
  std::set<std::vector<int>> decks;
  for (int visit = 0; visit < 3; ++visit) {
    auto& page = open();
    std::vector<int> rows;
    for (auto& card : page.game().curDeckPool) rows.push_back(card.td->index);
    decks.insert(rows);
    page.Hide();
    run(1);
  }
  // Equal lists of rows fall together in the set, so one entry means that three visits saw the
  // same cards in the same order.
  EXPECT_EQ(decks.size(), 1u);
}

TEST_F(MiniGamePage, ShowsWhatItsTutorialIsPlayedForAlsoToThoseWhoSkipIt) {
  auto& tutorials = GameRoot::TutorialSystem();
  for (bool isSkipped : {false, true}) {
    eventRecord().MinigameTicket = 1;
    tutorials.playAgain(TutorialSystem::Tuto_15);
    run(0.5f);
    auto& page = open();
    page.SetTutorial();
    EXPECT_FALSE(page.closeBtn->object.active());
    if (isSkipped) {
      tutorials.EndTuto();
      EXPECT_TRUE(page.closeBtn->object.active());
    }
    // Compares addresses of table rows: the first card must stay the very same row when the game
    // starts.
    auto* shown = page.game().curDeckPool[0].td;
    page.startBtn->click();
    EXPECT_EQ(page.game().curDeckPool[0].td, shown);
    page.Hide();
    tutorials.EndTuto();
    run(1);
  }
}

TEST_F(MiniGamePage, HidesCardsForWhichThereIsNoReward) {
  auto& rows = Tables::GetTable<SeasonalMinigame>().DataList();
  // Writes into the loaded table, which outlives the page, so the rows must get a weight again at
  // the end.
  auto weigh = [&](int weight) {
    for (auto& row : rows)
      if (row.index > 4 && row.index < 100) const_cast<Quenfel::SeasonalMinigameData&>(row).mini_reward_appear = weight;
  };
  weigh(0);
  // With rows 5 to 99 at weight 0, four of the twelve cards stay hidden.
  EXPECT_EQ(faceUp(open()), 8);
  weigh(10);
}

}  // namespace
