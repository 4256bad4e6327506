#include "shop/SellerSystem.hpp"

#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

void SellerSystem::Init() {
  static constexpr int opens = 9, oneDay = 24 * 60;
  auto& last = GameRoot::UserData().SellerTime;
  if (!last) last = TimeSystem::GetCurTime();
  auto date = last.calendar();
  refreshTime = GameTime::of(date.year, date.month, date.day, opens).plusMinutes(oneDay);
}

void SellerSystem::UpdateOneSeconds() {
  if (secondsLeft() > 0) return;
  GameRoot::UserData().SellerTime = TimeSystem::GetCurTime();
  Init();
}

int SellerSystem::secondsLeft() const { return refreshTime.wholeSecondsSince(TimeSystem::GetCurTime()); }
