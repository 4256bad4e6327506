/*
 * Sets aside a stored time that lies beyond the allowed limit, puts the limit in its place, and
 * restores it once the limit has reached it. The records are whole minutes since 2000, where 0
 * means that nothing is kept.
 */
#include "game/KeptTime.hpp"

#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

// Records keep whole minutes of this century.
static constexpr int minute = 60;
static const GameTime century = GameTime::of(2000, 1, 1);
static int recordOf(GameTime time) { return int(std::clamp(time.secondsSince(century) / minute, 0., 1e9)); }
static GameTime timeOf(int record) { return century.plusSeconds(double(record) * minute); }

void KeptTime::follow(GameTime& stored, double farthest) const {
  GameTime latest = TimeSystem::GetCurTime().plusSeconds(farthest);
  auto& records = GameRoot::UserData().RecordValue;
  if (stored > latest) {
    int& kept = records.add(record_);
    // The later time wins, so a second correction cannot replace the kept time with an earlier
    // one.
    kept = std::max(kept, recordOf(stored));
    stored = latest;
    return;
  }
  auto* kept = records.find(record_);
  if (!kept || *kept <= 0 || timeOf(*kept) > latest) return;
  stored = std::max(stored, timeOf(*kept));
  forget();
}

void KeptTime::forget() const {
  if (auto* kept = GameRoot::UserData().RecordValue.find(record_)) *kept = 0;
}
