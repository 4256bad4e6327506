// The game's clock. It is set once and then runs by itself, so changing the device's clock while the game runs does not
// move it.
#pragma once
#include "framework/GameTime.hpp"

#include <functional>
#include <string>

class TimeSystem {
public:
  // Asks a server for the time, once at the start. Without an answer in a moment the device's clock serves. The program
  // may also have been told what time it is.
  static void GetWebTime();
  static bool IsWebTimeKnown();
  // What makes the clock go: seconds that never jump. Headless play counts its frames.
  static void runBy(std::function<double()> seconds);
  static GameTime GetCurTime();

  // What time it is now; no server is asked any more. Until then the device's clock at the start of the program counts.
  static void setCurTime(GameTime now);
  // Shifts the clock, for developers.
  static void AddTime(double seconds);
  static double addedTime();
  // From here on the clock stands still at this time, until setCurTime: for tests.
  static void stopAt(GameTime now);

  // Dates of the tables, month before day; never when the text is no date.
  static GameTime GetConvertUSTimeFromString(const std::string& strTime);
};

namespace ProjectUtility {
// A new day of gifts, missions and reminders begins at the hour `daily_reward_reset_time`.
GameTime resetTimeOn(GameTime date);                         // on the same date
GameTime GetNextResetTime(GameTime date);                    // the next one, never `date` itself
int RemainCalculatetime(GameTime starttime, int limittime);  // seconds left of `limittime`
}  // namespace ProjectUtility
