#include "game/KeptTime.hpp"

#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

static constexpr int64_t minute = 60 * GameTime::PerSecond;  // so exactly do records keep it

void KeptTime::follow(GameTime& stored, double farthest) const {
  GameTime latest = TimeSystem::GetCurTime().plusSeconds(farthest);
  auto& records = GameRoot::UserData().RecordValue;
  if (stored > latest) {
    int& kept = records.add(record_);
    kept = int(std::max<int64_t>(kept, std::min<int64_t>(stored.ticks / minute, INT32_MAX)));
    stored = latest;
    return;
  }
  auto* kept = records.find(record_);
  if (!kept || *kept <= 0 || *kept * minute > latest.ticks) return;
  stored = std::max(stored, GameTime{*kept * minute});
  forget();
}

void KeptTime::forget() const {
  if (auto* kept = GameRoot::UserData().RecordValue.find(record_)) *kept = 0;
}
