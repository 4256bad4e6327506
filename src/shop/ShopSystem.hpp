// The shop: its offers, their daily limits, and what buying grants.
#pragma once
#include "engine/Property.hpp"

class ShopSystem {
public:
  engine::Property<bool> NoAds;  // bought: no ads any more

  void Init() {}
  void UpdateOneSecond() {}
  void AssignPackage() {}  // offers of the stage that has just begun

  // --- offers that open by themselves ---
  void OpenBundlePackage(int /*package*/) {}  // of the main sawmill
  void CheckBundleSpecialPack() {}            // after the others
  void OpenEventPackageTruckFull() {}
  void OpenEventPackageForkLiftFull() {}
};
