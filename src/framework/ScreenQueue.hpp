// Screens that are due one after another. Each step opens one and hands `next` to it as what runs when it closes:
//
//   queue.add([](engine::Callback<> next) { GameRoot::UISystem().OpenUI<PopupStageOpen>({}, next); });
//   queue.next();
#pragma once
#include "engine/Callback.hpp"

#include <deque>
#include <functional>

class ScreenQueue : public engine::Tracked {
public:
  void add(std::function<void(engine::Callback<> next)> step) { steps_.push_back(std::move(step)); }
  void clear() {
    steps_.clear();
    next();
  }
  void next() {
    ++turn_;
    isBusy_ = !steps_.empty();
    if (!isBusy_) return;
    auto step = std::move(steps_.front());
    steps_.pop_front();
    step({this, [this, turn = turn_] {
            if (turn == turn_) next();  // else it was told before, or the queue has been cleared
          }});
  }
  bool isBusy() const { return isBusy_; }

private:
  std::deque<std::function<void(engine::Callback<>)>> steps_;
  int turn_ = 0;
  bool isBusy_ = false;
};
