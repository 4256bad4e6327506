/*
 * Turns on the badges of games the player has not shared yet, and tells from a stored tick count
 * how long ago the last stage was cleared.
 */
#include "badges/DailyRules.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "engine/App.hpp"
#include "engine/Names.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Config.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <charconv>

void ProjectUtility::SetReservationReddot() {
  auto& user = GameRoot::UserData();
  // The due time has to move on here: TimerSystem calls this once it has passed and would
  // otherwise call again each second.
  user.NextReservationRedDotTime = GetNextResetTime(TimeSystem::GetCurTime());
  for (int game = 0; game < Config::INHOUSE_RESERVATION::MAX; ++game) {
    std::string name(engine::nameOf(Config::INHOUSE_RESERVATION(game)));
    // A game already shared is skipped, not switched off.
    if (user.GetRecordCount(Config::RecordCountKeys::GameShareCount, name) < 1)
      GameRoot::GameNotification().ChangeOnceNotification(GameNotificationSystem::ReservationReward, true, game);
  }
}

int64_t ProjectUtility::GetDiffTimeByStageStartTime() {
  std::string stored = engine::App::current().preferences().text("save_stage_clear_time");
  int64_t ticks = 0;
  auto end = stored.data() + stored.size();
  // The whole text must be a number. "12a" stops before the end, while an empty text or a number
  // too large leaves ticks at 0; each of them gives 0.
  if (std::from_chars(stored.data(), end, ticks).ptr != end || ticks == 0) return 0;
  return (TimeSystem::GetCurTime().ticks - ticks) / GameTime::PerSecond;
}
