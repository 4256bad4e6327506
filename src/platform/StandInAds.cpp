/*
 * Plays an ad kit as a state machine that update drives. load, show and showInterstitial only
 * change the state, and a later update reports what came of it, so no report comes from inside
 * those calls. A shown ad counts left_ down, reports the reward, if it has one, at zero and ends
 * in close, which the player can also reach sooner.
 */
#include "platform/StandInAds.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Values.hpp"

#include <cmath>

static constexpr float earlyAfter = 1;  // seconds, for players who don't wait

void StandInAds::load() {
  if (state_ != State::Opening && state_ != State::Shown) state_ = State::Loading;
}

void StandInAds::show() {
  hasReward_ = true;
  // Silent goes to Empty, where update does nothing, so no report follows.
  state_ = ending == Ending::NoShow ? State::Refusing : ending == Ending::Silent ? State::Empty : State::Opening;
}

void StandInAds::showInterstitial() {
  hasInterstitial_ = hasReward_ = false;
  state_ = State::Opening;
}

void StandInAds::update(float seconds) {
  if (state_ == State::Loading) {
    state_ = ending == Ending::NoLoad ? State::Empty : State::Ready;
    return state_ == State::Ready ? reports_.OnRewardedAdLoadedEvent() : reports_.OnRewardedAdFailedEvent();
  }
  if (state_ == State::Refusing) {
    state_ = State::Empty;
    return reports_.OnRewardedAdFailedToDisplayEvent();
  }
  if (state_ == State::Opening) {
    state_ = State::Shown;
    left_ = float(countdown);
    // Set before the page hears of the ad, because the page hides on a negative value.
    secondsLeft = countdown;
    OnDisplayed.run(*this);
    if (hasReward_) reports_.OnRewardedAdDisplayedEvent();
    return reports_.OnRewardedAdRevenuePaidEvent(
        {.network = "stand_in", .format = hasReward_ ? "REWARDED" : "INTER", .mediation = "stand_in"});
  }
  if (state_ != State::Shown) return;
  left_ -= seconds;
  // With a countdown of 5 this closes at 4 or less, before any reward is reported.
  if (ending == Ending::Early && left_ <= float(countdown) - earlyAfter) return close();
  if (left_ > 0) {
    secondsLeft = int(std::ceil(left_));
    return;
  }
  if (hasReward_) reports_.OnRewardedAdReceivedRewardEvent();
  close();
}

void StandInAds::close() {
  if (state_ != State::Shown) return;
  // Has to come before load, which does nothing while an ad is Shown. An interstitial took over
  // the state of a loaded rewarded ad, so one is loaded anew.
  state_ = State::Empty;
  secondsLeft = -1;
  hasReward_ ? reports_.OnRewardedAdDismissedEvent() : load();
}

static engine::Command command{"ads", "ENDING|SECONDS", [](const engine::Words& words) {
                                 if (!engine::read(words.text(0), StandInAds::ending))
                                   StandInAds::countdown = words.whole(0);
                               }};
