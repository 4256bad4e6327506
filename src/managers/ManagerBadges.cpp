// The badges of managers who can be trained.
#include "badges/BadgeRule.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

static const std::vector<Quenfel::ManagerCardData>& cards() {
  return Tables::GetTable<Quenfel::ManagerCard>().DataList();
}
static std::vector<int> managers() { return allIndices(cards()); }
// The top level is asked for separately, because canPay() looks only at cards and biz points and
// knows nothing of max_level.
static bool canTrain(int manager) {
  return ManagerTraining::canPay(manager) && !GameRoot::ManagerCardSystem().IsManagerMaxLevel(manager);
}
static BadgeRule training{Badges::ManagerUpgrade, BadgeRule::Calls, canTrain, managers};

static std::vector<int> categories() {
  using Category = Config::ManagerCategory;
  return {Category::Production, Category::Sale, Category::Super, Category::Workspace, Category::Village};
}
static bool canTrainAnyOf(int category) {
  // The workshop's group stays without a badge until the workshop is open, even if one of its
  // managers could be trained.
  bool hasTab = category != Config::ManagerCategory::Workspace || workshopRecord().IsOpenWorkSpace();
  if (!hasTab) return false;
  // One manager who can be trained is enough, and the search stops there. Cards of another game
  // type are passed over, so the badge speaks only for the sawmill being played.
  return std::ranges::any_of(cards(), [category](auto& card) {
    return card.category == category && card.manager_gametype == int(GameRoot::CurGameType) && canTrain(card.index);
  });
}
static BadgeRule trainingOfGroup{Badges::EnableManagerUpgradeGroup, BadgeRule::Calls, canTrainAnyOf, categories};
