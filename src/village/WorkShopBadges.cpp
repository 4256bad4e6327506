// The badges of the workshop: what waits there for the player.
#include "badges/BadgeRule.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

// --- its own two constructions ---

static bool canConstruct(int) {
  // These are the conditions under which BuildWorkSpace starts a construction, so the two have to
  // change together.
  auto& system = GameRoot::WorkSpaceSystem();
  return !system.isBuilt() && workshopRecord().CurBuildState == WorkSpaceSystem::Idle && !system.LockConstruction &&
         workshopRecord().TreeCntProperty >= system.constructionCost();
}
// A finished construction stays Done until Completed collects it, which also raises the count that
// isBuilt reads.
static bool isConstructed(int) {
  return !GameRoot::WorkSpaceSystem().isBuilt() && workshopRecord().CurBuildState == WorkSpaceSystem::Done;
}
static BadgeRule construction{Badges::EnableWorkSpaceBuild, BadgeRule::Calls, canConstruct};
static BadgeRule constructed{Badges::CompleteWorkSpaceBuild, BadgeRule::Calls, isConstructed};

// --- houses ---

static int offeredHouses(int) {
  // Gives the number of offers rather than yes or no, and 0 as soon as one is accepted, although
  // the list keeps all of them.
  return workshopRecord().IsOpenWorkSpace() && !workshopRecord().CurOrder() ? int(workshopRecord().OrderList.size())
                                                                            : 0;
}
static bool canBuildOn(int) {
  auto& system = GameRoot::WorkSpaceSystem();
  // Before the workshop stands this badge follows the two constructions instead of the steps of a
  // house.
  if (!system.isBuilt()) return canConstruct(0) || isConstructed(0);
  auto steps = system.GetTargetStepData();
  // Without a target step there is nothing to build, and the null test has to precede the look at
  // its materials.
  return steps && workshopRecord().CurBuildState == WorkSpaceSystem::Idle && system.hasMaterials(*steps);
}
static bool isHouseDone(int) {
  // The accepted order is required too, since Done alone may also mean a finished construction.
  return workshopRecord().CurOrder() && workshopRecord().CurBuildState == WorkSpaceSystem::Done;
}
static BadgeRule offers{Badges::EnableWorkSpaceOrderSelect, BadgeRule::Calls, offeredHouses};
static BadgeRule steps{Badges::EnableWorkSpaceStepBuild, BadgeRule::Calls, canBuildOn};
static BadgeRule house{Badges::WorkspaceBuildComplete, BadgeRule::Calls, isHouseDone};

static bool canUnlockBlueprint(int) {
  // One blueprint that can be bought is enough, and the search ends there.
  return workshopRecord().IsOpenWorkSpace() &&
         std::ranges::any_of(Tables::GetTable<WorkshopOrder>().DataList(),
                             [](auto& blueprint) { return WorkSpaceSystem::OfferBlueprint(blueprint).canBuy(); });
}
static BadgeRule blueprints{Badges::EnableBlueprintUnlock, BadgeRule::Calls, canUnlockBlueprint};
