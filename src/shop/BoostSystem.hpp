// The income booster that the player starts for a while.
#pragma once

class BoostSystem {
public:
  void Init() {}
  void UpdateOneSeconds() {}
  int MultiRevenue() const { return 1; }  // factor of all income
};
