// The workshop that builds houses for customers.
#pragma once

class WorkSpaceSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
};
