// Seasonal events, played in a sawmill of their own.
#pragma once

class EventSystem {
public:
  void Init() {}
  int CurOpenedEventTheme() const { return 0; }  // 0: none is open
  void prepareSawmill() {}                       // builds or checks its data before it is entered
  void InitRapid() {}
  void UpdateOneSeconds() {}
};
