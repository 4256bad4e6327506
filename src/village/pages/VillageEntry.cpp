// What the player is shown when he enters the village, and what its tutorials point at.
#include "badges/GameNotificationSystem.hpp"
#include "engine/ui/Sprite.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialRegister.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/InGameLumberVillage.hpp"
#include "village/InGameVillageArea.hpp"
#include "village/InGameVillageHouse.hpp"
#include "village/InGameVillageObject.hpp"
#include "village/pages/PopupInputNameVillage.hpp"
#include "village/pages/PopupOfflineRewardVillage.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static constexpr const char *naming = "19", *grades = "21", *areas = "22";
static constexpr int firstHouse = 1, secondHouse = 2;

static TutorialSystem& tutorials() { return GameRoot::TutorialSystem(); }
static bool isNamed() { return !GameRoot::UserData().VillageData->villageName.value_or("").empty(); }

// --- tutorials ---

static bool isNew(const char* tutorial) { return !tutorials().IsClearTuto(tutorial); }

// Village coins also pay the workers' skins: from the first visit on they are worth a look.
static void announceSkins() {
  using Badges = GameNotificationSystem;
  for (auto* place : {"hud", "popup", "tab00", "tab01", "tab02", "tab03"})
    GameRoot::UserData().SetRecordValue(Config::RecordKeys::WorkserSkinReddot, 1, place);
  for (auto badge : {Badges::WorkerSkinFirstHudIcon, Badges::WorkerSkinFirstPopup, Badges::WorkerSkinFirstTab})
    GameRoot::GameNotification().UpdateNotification(badge);
}

// Null: nothing is to be learnt now.
static const char* dueTutorial() {
  bool isBuilt = VillageSystem::IsOpenHouse(firstHouse);
  if (!isNamed() && !isBuilt) {
    tutorials().InitTuto(naming);
    tutorials().OnActiveTutoEnd.add(announceSkins);
    return naming;
  }
  if (isNew(naming) && (isBuilt || VillageSystem::CanBuildHouse(firstHouse))) return naming;
  if (isNew(grades) && VillageSystem::IsReadyGradeTutorial()) return grades;
  return isNew(areas) && VillageSystem::IsReadyAreaTutorial() ? areas : nullptr;
}

// As soon as the player can pay for the second area.
void InGameLumberVillage::watchForArea() {
  GameRoot::UserData().VillageData->VillageCoinProperty.onChange(tutorialDispose, [](auto&) {
    if (isNew(areas) && !isNew(naming) && VillageSystem::IsReadyAreaTutorial()) tutorials().StartTutorial(areas, false);
  });
}

static void mark(engine::Object& thing, TutorialIdent name) { thing.add<TutorialRegister>().AddData(name); }

void InGameLumberVillage::markForTutorials() {
  auto& house = *areaList[0]->object.below<InGameVillageHouse>()[0];
  mark(*house.buildBtnObj, TutorialIdent::VillageBuildFirstHouse);
  mark(*house.unlockObj, TutorialIdent::VillageFirstHouseBody);
  mark(areaList[1]->object, TutorialIdent::VillageSecondArea);
  mark(areaList[1]->object.below<InGameVillageObject>()[0]->lockObj->object, TutorialIdent::VillageObjectPlusBtn);
}

// --- at the entry ---

static void queueStarterPack(ScreenQueue& queue) {
  constexpr int starterPack = 100025;
  auto& user = GameRoot::UserData();
  if (!VillageSystem::IsOpenHouse(secondHouse) ||
      user.GetRecordCount(Config::RecordCountKeys::ShowVillageStarterPack) > 0)
    return;
  queue.add([&user](engine::Callback<> next) {
    GameRoot::ShopSystem().CheckOpenVillageStarterPack();
    user.AddRecordCount(Config::RecordCountKeys::ShowVillageStarterPack, 1);
    ShopSystem::OnOffer.run(starterPack, ShopSystem::InAppPurchaseLocation::popup, next);
  });
}

// The rent of his absence is his in any case. What he is to learn leaves no room for an offer.
void InGameLumberVillage::queueScreens() {
  markForTutorials();
  watchForArea();
  waiting_.add([](engine::Callback<> next) {
    GameRoot::UISystem().GetOpenPopupCount() > 0 ? GameRoot::WaitNoPopupCallback(next, 0) : next();
  });
  if (!isNamed() && VillageSystem::IsOpenHouse(firstHouse) && !isNew(naming))  // he left without an answer
    waiting_.add([](engine::Callback<> next) { GameRoot::UISystem().OpenUI<PopupInputNameVillage>({}, next); });
  if (int away = PopupOfflineRewardVillage::secondsToReward())
    waiting_.add([away](auto next) { PopupOfflineRewardVillage::open(away, next); });
  auto* tutorial = dueTutorial();
  if (!tutorial) return queueStarterPack(waiting_);
  waiting_.add([tutorial](engine::Callback<> next) {
    tutorials().OnActiveTutoEnd.add(next);
    tutorials().StartTutorial(tutorial, false);
  });
}
