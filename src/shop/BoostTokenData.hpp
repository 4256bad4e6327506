// A boost that runs until its time is over. Tokens last for this run only.
#pragma once
#include "engine/Property.hpp"
#include "engine/Ref.hpp"
#include "framework/GameTime.hpp"

class BoostTokenData : public engine::Tracked {
public:
  const int TokenIdx;
  GameTime TokenEndtime;
  engine::Property<int> RemainTimeProperty = -1;  // seconds
  engine::Property<bool> TokenBoostOn;            // Spare

  BoostTokenData(int tokenIdx, GameTime endTime) : TokenIdx(tokenIdx), TokenEndtime(endTime) {}
};
