// What happens on the stage that a tutorial explains, and what the tutorials do with the stage.
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/StageObjectGroupActive.hpp"
#include "tutorial/TutorialSystem.hpp"

static constexpr const char* planters = "9";
static constexpr const char *finishedWood = "7", *firstOrder = "15";
static constexpr int manyStumps = 18;
static constexpr float orderAfter = 1;

void InGameLumberStage::startTutorials() {
  auto& tutorials = GameRoot::TutorialSystem();
  auto& data = GameRoot::UserData().CurMode->StageData;
  auto& hired = data.StageUnitData.Planter.count;
  hired.subscribe(disposables_, [&tutorials](int count) {
    if (count > 0 && !tutorials.IsClearTuto(planters)) tutorials.TutoClear(planters);
  });
  MindTreeCountProperty.subscribe(disposables_, [&tutorials, &hired](int stumps) {
    if (stumps >= manyStumps && hired < 1 && !tutorials.IsClearTuto(planters)) tutorials.StartTutorial(planters, false);
  });

  auto* woodRoom = data.StorageData.find(Config::TreeStorageType::WoodSaveRoom_1);
  if (!woodRoom || tutorials.IsClearTuto(finishedWood)) return;
  woodRoom->TreeCountProperty.subscribe(disposables_, [this, &tutorials](int pieces) {
    if (pieces <= 0 || tutorials.IsClearTuto(finishedWood)) return;
    tutorials.StartTutorial(finishedWood, false);
    GameRoot::WaitTimeAndCallback(orderAfter, {this, [&tutorials] { tutorials.StartTutorial(firstOrder, false); }});
  });
}

void InGameLumberStage::SetStepObjectActive(const std::string& step, bool value) {
  if (auto* groups = object.get<StageObjectGroupActive>()) groups->SetActive(step, value);
}
void InGameLumberStage::SetTutorialCheddar(bool create) {
  auto* groups = object.get<StageObjectGroupActive>();
  if (!groups) return;
  if (create)
    groups->CreateCheddar();
  else
    groups->DestoryCheddar();
}
