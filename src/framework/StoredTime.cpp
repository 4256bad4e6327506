#include "framework/StoredTime.hpp"

#include "framework/TimeSystem.hpp"

#include <algorithm>

double StoredTime::untilReady(GameTime& ready, double wait) {
  GameTime now = TimeSystem::GetCurTime();
  ready = std::min(ready, now.plusSeconds(wait));
  return ready.secondsSince(now);
}

double StoredTime::untilAgain(GameTime& last, double wait) {
  GameTime now = TimeSystem::GetCurTime();
  last = std::min(last, now);
  return wait - now.secondsSince(last);
}

bool StoredTime::isNewDay(GameTime& last, GameTime dayBegan) {
  GameTime now = TimeSystem::GetCurTime();
  bool isNew = last < dayBegan;
  if (isNew || last > now) last = now;
  return isNew;
}
