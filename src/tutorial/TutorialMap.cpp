/*
 * Plays the steps of one tutorial from a queue. StartMap fills it, next wakes the front step, and
 * lateUpdate waits for that step's Complete, reports it, destroys it and calls next, until an
 * empty queue makes TutorialSystem end the tutorial. Skipping and giving up both empty the queue,
 * but a skipped step still passes through lateUpdate, while giving up ends everything at once.
 */
#include "tutorial/TutorialMap.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialSystem.hpp"

static engine::Known<TutorialMap> known{"TutorialMap"};

void TutorialMap::fields(engine::Fields& f) {
  terms.fields(f);
  f.add<&TutorialMap::skipBtn, &TutorialMap::HasEndPoint, &TutorialMap::tutoNum>(this);
}

void TutorialMap::loaded() {
  skipBtn->onClick.add({this, &TutorialMap::OnClickSkip});
  // Steps stay off until next turns them on.
  for (auto* step : object.below<TutorialEntity>()) step->object.setActive(false);
}

void TutorialMap::StartMap() {
  for (auto* step : object.below<TutorialEntity>()) scenario.push_back(step);
  object.setActive(true);
  next();
}

void TutorialMap::next() {
  if (scenario.empty()) return GameRoot::TutorialSystem().EndTuto();
  curEntity = scenario.front();
  scenario.pop_front();
  curEntity->object.setActive(true);
  curEntity->StartEntity();
}

// Steps that are done at once are passed in the same frame.
void TutorialMap::lateUpdate(float) {
  while (curEntity && curEntity->Complete) {
    auto step = curEntity;
    QfAnalyticsProp::AllEvent(
        "m_tutorial", {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", tutoNum}, {"sequence", ++finished_}});
    if (step->EndTuto) GameRoot::TutorialSystem().TutoClear(tutorialKey);
    // Emptied before next, which leaves curEntity alone when the queue is empty; the loop then
    // stops here.
    curEntity = nullptr;
    step->object.destroy();
    next();
  }
}

std::string TutorialMap::step() const { return curEntity ? curEntity->object.name : ""; }

void TutorialMap::showHud() {
  auto& ui = GameRoot::UISystem();
  ui.ScreenAction(ui.GetOpenPopupCount() == 0, UIBase::HUDType::All);
  ui.SetFloatingUIActiveAll(true);
}

void TutorialMap::OnClickSkip() {
  skipAction();
  scenario.clear();
  // The next lateUpdate finds this step complete and the queue empty, and so reaches EndTuto.
  if (curEntity) curEntity->Complete = true;
  // The steps just dropped may include the one with EndTuto on, so the key is cleared here.
  GameRoot::TutorialSystem().TutoClear(tutorialKey);
  showHud();
}
void TutorialMap::GiveUp() {
  scenario.clear();
  curEntity = nullptr;
  showHud();
  // Comes last, because EndTuto destroys this map's object.
  GameRoot::TutorialSystem().EndTuto();
}
