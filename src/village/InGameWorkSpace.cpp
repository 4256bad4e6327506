/*
 * Draws the workshop from the workshop record and WorkSpaceSystem, and starts the tutorials that
 * belong to its progress. Any change of the construction count, build state, chosen order,
 * remaining time or step redraws both the hall and the customer's house from scratch, so neither
 * keeps a state of its own. A completed house is shown by a separate sprite, DoneHouse, because
 * House may already have to show the next order while the old one flies away.
 */
#include "village/InGameWorkSpace.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Sprite.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameLumberStage.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <cmath>

#include <fmt/core.h>

static engine::Known<InGameWorkSpace> known{"InGameWorkSpace"};

static constexpr int hallPictures = 4, housePictures = 3;  // before they are finished

static WorkSpaceSystem& system() { return GameRoot::WorkSpaceSystem(); }

void InGameWorkSpace::fields(engine::Fields& f) {
  using W = InGameWorkSpace;
  f.add<&W::Hall, &W::House, &W::DoneHouse, &W::Site, &W::HouseLot, &W::OpenSign, &W::HallCats, &W::HouseCats,
        &W::openFxObj, &W::UIRoot, &W::OnClickWorkSpace>(this);
}

InGameWorkSpace* InGameWorkSpace::current() {
  auto* stage = InGameLumberStage::current();
  auto found = stage ? stage->object.below<InGameWorkSpace>() : std::vector<InGameWorkSpace*>();
  return found.empty() ? nullptr : found[0];
}

void InGameWorkSpace::started() {
  // Events have no workshop: it is switched off before anything is subscribed.
  if (GameRoot::isEvent()) return object.setActive(false);
  auto show = [this](int) { refresh(); };
  for (auto* value : {&workshopRecord().ConstructionCntProerty, &workshopRecord().CurBuildState,
                      &workshopRecord().SelectOrderIdx, &system().BuildRemindTime, &system().CurBuildStepProp})
    value->onChange(disposables_, show);
  // Tied to the count alone, so the opening effect isn't switched on by a redraw or by loading a
  // workshop that was built long ago.
  workshopRecord().ConstructionCntProerty.onChange(disposables_,
                                                   [this](int) { openFxObj->setActive(system().isBuilt()); });
  system().OnHouseCompleted.add({this, &InGameWorkSpace::sendHouse});
  system().LockConstruction.onChange(disposables_, [this](bool) { startTutorials(); });
  workshopRecord().CurBuildState.onChange(disposables_, [this](int) { startTutorials(); });
  // The handlers above answer to changes; this call covers a condition that was already met when
  // the stage was loaded.
  startTutorials();
  refresh();
}

void InGameWorkSpace::refresh() {
  showHall();
  showHouse();
}

// When it can be built, and when it is about to open.
void InGameWorkSpace::startTutorials() {
  auto start = [](std::string_view key) {
    auto& tutorials = GameRoot::TutorialSystem();
    if (!tutorials.IsClearTuto(key)) tutorials.StartTutorial(key, false);
  };
  int built = workshopRecord().ConstructionCntProerty;
  // Nothing built yet and construction no longer locked: the player can begin.
  if (built == 0 && !system().LockConstruction) start(TutorialSystem::Tuto_12);
  // One construction is counted and the next has reached Done, so the hall is about to open.
  if (built == 1 && workshopRecord().CurBuildState == WorkSpaceSystem::Done)
    start(TutorialSystem::Tuto_WorkSpaceBuildComplete);
}

// --- the building ---

static float constructionProgress() {
  // Only Run uses the clock: with 30 of 120 seconds left the progress is 0.75. Done counts as 1
  // and other states as 0, whatever time is still noted.
  int state = workshopRecord().CurBuildState;
  if (state != WorkSpaceSystem::Run) return state == WorkSpaceSystem::Done ? 1 : 0;
  return 1 - float(system().BuildRemindTime) / float(system().buildTime());
}

