#include "game/RewardDay.hpp"

#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

static GameTime nextBegin() {
  GameTime now = TimeSystem::GetCurTime();
  auto date = now.calendar();
  GameTime today = GameTime::of(date.year, date.month, date.day, DefineExtention::whole("daily_reward_reset_time"));
  return now < today ? today : today.plusSeconds(StoredTime::oneDay);
}

RewardDay::RewardDay(const std::string& record) : end(nextBegin()) {
  int day = int(began().secondsSince({}) / StoredTime::oneDay);
  int& latest = GameRoot::UserData().RecordValue.add(record);
  hadIt_ = day == latest;
  latest = std::max(latest, day);
}

GameTime RewardDay::began() const { return end.plusSeconds(-StoredTime::oneDay); }

bool RewardDay::isNew(GameTime& stored) const {
  bool isFirst = !stored;
  return StoredTime::isNewDay(stored, began()) && (isFirst || !hadIt_);
}
