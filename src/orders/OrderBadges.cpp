// The badges of missions and orders.
#include "badges/BadgeRule.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

static bool isMissionDone(int index) {
  auto* progress = GameRoot::MissionSystem().FindMission(index);
  if (!progress || GameRoot::CurGameType == GameType::Main) return progress && progress->IsPossibleClear();
  auto* mission = Tables::GetTable<SeasonalMission>().GetData({GameRoot::EventSystem().CurOpenedEventTheme(), index});
  return mission && progress->MissionValue() >= mission->value;
}
static bool isAnyMissionDone(int) {
  return std::ranges::any_of(GameRoot::UserData().CurMode->MissionOrderArray, isMissionDone);
}
static BadgeRule missions{Badges::MissionClear, BadgeRule::Calls, isAnyMissionDone};

static bool lacksWood(int) { return !GameRoot::OrderSystem().IsActiveOrderGrade(); }
static BadgeRule order{Badges::WorkOrderError, BadgeRule::Calls, lacksWood};
