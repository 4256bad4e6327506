// How fast the yard's forklifts drive, how much they carry and what the next level costs. Worked out from the tables at
// the start and whenever a stage begins.
#pragma once
#include "framework/BigInteger.hpp"

class VehicleStatExtention {
public:
  static void CalculateUpgradeTable();

  // Levels beyond the last count as the last. 0 for an unknown vehicle.
  static float GetVehicleSpeed(int vehicle, int level);
  static BigInteger GetVehiclePrice(int vehicle, int level);  // of the next level
  static int GetCapacity(int vehicle, int level);             // units
};
