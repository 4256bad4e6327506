// Rewards for coming back each day.
#pragma once

class AttendanceSystem {
public:
  void Init() {}
};
