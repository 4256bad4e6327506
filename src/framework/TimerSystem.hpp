// Small chores of each second: play time, and the badges that wait for a date.
#pragma once

class TimerSystem {
public:
  void UpdateOneSeconds() {}
};
