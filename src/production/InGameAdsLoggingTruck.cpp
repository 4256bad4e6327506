/*
 * Drives one truck through a round of three states: in along WayIn, unloading, out along WayOut.
 * update() hands each frame to drive() or unload(), and both move on through enter(), which sets
 * the shared timer and segment back to zero. A trip takes its load from the stage's AdLogs, but
 * that count goes down only when a log finds a place in the yard. A trip with nothing to bring
 * hides the object until StartAction() begins another.
 */
#include "production/InGameAdsLoggingTruck.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/InGamePath.hpp"
#include "production/TruckLook.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static engine::Known<InGameAdsLoggingTruck> known{"InGameAdsLoggingTruck"};

void InGameAdsLoggingTruck::fields(engine::Fields& f) {
  f.add<&InGameAdsLoggingTruck::WayIn, &InGameAdsLoggingTruck::WayOut, &InGameAdsLoggingTruck::Look,
        &InGameAdsLoggingTruck::workingTime>(this);
}

void InGameAdsLoggingTruck::enabled() {
  GameRoot::AdsAbilitySystem().followSpeed(disposables_, [this](int factor) { adsSpeedBuffValue = float(factor); });
}

// Logs that are promised while it is on its way come with its next trips.
void InGameAdsLoggingTruck::StartAction() {
  if (!object.activeSelf()) beginTrip();
}

void InGameAdsLoggingTruck::beginTrip() {
  // With 12 logs owed and 8 in the look, this trip brings 8 and the next one the other 4.
  carryCnt = std::min(int(Look->Logs.size()), currentStage().AdLogs);
  Look->setLogs(carryCnt);
  object.setActive(carryCnt > 0);
  enter(State::ComesIn);
}

void InGameAdsLoggingTruck::enter(State next) {
  state = next;
  segment_ = 0;
  deltaTime = 0;
}

void InGameAdsLoggingTruck::update(float seconds) {
  if (state == State::WorkingUnLoad)
    unload(seconds);
  else
    drive(seconds);
}

void InGameAdsLoggingTruck::drive(float seconds) {
  auto& way = state == State::ComesIn ? WayIn : WayOut;
  InGamePath& path = *way[segment_];
  deltaTime += seconds;
  float fraction = path.GetPathRatioByTime(deltaTime);
  Look->face(path.directionAt(fraction));
  object.place.setWorldPosition(path.GetPathByRatio(fraction));
  if (fraction < 1) return;
  deltaTime = 0;
  if (++segment_ < way.size()) return;
  if (state == State::ComesIn)
    enter(State::WorkingUnLoad);
  else
    beginTrip();
}

// All at once after a moment. What finds no room waits aboard.
void InGameAdsLoggingTruck::unload(float seconds) {
  deltaTime += seconds;
  // One log's share of the full time: 1.5 s, 10 logs and a factor of 2 give 0.075 s. The timer
  // runs on when the yard is full, so later frames try again.
  if (deltaTime < workingTime / float(Look->Logs.size()) / adsSpeedBuffValue) return;
  while (carryCnt > 0) {
    auto lies = InGameLumberStage::current()->PushCarryWood();
    if (!lies) break;
    --currentStage().AdLogs;
    Look->setLogs(--carryCnt);
    // carryCnt is already lowered here: with 8 aboard, the first log flies from spot 7.
    moveWood(Look->spot(carryCnt), *lies);
  }
  if (carryCnt == 0) enter(State::Leaves);
}
