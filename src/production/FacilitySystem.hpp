// The machines that the player owns.
#pragma once

class FacilitySystem {
public:
  void Create() {}
};
