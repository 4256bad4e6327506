/*
 * Builds the chain of screens that greets the player on entering the village. connectVillageEntry
 * hooks queueScreens to the entry; it queues the wait for open popups, the question for a name,
 * the rent of the absence, and then either a due tutorial or the starter pack. The queue moves on
 * when a step calls next, so each step calls it or hands it to what it opens.
 */
#include "village/pages/VillageEntry.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/InGameLumberVillage.hpp"
#include "village/pages/PopupInputNameVillage.hpp"
#include "village/pages/PopupOfflineRewardVillage.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static constexpr auto naming = TutorialSystem::Tuto_17, grades = TutorialSystem::Tuto_19,
                      areas = TutorialSystem::Tuto_20;
static constexpr int firstHouse = 1, secondHouse = 2;

static TutorialSystem& tutorials() { return GameRoot::TutorialSystem(); }
static bool isNamed() { return !villageRecord().villageName.value_or("").empty(); }

// --- tutorials ---

static bool isNew(std::string_view tutorial) { return !tutorials().IsClearTuto(tutorial); }

// Village coins also pay the workers' skins: after the first visit, however it ended, they are worth a look.
static void announceSkins() {
  using Badges = GameNotificationSystem;
  using User = UserDataSystem;
  // The "hud" record stands for all six places below, so a later call returns here before it
  // touches a badge.
  if (GameRoot::UserData().RecordValue.find(User::recordText(Config::RecordKeys::WorkserSkinReddot, "hud"))) return;
  for (auto* place : {"hud", "popup", "tab00", "tab01", "tab02", "tab03"})
    GameRoot::UserData().SetRecordValue(Config::RecordKeys::WorkserSkinReddot, 1, place);
  for (auto badge : {Badges::WorkerSkinFirstHudIcon, Badges::WorkerSkinFirstPopup, Badges::WorkerSkinFirstTab})
    GameRoot::GameNotification().UpdateNotification(badge);
}

// Empty: nothing is to be learnt now.
static std::string_view dueTutorial() {
  bool isBuilt = VillageSystem::IsOpenHouse(firstHouse);
  // With neither a name nor a house, the naming tutorial is set up anew even if it counts as
  // clear: isNew is not asked here.
  if (!isNamed() && !isBuilt) {
    tutorials().InitTuto(naming);
    return naming;
  }
  // The order decides when several are due: naming goes before grades and grades before areas, so
  // one entry starts one tutorial at most.
  if (isNew(naming) && (isBuilt || VillageSystem::CanBuildHouse(firstHouse))) return naming;
  if (isNew(grades) && VillageSystem::IsReadyGradeTutorial()) return grades;
  return isNew(areas) && VillageSystem::IsReadyAreaTutorial() ? areas : std::string_view();
}

// --- at the entry ---

static void queueStarterPack(ScreenQueue& queue) {
  auto& user = GameRoot::UserData();
  if (!VillageSystem::IsOpenHouse(secondHouse) ||
      user.GetRecordCount(Config::RecordCountKeys::ShowVillageStarterPack) > 0)
    return;
  queue.add([&user](engine::Callback<> next) {
    GameRoot::ShopSystem().CheckOpenVillageStarterPack();
    // Counted when the offer's turn has come, not when it is queued, so a chain that stops earlier
    // leaves the offer for another visit.
    user.AddRecordCount(Config::RecordCountKeys::ShowVillageStarterPack, 1);
    ShopSystem::OnOffer.run(Config::PackageIdx::VillageStarter, ShopSystem::InAppPurchaseLocation::popup, next);
  });
}

// The rent of the player's absence is paid in any case. A tutorial that is due leaves no room for an offer.
static void queueScreens(ScreenQueue& screens) {
  screens.add(
      [](engine::Callback<> next) { GameRoot::UISystem().isFree() ? next() : GameRoot::WaitNoPopupCallback(next, 0); });
  // This question and the naming tutorial never share a queue: dueTutorial returns naming only
  // while the house is missing or the tutorial is new.
  if (!isNamed() && VillageSystem::IsOpenHouse(firstHouse) && !isNew(naming))  // asked before, and not answered
    screens.add([](engine::Callback<> next) { GameRoot::UISystem().OpenUI<PopupInputNameVillage>({}, next); });
  screens.add([](auto next) { OfflineReward::secondsDue() ? PopupOfflineRewardVillage::open(next) : next(); });
  auto tutorial = dueTutorial();
  if (!isNew(naming)) announceSkins();
  if (tutorial.empty()) return queueStarterPack(screens);
  screens.add([tutorial](engine::Callback<> next) {
    // Both listeners are added before the start, so an end reported from within StartTutorial
    // would still reach them. If naming was clear already, the skins were announced while the
    // queue was being built.
    if (tutorial == naming) tutorials().OnActiveTutoEnd.add(announceSkins);
    tutorials().OnActiveTutoEnd.add(next);
    tutorials().StartTutorial(tutorial, false);
  });
}

void connectVillageEntry() { InGameLumberVillage::Entered.set({&GameRoot::UISystem(), queueScreens}); }
