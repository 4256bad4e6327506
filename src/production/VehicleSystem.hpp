// The vehicles: which are awake, and how much they carry.
#pragma once

class VehicleSystem {
public:
  void Create() {}
  void Update(float /*seconds*/) {}
};
