#include "village/InGameLumberVillage.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialRegister.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/InGameVillageArea.hpp"
#include "village/InGameVillageHouse.hpp"
#include "village/InGameVillageObject.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

#include <algorithm>

static engine::Known<InGameLumberVillage> known{"InGameLumberVillage"};

static constexpr float entryAfter = 1;

void InGameLumberVillage::fields(engine::Fields& f) {
  using V = InGameLumberVillage;
  f.add<&V::camOrthographicSize, &V::camMaxOrthographicSize, &V::cameraMin, &V::cameraMax>(this);
}
void InGameLumberVillage::loaded() {
  for (auto* area : object.below<InGameVillageArea>()) areaList.emplace_back(area);
}

// From furthest away the street is seen with both its sides and no more. A narrow window begins farther away than
// others and so shows the first houses whole.
void InGameLumberVillage::setCamera() {
  auto* mode = GameRoot::InGameSystem().CurInGame.get();
  if (!mode) return;
  mode->SetCameraBound(cameraMin.x, cameraMin.y, cameraMax.x, cameraMax.y);
  constexpr float usualBreadth = 9.f / 16;  // of a window, as a share of its height
  engine::Vec2 window = mode->ingameCamera->cam->pixelSize();
  float size = camOrthographicSize * std::max(usualBreadth * window.y / window.x, 1.f);
  mode->SetCameraZoom(std::min(size, camMaxOrthographicSize), camMaxOrthographicSize);
}

void InGameLumberVillage::Set() {
  setCamera();
  GameRoot::WaitTimeAndCallback(entryAfter, {this, [this] {
                                               GameRoot::hideLoadings();
                                               start(passTime());
                                               markForTutorials();
                                               watchForArea();
                                               GameRoot::InGameSystem().TimeAway.arrive();
                                               Entered.run(waiting_);
                                               waiting_.next();
                                             }});
}

// An area that was finished in the player's absence opens before their eyes.
engine::Routine InGameLumberVillage::passTime() {
  auto& village = GameRoot::VillageSystem();
  for (;;) {
    co_await engine::seconds(village.secondsToNextRun());
    village.RunProgressTime();
  }
}

void InGameLumberVillage::Focus(const engine::Object& what) {
  static constexpr float viewSize = 10, aboveThePanel = 3;
  static constexpr float houseHeight = 3.4f, belowTheBar = 0.7f;  // its coins hang over it; a share of the half view
  auto* camera = GameRoot::InGameSystem().camera();
  if (!camera) return;
  float size = camera->sizeInBounds(viewSize);
  float raised = std::min(aboveThePanel, size * belowTheBar - houseHeight);
  camera->FocusPosition(what.place.worldPosition() - engine::Vec2{0, raised}, size);
}

// --- tutorials ---

static void mark(engine::Object& thing, TutorialIdent name) { thing.add<TutorialRegister>().AddData(name); }

void InGameLumberVillage::markForTutorials() {
  auto& house = *areaList[0]->object.below<InGameVillageHouse>()[0];
  mark(*house.buildBtnObj, TutorialIdent::VillageBuildFirstHouse);
  mark(*house.unlockObj, TutorialIdent::VillageFirstHouseBody);
  mark(areaList[1]->object, TutorialIdent::VillageSecondArea);
  mark(areaList[1]->object.below<InGameVillageObject>()[0]->lockObj->object, TutorialIdent::VillageObjectPlusBtn);
}

// The one about the second area begins as soon as the player can pay for that.
void InGameLumberVillage::watchForArea() {
  villageRecord().VillageCoinProperty.onChange(tutorialDispose, [](auto&) {
    static constexpr auto naming = TutorialSystem::Tuto_17, areas = TutorialSystem::Tuto_20;
    auto& tutorials = GameRoot::TutorialSystem();
    if (!tutorials.IsClearTuto(areas) && tutorials.IsClearTuto(naming) && VillageSystem::IsReadyAreaTutorial())
      tutorials.StartTutorial(areas, false);
  });
}
