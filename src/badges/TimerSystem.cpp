/*
 * Runs once a second to count the play time, refresh the wait for the skin ad and bring back the
 * two daily badges when their stored times have passed.
 */
#include "badges/TimerSystem.hpp"

#include "badges/DailyRules.hpp"
#include "badges/GameNotificationSystem.hpp"
#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"

void TimerSystem::UpdateOneSeconds() {
  auto& user = GameRoot::UserData();
  auto& stage = currentStage();
  int played = stage.StagePlayTime();
  // Both -1 and 0 become 1; after that it goes up by one, as from 41 to 42.
  stage.setStagePlayTime(played == -1 ? 1 : played + 1);

  int wait = DefineExtention::whole("shop_free_box_cooltime");
  SkinAdRemindTimePropery =
      user.SkinAdTime ? StoredTime::secondsLeft(StoredTime::untilAgain(user.SkinAdTime, wait)) : -1;

  auto isOver = [](GameTime& next) { return StoredTime::untilReady(next, StoredTime::oneDay) < 0; };
  // SetReservationReddot moves its own due time on. The invite badge below has to do so itself, or
  // it would be switched on again each second.
  if (isOver(user.NextReservationRedDotTime)) ProjectUtility::SetReservationReddot();
  if (isOver(user.NextInviteRedDotTime)) {
    GameRoot::GameNotification().ChangeOnceNotification(GameNotificationSystem::InviteDaily, true, -1);
    user.NextInviteRedDotTime = ProjectUtility::GetNextResetTime(TimeSystem::GetCurTime());
  }
}
