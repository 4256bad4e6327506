#include "shop/SellerSystem.hpp"

#include "framework/StoredTime.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

void SellerSystem::Init() {
  auto& last = GameRoot::UserData().SellerTime;
  if (!last) last = TimeSystem::GetCurTime();
  refreshTime = ProjectUtility::resetTimeOn(last).plusSeconds(StoredTime::oneDay);
}

void SellerSystem::UpdateOneSeconds() {
  if (secondsLeft() > 0) return;
  GameRoot::UserData().SellerTime = TimeSystem::GetCurTime();
  Init();
}

int SellerSystem::secondsLeft() const { return refreshTime.wholeSecondsSince(TimeSystem::GetCurTime()); }
