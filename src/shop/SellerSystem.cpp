/*
 * Keeps the day on which the seller was last seen and derives from it when the next pack comes and
 * which one is out now. Init() turns the player's saved SellerTime into refreshTime; secondsLeft()
 * and pack() are both computed from that. UpdateOneSeconds() renews the saved time once the
 * countdown has run out. Init() has to run before the others.
 */
#include "shop/SellerSystem.hpp"

#include "framework/ConfigTypes.hpp"
#include "framework/StoredTime.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <iterator>

void SellerSystem::Init() {
  auto& last = GameRoot::UserData().SellerTime;
  GameTime now = TimeSystem::GetCurTime();
  // An unset time, or one ahead of the clock, becomes now; otherwise a clock set back would leave
  // a countdown longer than a day.
  if (!last || last > now) last = now;
  refreshTime = ProjectUtility::resetTimeOn(last).plusSeconds(StoredTime::oneDay);
}

void SellerSystem::UpdateOneSeconds() {
  if (secondsLeft() > 0) return;
  GameRoot::UserData().SellerTime = TimeSystem::GetCurTime();
  Init();
}

int SellerSystem::secondsLeft() const { return refreshTime.wholeSecondsSince(TimeSystem::GetCurTime()); }

int SellerSystem::pack() const {
  using Product = ConfigTypes::ShopProductIdx;
  static constexpr int packs[] = {Product::GetToGem50, Product::GetToGem150, Product::GetToGem400, Product::GetToGem900,
                                  Product::GetToGem2600};
  // The number of the day picks the pack, so it changes whenever refreshTime moves on by a day and
  // needs no saving: day 7 gives 7 % 5 = 2, GetToGem400.
  auto day = size_t(refreshTime.secondsSince({}) / StoredTime::oneDay);
  return packs[day % std::size(packs)];
}
