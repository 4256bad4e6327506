// Times that the save keeps may have been stored by a clock that was wrong. These functions put such a time right
// before they judge it, so that nobody waits longer than the wait itself lasts.
//
//   if (StoredTime::untilReady(user.NextGiftTime, oneDay) <= 0) ...
#pragma once
#include "framework/GameTime.hpp"

namespace StoredTime {

inline constexpr double oneDay = 24 * 3600;

double untilReady(GameTime& ready, double wait);   // seconds; the wait ends at this time
double untilAgain(GameTime& last, double wait);    // seconds; the wait began at this time
int secondsLeft(double wait);                      // what of it is shown: whole ones, 0 when it is over
bool isNewDay(GameTime& last, GameTime dayBegan);  // none was stored yet today; the time becomes now then

}  // namespace StoredTime
