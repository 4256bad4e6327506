// Small chores of each second: the play time of the stage, the wait for the next worker skin, and two badges that come
// back every morning.
#pragma once
#include "engine/Property.hpp"

class TimerSystem {
public:
  engine::Property<int> SkinAdRemindTimePropery;  // seconds until a skin may be had for an ad again; -1: never was one

  void UpdateOneSeconds();
};
