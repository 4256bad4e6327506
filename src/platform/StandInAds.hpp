// The only ad kit that there is: in place of an ad it shows a picture of our cats for a few seconds. PageStandInAd
// draws it. Scripts steer how its ads end, since real ones don't always end well: `do ads NoShow`.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "platform/AdKit.hpp"

#include <optional>

class StandInAds : public AdKit, public engine::Tracked {
public:
  enum class Ending { Reward, Early, NoLoad, NoShow, Silent };  // Silent: ready, but never displayed
  static inline Ending ending = Ending::Reward;
  static inline int countdown = 5;  // seconds

  static inline engine::Hook<StandInAds&> OnDisplayed;  // the page shows what follows

  explicit StandInAds(AdReports& reports) : reports_(reports) {}

  engine::Property<int> secondsLeft = -1;  // until it is over; -1: no ad is on the screen
  bool hasReward() const { return hasReward_; }
  void close();  // the player has seen enough

  void load() override;
  bool isReady() const override { return state_ == State::Ready && ending != Ending::NoLoad; }
  void show() override;
  void loadInterstitial() override { hasInterstitial_ = true; }
  bool isInterstitialReady() const override { return hasInterstitial_; }
  void showInterstitial() override;
  void update(float seconds) override;

private:
  enum class State { Empty, Loading, Ready, Opening, Refusing, Shown };

  AdReports& reports_;
  State state_ = State::Empty;
  float left_ = 0;
  bool hasInterstitial_ = false, hasReward_ = true;
};
