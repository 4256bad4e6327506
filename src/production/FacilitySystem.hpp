// The machines that the player owns.
#pragma once

class FacilitySystem {
public:
  void Create() {}
  bool IsOpenFacility(int facility) const;  // it is built
};
