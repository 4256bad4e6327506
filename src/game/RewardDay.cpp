/*
 * Works out the current reward day and keeps the latest 30 in numbered records, newest first.
 * Building a RewardDay already records its day, so a second one under the same name finds it
 * there.
 */
#include "game/RewardDay.hpp"

#include "framework/StoredTime.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <utility>

// The days that had their gifts, the last one first. False: this one is new.
static bool moveToFront(const std::string& record, int day) {
  static constexpr int remembered = 30;
  auto& records = GameRoot::UserData().RecordValue;
  int previous = day;
  for (int i = 0; i < remembered; ++i) {
    // Each day moves one place down until the gap closes: with 12, 11, 10 stored, day 11 gives 11,
    // 12, 10 and true. A 0 is a free place and ends the search.
    std::swap(records.add(i == 0 ? record : record + std::to_string(i)), previous);
    if (previous == day) return true;
    if (previous == 0) return false;
  }
  return false;
}

RewardDay::RewardDay(const std::string& record) : end(ProjectUtility::GetNextResetTime(TimeSystem::GetCurTime())) {
  int day = int(began().secondsSince({}) / StoredTime::oneDay);
  hadIt_ = moveToFront(record, day);
}

GameTime RewardDay::began() const { return end.plusSeconds(-StoredTime::oneDay); }

bool RewardDay::isNew(GameTime& stored) const {
  // Read before isNewDay(), which may change the stored time. A time that was never set counts as
  // new even if the day is known.
  bool isFirst = !stored;
  return StoredTime::isNewDay(stored, began()) && (isFirst || !hadIt_);
}
