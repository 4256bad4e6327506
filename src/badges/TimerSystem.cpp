#include "badges/TimerSystem.hpp"

#include "badges/DailyRules.hpp"
#include "badges/GameNotificationSystem.hpp"
#include "framework/Define.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

void TimerSystem::UpdateOneSeconds() {
  GameTime now = TimeSystem::GetCurTime();
  auto& user = GameRoot::UserData();
  auto& stage = user.CurMode->StageData;
  int played = stage.StagePlayTime();
  stage.setStagePlayTime(played == -1 ? 1 : played + 1);

  int wait = DefineExtention::whole("shop_free_box_cooltime");
  SkinAdRemindTimePropery = user.SkinAdTime ? wait - int(now.secondsSince(user.SkinAdTime)) : -1;

  if (now > user.NextReservationRedDotTime) ProjectUtility::SetReservationReddot();
  if (now > user.NextInviteRedDotTime) {
    GameRoot::GameNotification().ChangeOnceNotification(GameNotificationSystem::InviteDaily, true, -1);
    user.NextInviteRedDotTime = ProjectUtility::GetNextResetTime(now);
  }
}
