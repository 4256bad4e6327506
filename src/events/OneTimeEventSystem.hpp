// The event that happens once.
#pragma once

class OneTimeEventSystem {
public:
  void Create() {}
  void Init() {}
  void CheckOneTimeOpen() {}  // it opens with progress
  void AddPointByOrder() {}   // an order was collected
  void AddPointByWorkSpace() {}
  void UpdateOneSeconds() {}
};
