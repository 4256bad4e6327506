// What happens on the stage that a tutorial explains, and what the tutorials do with the stage.
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "orders/OrderSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/StageObjectGroupActive.hpp"
#include "tutorial/TutorialSystem.hpp"

static constexpr auto planters = TutorialSystem::Tuto_6, firstOrder = TutorialSystem::Tuto_8,
                      missions = TutorialSystem::Tuto_13;
static constexpr int manyStumps = 18;
static constexpr float missionsAfter = 1;

void InGameLumberStage::startTutorials() {
  auto& tutorials = GameRoot::TutorialSystem();
  auto& data = currentStage();
  auto& hired = data.StageUnitData.Planter.count;
  // Having a planter clears this tutorial, however he was hired, so it does not explain what the
  // player has already done.
  hired.subscribe(disposables_, [&tutorials](int count) {
    if (count > 0 && !tutorials.IsClearTuto(planters)) tutorials.TutoClear(planters);
  });
  MindTreeCountProperty = GetRemainTreeCountToForest();  // among stumps nothing happens that would tell it
  MindTreeCountProperty.subscribe(disposables_, [&tutorials, &hired](int stumps) {
    // With 17 stumps nothing happens; at 18 the tutorial starts, provided that no planter is
    // hired.
    if (stumps < manyStumps || hired > 0) return;
    tutorials.InitTuto(planters);  // each sawmill begins without a planter
    tutorials.StartTutorial(planters, false);
  });

  // What follows concerns the first order only, so it is not set up in other modes or once that
  // tutorial is cleared.
  if (tutorials.IsClearTuto(firstOrder) || GameRoot::CurGameType != GameType::Main) return;
  GameRoot::OrderSystem().NormalOrderState.onChange(disposables_, [this, &tutorials](OrderSystem::OrderState now) {
    // Asked again here because the subscription outlives the tutorial and the order state can come
    // back to SelectWait.
    if (now != OrderSystem::OrderState::SelectWait || tutorials.IsClearTuto(firstOrder)) return;
    tutorials.StartTutorial(firstOrder, false);
    // The missions follow after a pause, bound to this stage as the callback's owner.
    GameRoot::WaitTimeAndCallback(missionsAfter, {this, [&tutorials] { tutorials.StartTutorial(missions, false); }});
  });
}

void InGameLumberStage::SetStepObjectActive(const std::string& step, bool value) {
  // A stage without the component has no steps, and the call does nothing.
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
