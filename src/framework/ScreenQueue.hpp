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
  void clear() { steps_.clear(); }
  void next() {
    if (steps_.empty()) return;
    auto step = std::move(steps_.front());
    steps_.pop_front();
    step({this, &ScreenQueue::next});
  }

private:
  std::deque<std::function<void(engine::Callback<>)>> steps_;
};
