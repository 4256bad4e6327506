#include "badges/DailyRules.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Config.hpp"
#include "framework/Names.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <charconv>

void ProjectUtility::SetReservationReddot() {
  auto& user = GameRoot::UserData();
  user.NextReservationRedDotTime = GetNextResetTime(TimeSystem::GetCurTime());
  static constexpr auto games =
      valueNames<Config::INHOUSE_RESERVATION::VAZOROZIDER, Config::INHOUSE_RESERVATION::ROOKWELL>();
  for (size_t game = 0; game < games.size(); ++game)
    if (user.GetRecordCount(Config::RecordCountKeys::GameShareCount, std::string(games[game])) < 1)
      GameRoot::GameNotification().ChangeOnceNotification(GameNotificationSystem::ReservationReward, true, int(game));
}

int64_t ProjectUtility::GetDiffTimeByStageStartTime() {
  std::string stored = engine::App::current().preferences().text("save_stage_clear_time");
  int64_t ticks = 0;
  auto end = stored.data() + stored.size();
  if (std::from_chars(stored.data(), end, ticks).ptr != end || ticks == 0) return 0;
  return (TimeSystem::GetCurTime().ticks - ticks) / GameTime::PerSecond;
}
