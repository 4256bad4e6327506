/*
 * Works out the seconds of absence that are still to be paid and writes the time of leaving into
 * the village's record or the current mode's. Arriving reads that time, and storing writes it back
 * moved by what is unpaid.
 */
#include "stage/TimeAway.hpp"

#include "framework/Define.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static bool isVillage() { return GameRoot::CurGameType == GameType::Village; }

static GameTime& lastLoginTime() {
  auto& user = GameRoot::UserData();
  return isVillage() ? villageRecord().LastLoginTime : user.CurMode->LastLoginTime;
}

// Short breaks pay nothing, nor does a village without managers.
static bool isPaid(int seconds) {
  auto* least = isVillage() ? "village_offline_reward_on_time_min" : "offline_reward_on_time_min";
  // With a minimum of 5 minutes, 300 seconds pay nothing and 301 pay in full.
  return seconds > DefineExtention::whole(least) * 60 && (!isVillage() || VillageSystem::GetAllHouseReward(true) > 0);
}

void TimeAway::arrive() {
  GameTime left = lastLoginTime();
  // Without a stored time nothing is due.
  int seconds = left ? TimeSystem::GetCurTime().wholeSecondsSince(left) : 0;
  due_ = isPaid(seconds) ? seconds : 0;
}
void TimeAway::putAway() {
  storeLeaving();
  isPutAway_ = true;
}
void TimeAway::comeBack() {
  isPutAway_ = false;
  if (due_ != onTheWay) arrive();
}
void TimeAway::storeLeaving() {
  // With 600 seconds unpaid at 12:00, 11:50 is stored, so the next arrival counts them again.
  if (due_ != onTheWay && !isPutAway_) lastLoginTime() = TimeSystem::GetCurTime().plusSeconds(-due_);
}
void TimeAway::leave() {
  storeLeaving();
  due_ = onTheWay;
}
