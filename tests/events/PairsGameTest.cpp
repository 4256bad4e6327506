/*
 * Plays a card-matching minigame through its own calls and checks what each step costs and pays. A
 * game goes from begin through tries, and each try is two picks, a judge and an endTry, until no
 * tries remain or the player leaves. The fixture swaps the dealt cards for a fixed layout, so the
 * tests can name cards by position and expect exact sums. Tickets, gems and points live in the
 * player's record and outlast a game, which is why the tests set them before they count.
 */
#include "events/EventData.hpp"
#include "events/PairsGame.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/Random.hpp"
#include "framework/tables/EventTables.hpp"

#include <algorithm>
#include <map>
#include <set>

namespace {

using Outcome = PairsGame::Outcome;

class Pairs : public NewPlayer {
protected:
  PairsGame game;

  // The fixed seed makes the random draws repeatable, and the one ticket is what begin asks for:
  // without it the call returns false.
  Pairs() {
    Random::seed(1);
    enterEvent();
    eventRecord().MinigameTicket = 1;
  }
  int gems() { return GameRoot::UserData().Cash; }

  // 5, 10 and 20 gems, then briefcases; equal cards lie side by side.
  void begin() {
    // A failed ASSERT leaves only this helper, not the test that called it. The cards are replaced
    // after begin, so whatever it laid out is gone. Cards 0 and 1 then hold row 5, cards 2 and 3
    // row 6, and so on up to 10 and 11 with row 10.
    ASSERT_TRUE(game.begin(false));
    game.cards.clear();
    for (int row : {5, 6, 7, 8, 9, 10})
      for (int i = 0; i < 2; ++i) game.cards.push_back({{Tables::GetTable<SeasonalMinigame>().GetData(row)}});
  }
  // Stops after the judgement and leaves endTry to the caller, because an extra try has to be
  // taken between the two. It returns a value, so only EXPECT can be used here.
  Outcome turn(int one, int other) {
    EXPECT_TRUE(game.pick(one));
    EXPECT_FALSE(game.pick(one)) << "it lies face up";
    EXPECT_TRUE(game.pick(other));
    return game.judge();
  }
};

TEST_F(Pairs, PaysWhatIsFound) {
  struct Case {
    const char* what;
    std::vector<std::pair<int, int>> turns;
    bool extra;
    int matches, gems, briefcases, points;
  };
  // The points fit 5 for each try, 5 more if the first try matches and 5 more for the third pair.
  // With turns 2-3, 0-1 and 4-5 that is 15 + 5 + 5 = 25, and the gems are 10 doubled + 5 + 20 =
  // 45. The third pair also turns up card 6, the first one left, which brings the 10 briefcases.
  const Case cases[] = {
      {"nothing", {{0, 2}, {1, 3}, {0, 4}}, false, 0, 0, 0, 15},
      {"the first try pays twice", {{0, 1}, {2, 4}, {3, 5}}, false, 1, 10, 0, 20},
      {"a later one once", {{0, 2}, {0, 1}, {2, 4}}, false, 1, 5, 0, 15},
      {"a third pair brings the first card that is left", {{2, 3}, {0, 1}, {4, 5}}, false, 3, 45, 10, 25},
      {"one more try", {{0, 2}, {0, 1}, {2, 3}, {4, 5}}, true, 3, 35, 10, 25},
      {"one more try for nothing", {{0, 2}, {0, 1}, {2, 4}, {6, 8}}, true, 1, 5, 0, 20},
  };
  for (auto& [what, turns, extra, matches, gemsWon, briefcases, points] : cases) {
    SCOPED_TRACE(what);
    // All cases share one player and one game, so what the case before has spent or won must be
    // set back.
    eventRecord().MinigameTicket = 1;
    eventRecord().MinigameLuckyPoint = 0;
    GameRoot::UserData().Cash = 0;
    mode().Material = 0;
    begin();
    for (auto [one, other] : turns) {
      ASSERT_GT(game.chance, 0);
      turn(one, other);
      // Called after every turn, yet it may add a single try: four turns must bring the chances to
      // exactly zero.
      if (extra) game.takeExtraTry();
      game.endTry();
    }
    EXPECT_EQ(game.chance, 0);
    // Card 11 is in none of the turns, so it is refused because the game is over and not because
    // it lies face up.
    EXPECT_FALSE(game.pick(11));
    EXPECT_EQ(game.matchCount, matches);
    EXPECT_EQ(gems(), gemsWon);
    EXPECT_EQ(mode().Material, briefcases);
    EXPECT_EQ(eventRecord().MinigameLuckyPoint, points);
    // The bonus card behind a third pair is a reward of its own, hence four entries for three
    // matches.
    EXPECT_EQ(int(game.rewardStack.size()), matches == 3 ? 4 : matches);
    game.end();
  }
}

TEST_F(Pairs, TakeATicketWithTheFirstTryOrWhenThePlayerLeaves) {
  begin();
  game.pick(0);
  // One turned card already counts the ticket as gone, but breakOff must leave it in the record.
  // giveUp costs it even if no card was turned.
  EXPECT_EQ(game.ticketsLeft(), 0);
  game.breakOff();
  EXPECT_EQ(eventRecord().MinigameTicket, 1) << "the power went out";
  begin();
  game.giveUp();
  EXPECT_EQ(eventRecord().MinigameTicket, 0);

  eventRecord().MinigameTicket = 1;
  begin();
  turn(0, 1);
  EXPECT_EQ(eventRecord().MinigameTicket, 0);
  // The judged try has taken the ticket, so leaving now must not take a second one and bring the
  // count below zero.
  game.giveUp();
  EXPECT_EQ(eventRecord().MinigameTicket, 0);
  EXPECT_EQ(gems(), 10) << "what was won stays";
  EXPECT_FALSE(game.begin(false)) << "no ticket";
  EXPECT_TRUE(game.playCurDeck) << "the next game has new cards";
}

// autoPick only proposes a card and turns nothing, so the test is free to pick another. Cards 1
// and 2 are seen first, then 0 and 4. That makes 0 and 1 a known pair, and once it is matched card
// 3 is the lowest unseen one.
TEST_F(Pairs, AreRememberedByAutoPlay) {
  begin();
  EXPECT_EQ(game.autoPick(), 0);
  turn(1, 2);
  game.endTry();
  EXPECT_EQ(game.autoPick(), 0) << "nothing is known twice yet";
  game.pick(0);
  EXPECT_EQ(game.autoPick(), 1) << "its partner was seen";
  game.pick(4);
  game.judge();
  game.endTry();
  EXPECT_EQ(game.autoPick(), 1) << "the pair that is known";
  game.pick(1);
  EXPECT_EQ(game.autoPick(), 0);
  game.pick(0);
  EXPECT_EQ(game.judge().kind, Outcome::Match);
  EXPECT_EQ(game.autoPick(), 3) << "the first one that nobody has seen";
}

TEST_F(Pairs, DecksHoldEachRewardOnce) {
  for (int i = 0; i < 200; ++i) {
    auto deck = PairsGame::draw(PairsGame::DeckKind::Normal, 12);
    ASSERT_EQ(deck.size(), 12u);
    std::set<int> rows;
    // Partners come side by side from draw, so a step of two visits each pair once, and a row that
    // is already in the set would be a repeated reward.
    for (size_t card = 0; card < 12; card += 2) {
      EXPECT_EQ(deck[card].td, deck[card + 1].td);
      EXPECT_EQ(deck[card].managerIdx, deck[card + 1].managerIdx);
      EXPECT_TRUE(rows.insert(deck[card].td->index).second);
    }
  }
  EXPECT_LE(PairsGame::draw(PairsGame::DeckKind::Normal, 1000).size(), 40u) << "the table has no more";
}

TEST_F(Pairs, TheTutorialsGameIsAlwaysWon) {
  game.prepare(12, true);
  ASSERT_TRUE(game.begin(true));
  game.deal();
  for (auto [one, other, wanted] : std::initializer_list<std::tuple<int, int, Outcome::Kind>>{
           {11, 3, Outcome::FirstMatch}, {5, 6, Outcome::Match}, {0, 1, Outcome::AllMatch}}) {
    EXPECT_EQ(turn(one, other).kind, wanted);
    game.endTry();
  }
  // The bonus card is matched without its partner, which makes the count odd: 3 * 2 + 1 = 7.
  EXPECT_EQ(std::ranges::count(game.cards, true, &PairsGame::Card::isMatched), 7) << "three pairs and the bonus";
  std::map<int, int> seen;
  for (auto& card : game.cards) ++seen[card.reward.td->index];
  for (auto [row, count] : seen) EXPECT_EQ(count, 2) << "row " << row;
  EXPECT_FALSE(game.offersExtraTry());
}

TEST_F(Pairs, TheLuckyDrawTakesAHundredPoints) {
  game.dealLucky(6);
  ASSERT_EQ(game.lucky.size(), 6u);
  eventRecord().MinigameLuckyPoint = 99;
  EXPECT_FALSE(game.pickLucky(0));
  eventRecord().MinigameLuckyPoint = 210;
  EXPECT_TRUE(game.pickLucky(2));
  // The 110 points left would pay for another card, so it is the limit of one card a draw that
  // refuses this one.
  EXPECT_FALSE(game.pickLucky(3)) << "one card a draw";
  EXPECT_EQ(eventRecord().MinigameLuckyPoint, 110);
}

TEST_F(Pairs, NewCardsCostTenGems) {
  GameRoot::UserData().Cash = 9;
  EXPECT_FALSE(game.payForDeal());
  // Exactly the price is enough, and it leaves zero.
  GameRoot::UserData().Cash = 10;
  EXPECT_TRUE(game.payForDeal());
  EXPECT_EQ(gems(), 0);
}

}  // namespace
