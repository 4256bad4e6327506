// A sensible player: they buy whatever brings them to their goal soonest.
#pragma once
#include "framework/BigInteger.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "Purchases.hpp"

#include <string>
#include <vector>

class Player {
public:
  // Seconds between two looks at the game; 0: they never look away. Who looks away finds drivers asleep now and
  // then.
  explicit Player(double looksEvery = 0) : looksEvery_(looksEvery) {}

  void clearStage(int number);  // plays it until the next one can be paid

  // Plays the event of GameRoot::UserData() from its first second to the last: so many times a day, for so long. Tells
  // how much they have earned after each minute of play. The cats go on while they are away, as in the game.
  static constexpr int eventDays = 12;
  std::vector<double> playEvent(int visitsADay, int minutes);

  struct Event {
    double time;
    std::string name;
    BigInteger price;
  };
  std::vector<Event> events;  // of this stage
  double time() const { return time_; }
  int purchaseCount = 0;
  double farthest = 0;     // longest time until anything at all could be bought
  double longestWait = 0;  // from one purchase to the next
  double saving = 0;       // seconds in which nothing pays any more but to save for the next stage

private:
  void begin(int number);
  void beginRecords(int number, int cats);
  void buyOrWait(double goal);
  void buy(const Purchase& purchase);
  void pass(double seconds);
  void earn(double money) {
    money_ += money;
    earned_ += money;
  }
  void openBox(int product);
  void raiseManagers();
  void waitFor(double seconds) { pass(std::min(seconds, 60.0) + 0.001 + untilLook(seconds)); }
  double untilLook(double seconds) const;

  double looksEvery_;
  IUserDataMode& mode_ = *GameRoot::UserData().CurMode;
  double time_ = 0;  // seconds in this stage
  double lastPurchase_ = 0;
  double money_ = 0, biz_ = 0, nextBox_ = 0;
  double earned_ = 0;
};
