// The player's daily attendance. Lasts for this run only.
#pragma once
#include "engine/Collections.hpp"
#include "framework/GameTime.hpp"

struct AttendanceData {
  int AttIdx = 0;
  engine::ObservableList<int> RewardIdx;  // days taken
  GameTime LastAttTime;

  bool UpdateAtt() { return false; }  // attendance does not advance
};
