// What the player is shown when he enters the village.
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/InGameLumberVillage.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static constexpr const char *naming = "19", *grades = "21", *areas = "22";

static bool isNew(const char* tutorial) {
  return TutorialSystem::exists(tutorial) && !GameRoot::TutorialSystem().IsClearTuto(tutorial);
}

// Null: nothing is to be learnt now.
static const char* dueTutorial() {
  auto& name = GameRoot::UserData().VillageData->villageName;
  if ((!name || name->empty()) && TutorialSystem::exists(naming)) {
    GameRoot::TutorialSystem().InitTuto(naming);
    return naming;
  }
  if (isNew(grades) && VillageSystem::IsReadyGradeTutorial()) return grades;
  if (isNew(areas) && VillageSystem::IsReadyAreaTutorial()) return areas;
  return nullptr;
}

static void queueStarterPack(ScreenQueue& queue) {
  constexpr int secondHouse = 2, starterPack = 100025;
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

void InGameLumberVillage::queueScreens(ScreenQueue& queue) {
  if (auto* tutorial = dueTutorial())
    return queue.add([tutorial](engine::Callback<> next) {
      GameRoot::TutorialSystem().OnActiveTutoEnd.add(next);
      GameRoot::TutorialSystem().StartTutorial(tutorial, false);
    });
  queueStarterPack(queue);
}
