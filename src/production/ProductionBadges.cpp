// The badges of machines, vehicles, cats, forests and trees: what the player can buy now.
#include "badges/BadgeRule.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

// Stops at the first row of the vehicle upgrades that can be bought. The number handed in is
// ignored, since this badge stands for them together.
static bool canBuyForVehicles(int) {
  for (int row = 0; row < Config::VehicleUpgradeType::End; ++row)
    if (VehicleSystem::OfferVehicle(row).canBuy()) return true;
  return false;
}
static BadgeRule vehicles{Badges::HudTotalManagerVehicle, BadgeRule::Money, canBuyForVehicles};

// --- machines ---

static std::vector<int> machines() { return allIndices(Tables::GetTable<MachineInfo>().DataList()); }
// Asks about the next machine to open and no later one, even if the money would do for it.
static bool canBuildMachine(int) {
  return FacilitySystem::OfferFacility(GameRoot::FacilitySystem().NextOpenFacility()).canBuy();
}
// The level badges stay dark until Tuto_3 is done, however much money there is.
static bool canImproveMachine(int facility) {
  return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_3) &&
         FacilitySystem::OfferLevel(facility).canBuy();
}
static BadgeRule nextMachine{Badges::HudTotalManagerMachine, BadgeRule::Money, canBuildMachine};
// The list of machines makes this a badge for each index, and canImproveMachine gets that index.
// The rule above has no list and one answer.
static BadgeRule machineLevels{Badges::EnableMachineLvUp, BadgeRule::Money, canImproveMachine, machines};

// --- forests ---

static std::vector<int> allForests() { return allIndices(Tables::GetTable<Quenfel::ForestData>().DataList()); }
static bool canBuyForest(int forest) { return GameRoot::ForestSystem().OfferForest(forest).canBuy(); }
// Built on the same check as the badges of the single forests, so it lights when at least one
// forest can be bought.
static bool canBuyNextForest(int) { return std::ranges::any_of(allForests(), canBuyForest); }
// Without a planter no tree grows again.
static bool needsPlanter() {
  // Three things must hold: Tuto_6 is done, there is no planter yet, and one can be bought now.
  // The first planter ends the hint.
  return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_6) &&
         currentStage().StageUnitData.Planter.count == 0 && ForestSystem::OfferCat(StageUnitData::PlanterType).canBuy();
}
// The home forest also carries the planter hint. With no planter and no forest affordable, forest
// 1 can still light up while forest 2 stays dark.
static bool wantsAttention(int forest) {
  constexpr int homeForest = 1;
  return canBuyForest(forest) || (forest == homeForest && needsPlanter());
}
static BadgeRule forests{Badges::EnableForestOpen, BadgeRule::Money, wantsAttention, allForests};
static BadgeRule nextForest{Badges::EnableForestPurchase, BadgeRule::Money, canBuyNextForest};

// For lumberjacks and planters alike, another cat or a higher level is enough.
static bool canBuyForCats(int) {
  for (auto kind : {StageUnitData::WorkerType, StageUnitData::PlanterType})
    if (ForestSystem::OfferCat(kind).canBuy() || ForestSystem::OfferCatLevel(kind).canBuy()) return true;
  return false;
}
static BadgeRule cats{Badges::EnableForestWorkerBuy, BadgeRule::Money, canBuyForCats};

// Goes through the cards of the current mode, so kinds that the player has no card of never count.
// find gives null when no card can be raised.
static bool canImproveAnyTree(int) {
  auto& cards = GameRoot::UserData().CurMode->TreeSkinData;
  return cards.find([](auto& card) { return TreeSystem::TreeSkinUpgradeCheck(card.TreeIndex); }) != nullptr;
}
static BadgeRule trees{Badges::EnableTreeUpgrade, BadgeRule::Money, canImproveAnyTree};