void InGameWorkSpace::showHall() {
  bool isBuilt = system().isBuilt();
  bool isAtWork = !isBuilt && workshopRecord().CurBuildState == WorkSpaceSystem::Run;
  float progress = isBuilt ? 0 : constructionProgress();
  // Each of the two constructions covers half of the four pictures. With one finished and the
  // second at 0.5, this is 2 + 1 = 3; with none finished and progress 0.25 it is 0, the bare site.
  int picture = workshopRecord().ConstructionCntProerty * hallPictures / 2 + int(progress * hallPictures / 2);
  // Early in the first construction the sum is still 0. Work in progress lifts it to 1, so that
  // the cats don't build on an empty site.
  if (isAtWork) picture = std::clamp(picture, 1, hallPictures);
  Hall->setSprite(isBuilt ? "Workshop_Hall" : fmt::format("Workshop_Hall_{}", picture));
  Hall->object.setActive(isBuilt || picture > 0);
  Site->setActive(!isBuilt && picture == 0);
  HallCats->setActive(isAtWork);
  OpenSign->setActive(isBuilt);
}

// --- the customer's house ---

static int housePercent(const BuildOrderInfo& order) {
  int steps = workshopRecord().OrderBuildStep;
  // The step in progress doesn't count as done yet: during step 3 the percentage is that of step
  // 2.
  if (workshopRecord().CurBuildState == WorkSpaceSystem::Run) steps = system().CurBuildStepProp - 1;
  auto* step = Tables::GetTable<WorkshopStep>().GetData({order.orderIdx, steps});
  return step ? step->complete_percent : 0;
}
static std::string finishedHouse(int house) { return fmt::format("Workshop_House_{:02}", house); }

void InGameWorkSpace::showHouse() {
  auto* order = system().isBuilt() ? workshopRecord().CurOrder() : nullptr;
  bool isAtWork = order && workshopRecord().CurBuildState == WorkSpaceSystem::Run;
  HouseLot->setActive(system().isBuilt());
  HouseCats->setActive(isAtWork);
  int percent = order ? housePercent(*order) : 0;
  // A house at work is shown even at 0 percent, with its first picture.
  House->object.setActive(isAtWork || percent > 0);
  // This also guards the order: without one there is neither work nor a percentage, so the house
  // is off and the null pointer isn't used below.
  if (!House->object.activeSelf()) return;
  std::string house = finishedHouse(order->orderIdx);
  // Rounded to the nearest third and counted from 1: 10 percent gives picture 1, 20 gives 2 and 50
  // gives 3. At 99 the sum would be 4, hence the limit.
  int picture = std::min(housePictures, 1 + int(std::lround(float(percent * housePictures) / 100)));
  House->setSprite(percent >= 100 ? house : fmt::format("{}_{}", house, picture));
}

// It stands there until the player looks.
void InGameWorkSpace::sendHouse(int house) {
  auto& leaving = DoneHouse->object;
  DoneHouse->setSprite(finishedHouse(house));
  // The last flight left the sprite high up and transparent, so both are reset before it is shown
  // again.
  leaving.place.setPosition({0, 0});
  leaving.alpha = 1;
  leaving.setActive(true);
  GameRoot::WaitNoPopupCallback({this, &InGameWorkSpace::flyAway}, 0);
}

void InGameWorkSpace::flyAway() {
  static constexpr float high = 9;
  auto& leaving = DoneHouse->object;
  // A short squash and stretch back, then the rise and the fade over the same 1.4 seconds; the
  // object is switched off at the end.
  engine::sequence(*this)
      .scale(leaving, engine::Vec2{1.12f, 0.86f}, 0.2f)
      .scale(leaving, 1, 0.15f)
      .moveY(leaving, high, 1.4f, engine::Ease::InQuad)
      .together()
      .fade(leaving, 0, 1.4f, engine::Ease::InQuad)
      .call({this, [this] { DoneHouse->object.setActive(false); }});
}

void InGameWorkSpace::OnClickWorkSpace() {
  // Taps do nothing until the building tutorial has been cleared.
  if (GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_12)) Clicked.run();
}
