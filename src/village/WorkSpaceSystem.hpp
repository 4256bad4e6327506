// The workshop that builds houses for customers.
#pragma once

class WorkSpaceSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
  bool IsRunWorkSpaceBuilding() const;  // one of its two constructions still needs wood
};
