// The truck that brings the logs of an ad. It drives in from outside, unloads in the yard and leaves, as often as it
// takes until all have been delivered. How many are owed is a record of the sawmill, so it comes again when the player
// does.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"

#include <vector>

class InGamePath;
class TruckLook;

class InGameAdsLoggingTruck : public engine::Component {
public:
  std::vector<engine::Ref<InGamePath>> WayIn, WayOut;
  engine::Ref<TruckLook> Look;
  float workingTime = 1.5f;  // seconds that a full load takes

  void StartAction();  // brings what is owed, unless it is on its way

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override { disposables_.clear(); }
  void update(float seconds) override;

private:
  enum class State { ComesIn, WorkingUnLoad, Leaves };
  void beginTrip();
  void enter(State state);
  void drive(float seconds);
  void unload(float seconds);

  State state = State::ComesIn;
  size_t segment_ = 0;  // of the way that it is on
  int carryCnt = 0;     // aboard
  float deltaTime = 0;  // on this segment, or since it began to unload
  float adsSpeedBuffValue = 1;
  engine::Subscriptions disposables_;
};
