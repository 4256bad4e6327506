// Offers that the game opens by itself come one after the other: each waits until no popup is open and no tutorial
// runs, and until the player has seen what was due on entering the sawmill. A change of the scene forgets those that
// wait; the HUD and the shop still show the offers.
#pragma once
#include "engine/Callback.hpp"

#include <deque>
#include <functional>

class OfferScreens : public engine::Tracked {
public:
  static OfferScreens& current();
  static inline bool isQuiet = false;  // for scripts about something else: none opens by itself

  void add(std::function<void()> open, int package = 0);  // a package that waits already is not shown twice
  void clear() { waiting_.clear(), isBusy_ = false; }

private:
  void next();
  void look();

  struct Screen {
    int package;
    std::function<void()> open;
  };
  std::deque<Screen> waiting_;
  bool isBusy_ = false;
};
