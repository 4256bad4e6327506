// The badges of the village: what waits there for the player.
#include "badges/BadgeRule.hpp"
#include "economy/Income.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

static bool canBuildHouse(int) {
  // The rows of the upgrade table are asked, not the player's houses, because a house that can be
  // built isn't among the open ones.
  return std::ranges::any_of(Tables::GetTable<VillageHouseUpgrade>().DataList(),
                             [](auto& row) { return VillageSystem::CanBuildHouse(row.house_index); });
}
// This one isn't checked by the second: BuildHouse and the developers' house command ask for an
// update themselves.
static BadgeRule build{Badges::VillageEnableHouseBuild, BadgeRule::Calls, canBuildHouse};

// No more is earned in the player's absence.
static bool isOfflineRewardFull(int) {
  auto& left = villageRecord().LastLoginTime;
  // The time is tested first, so a player who has never left gets no badge. The reward adds up
  // only houses with an active manager, so without one there is nothing to announce.
  return left && TimeSystem::GetCurTime().secondsSince(left) >= ProjectUtility::GetOfflineMaxTime(GameType::Village) &&
         VillageSystem::GetAllHouseReward(true) > 0;
}
static BadgeRule offline{Badges::VillageMaxOfflineReward, BadgeRule::Second, isOfflineRewardFull};

static bool isAreaDone(int) {
  GameTime now = TimeSystem::GetCurTime();
  for (auto& [index, area] : villageRecord().VillageAreaDict)
    if (area.areaState == VillageSystem::Progress && area.progressEndTime <= now) return true;
  return false;
}
static BadgeRule area{Badges::VillageCompleteArea, BadgeRule::Second, isAreaDone};

// The managers collect those of their houses.
static bool areCoinsToCollect(int) {
  // One full house is enough. Open is checked as well because an entry may have level 0.
  for (auto& [house, owned] : villageRecord().VillageHouseDict)
    if (VillageSystem::IsOpenHouse(house) && !VillageSystem::IsAutoHouse(house) &&
        VillageSystem::houseGauge(house) >= 1)
      return true;
  return false;
}
static BadgeRule coins{Badges::VillageEnableHouseCoin, BadgeRule::Second, areCoinsToCollect};
