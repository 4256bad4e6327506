/*
 * Each judging function corrects the stored time through its reference before it returns, so the
 * caller's value changes too.
 */
#include "framework/StoredTime.hpp"

#include "framework/TimeSystem.hpp"

#include <algorithm>
#include <cmath>

static constexpr double longPast = -1e9;  // seconds; a whole number still holds it

double StoredTime::untilReady(GameTime& ready, double wait) {
  GameTime now = TimeSystem::GetCurTime();
  // With a wait of 60, a time 500 seconds ahead becomes now plus 60.
  ready = std::min(ready, now.plusSeconds(wait));
  return std::max(ready.secondsSince(now), longPast);
}

double StoredTime::untilAgain(GameTime& last, double wait) {
  GameTime now = TimeSystem::GetCurTime();
  last = std::min(last, now);
  return std::max(wait - now.secondsSince(last), longPast);
}

int StoredTime::secondsLeft(double wait) { return std::max(0, int(std::ceil(wait))); }

bool StoredTime::isNewDay(GameTime& last, GameTime dayBegan) {
  GameTime now = TimeSystem::GetCurTime();
  bool isNew = last < dayBegan;
  // A time ahead of now is pulled back without counting as a new day.
  if (isNew || last > now) last = now;
  return isNew;
}
