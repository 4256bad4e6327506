// Ads that open a slot for a while.
#pragma once

class OpenSlotAdSystem {
public:
  void Init() {}
  void UpdateOneSeconds() {}
  void TimeRefresh() {}
};
