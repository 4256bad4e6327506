// Gifts for coming to work each day. The player's attendance doesn't advance (AttendanceData.hpp), so neither does
// this: once the content is open it looks for a new day, finds none, and rests.
#pragma once
#include "engine/Property.hpp"
#include "framework/GameTime.hpp"

class AttendanceSystem {
public:
  GameTime NextResetTime;  // of the next gift

  void Init();
  void UpdateOneSeconds();
  void UpdateAttData();
  bool isWaiting() const { return isInit; }

private:
  bool isInit = false;
  engine::Subscriptions disposables;
};
