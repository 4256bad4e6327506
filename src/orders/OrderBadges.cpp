// The badges of missions and orders.
#include "badges/BadgeRule.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

// One reached goal among the slots is enough. An empty slot has no record, for which IsGoalReached
// returns false.
static bool isAnyMissionDone(int) {
  return std::ranges::any_of(GameRoot::UserData().CurMode->MissionOrderArray,
                             [](int mission) { return GameRoot::MissionSystem().IsGoalReached(mission); });
}
static BadgeRule missions{Badges::MissionClear, BadgeRule::Calls, isAnyMissionDone};

// The badge asks for the opposite of IsActiveOrderGrade, so the answer is turned round.
static bool lacksWood(int) { return !GameRoot::OrderSystem().IsActiveOrderGrade(); }
static BadgeRule order{Badges::WorkOrderError, BadgeRule::Calls, lacksWood};
