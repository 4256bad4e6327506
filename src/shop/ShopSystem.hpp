// The shop: its offers, their daily limits, and what buying grants.
#pragma once

class ShopSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
  void AssignPackage() {}  // offers of the stage that has just begun
};
