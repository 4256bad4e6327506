// Seasonal events, played in a sawmill of their own.
#pragma once

class EventSystem {
public:
  void Init() {}
  void InitRapid() {}
  void UpdateOneSeconds() {}
};
