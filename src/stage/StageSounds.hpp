// What a sawmill sounds like: now and then one hears the nearest machine that works and the nearest truck that drives.
#pragma once
#include "engine/Component.hpp"

class StageSounds : public engine::Component {
public:
  void update(float seconds) override;

private:
  float untilSaw_ = 1, untilEngine_ = 2;  // seconds
};
