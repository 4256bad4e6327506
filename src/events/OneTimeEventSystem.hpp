// The event that happens once.
#pragma once

class OneTimeEventSystem {
public:
  void Create() {}
  void Init() {}
  void UpdateOneSeconds() {}
};
