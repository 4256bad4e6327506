// The badges of the seasonal event.
#include "badges/BadgeRule.hpp"
#include "economy/Income.hpp"
#include "events/EventData.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

using Badges = GameNotificationSystem;

static int miniGameTickets(int) { return eventRecord().MinigameTicket; }
static BadgeRule miniGame{Badges::EnableSeasonalMiniGame, BadgeRule::Calls, miniGameTickets};

// More than this is not earned there while the player is away.
static bool isOfflineRewardFull(int) {
  GameTime left = GameRoot::UserData().eventData->LastLoginTime;
  return left.ticks != 0 &&
         TimeSystem::GetCurTime().secondsSince(left) >= ProjectUtility::GetOfflineMaxTime(GameType::Event);
}
static BadgeRule offlineReward{Badges::SeasonalOfflineReward, BadgeRule::Second, isOfflineRewardFull};
