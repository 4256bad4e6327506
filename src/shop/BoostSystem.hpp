// The income booster that the player starts for a while.
#pragma once
#include "engine/Property.hpp"

class BoostSystem {
public:
  engine::Property<int> MultiRevenue = 1;  // factor of all income

  void Init() {}
  void UpdateOneSeconds() {}
};
