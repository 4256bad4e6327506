// The event's game of pairs. Cards lie face down, the player turns over two of them, and keeps what is on equal ones.
// Each ticket buys three tries, and is kept until the first one ends. Tries fill the lucky meter, and a full one lets
// the player draw a card for free.
//
// Here are the rules, and what is won is the player's at once. A page shows it in its own time:
//
//   game.prepare(12, false);          // what can be won, equal cards side by side
//   if (game.begin(false)) game.pick(3), game.pick(7);
//   switch (game.judge().kind) { ... }
//   game.endTry();
#pragma once
#include "framework/BigInteger.hpp"
#include "managers/CardBoxReward.hpp"

#include <cstddef>
#include <vector>

namespace Quenfel {
struct SeasonalMinigameData;
}

// What lies on a card. Both cards of a pair have the same one.
struct MiniGameRewardInfo {
  const Quenfel::SeasonalMinigameData* td = nullptr;
  int managerIdx = -1;  // whose card it is; drawn when the deck is

  int type() const;
  int index() const;          // of the reward
  BigInteger amount() const;  // money is worth more the more the sawmill earns
  bool isCurrency() const;
  std::vector<OpenedBox> give() const;  // all of it stays in the event; legend boxes are open already
};

class PairsGame {
public:
  static constexpr int tries = 3, allPairs = 3, luckyPrice = 100, dealPrice = 10;
  using Deck = std::vector<MiniGameRewardInfo>;
  struct Card {
    MiniGameRewardInfo reward;
    bool isMatched = false;
  };

  enum class DeckKind { Normal, Lucky, Tutorial };
  static Deck draw(DeckKind kind, size_t count);
  static Deck shuffled(Deck deck);

  // --- between two games ---
  Deck curDeckPool;         // what the next game is about
  bool playCurDeck = true;  // it has been played
  void prepare(size_t count, bool isTutorial);
  void newDeck(size_t count);
  bool payForDeal();  // false: the gems are missing, or a game runs

  // --- a game ---
  std::vector<Card> cards;  // by their place on the board
  int chance = 0;           // tries left
  int tryCount = 0, matchCount = 0;
  std::vector<int> picks;        // of this try
  std::vector<int> memory;       // cards that a pick has turned, in their order
  std::vector<int> rewardStack;  // rows that were won

  // False: there is no ticket. In the tutorial the cards that are turned are the next ones of its deck, wherever they
  // lie.
  bool begin(bool isTutorial);
  int ticketsLeft() const;  // for other games than this one
  void deal();              // face down, in another order
  bool isRunning() const { return isRunning_; }
  bool pick(int card);  // false: not this one, or not now

  struct Outcome {
    enum Kind { Miss, Match, FirstMatch, AllMatch } kind = Miss;
    int bonus = -1;  // the card that a third pair brings on top
  };
  Outcome judge();  // of two picks

  bool offersExtraTry() const;  // once, after the last try
  void takeExtraTry();
  void endTry();
  int autoPick() const;  // what somebody with a good memory turns next; -1: nothing is left
  void end();
  void giveUp();    // the player leaves in the middle: what was won stays, the ticket doesn't
  void breakOff();  // something else ends it: a game without a try has cost nothing

  // --- the lucky draw ---
  std::vector<Card> lucky;
  static bool isLuckyDue();
  void dealLucky(size_t count);  // in the order in which they are shown first
  void mixLucky();
  bool pickLucky(int card);           // takes the points
  std::vector<OpenedBox> luckyBoxes;  // that were in it, to be shown

private:
  const MiniGameRewardInfo& rewardOf(int card) const { return cards[size_t(card)].reward; }
  std::vector<int> rememberedPair(int card) const;

  void bringTo(int card, const MiniGameRewardInfo& reward);
  void takeTicket();

  bool isRunning_ = false, isTutorial_ = false, isExtraTaken_ = false, owesTicket_ = false;
  size_t tutorialPicks_ = 0;
};
