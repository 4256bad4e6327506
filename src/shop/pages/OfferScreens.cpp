/*
 * Keeps a queue of offer screens and opens them one by one. next() waits until no popup is open,
 * then look() checks that nothing else is due, opens the first and comes back to next() after a
 * pause. isBusy_ tells that this round is running, so add() does not start a second one.
 */
#include "shop/pages/OfferScreens.hpp"

#include "engine/driver/Commands.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

static constexpr float untilItIsUp = 1;  // a popup may have to be loaded first

static engine::Command command{"offers", "on|off",
                               [](const engine::Words& words) { OfferScreens::isQuiet = !words.flag(0); }};

OfferScreens& OfferScreens::current() {
  static OfferScreens screens;
  return screens;
}

void OfferScreens::add(std::function<void()> open, int package) {
  if (isQuiet) return;
  // A package added again moves to the end with its new callback. Package 0 matches nothing, so
  // such screens can wait side by side.
  std::erase_if(waiting_, [package](auto& screen) { return package && screen.package == package; });
  waiting_.push_back({package, std::move(open)});
  if (!isBusy_) next();
}

void OfferScreens::next() {
  isBusy_ = !waiting_.empty();
  if (isBusy_) GameRoot::WaitNoPopupCallback({this, &OfferScreens::look}, 0);
}

// Others have waited for the last popup to close, too.
void OfferScreens::look() {
  bool isLate = !GameRoot::UISystem().isFree();
  if (isLate || GameRoot::TutorialSystem().isAwaited() || GameRoot::InGameSystem().isEntering())
    return (void)GameRoot::WaitTimeAndCallback(untilItIsUp, {this, &OfferScreens::next});
  auto open = std::move(waiting_.front().open);
  // Removed before it is opened, so that open() may itself call add().
  waiting_.pop_front();
  open();
  GameRoot::WaitTimeAndCallback(untilItIsUp, {this, &OfferScreens::next});
}
