/*
 * Plays a saw and an engine sound at fixed intervals, each from one place only. Two countdowns run
 * in update, and when one ends, the nearest actor in view that is busy is looked up and its
 * position used for the sound. Without a current stage the countdowns stand still.
 */
#include "stage/StageSounds.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"

using engine::Vec2;

static engine::Known<StageSounds> known{"StageSounds"};

static constexpr float sawEvery = 2.7f, engineEvery = 2.1f;

// Plays the sound from the one that is nearest to the middle of the view, if one is in sight.
template <class Actor>
static void playNearest(const char* sound, const std::vector<engine::Ref<Actor>>& actors, bool (*isHeard)(Actor&)) {
  auto* mode = GameRoot::InGameSystem().CurInGame.get();
  auto* sounds = SoundPlayer::Instance();
  if (!mode || !sounds) return;
  Vec2 middle = mode->ingameCamera->object.place.worldPosition();
  const Actor* nearest = nullptr;
  float least = 0;
  for (auto& actor : actors) {
    Vec2 place = actor->object.place.worldPosition();
    float away = distance(place, middle);
    // The distance counts only once something has been found, since least starts at 0 and would
    // otherwise rule out everybody.
    if (!mode->IsInView(place) || !isHeard(*actor) || (nearest && away >= least)) continue;
    nearest = actor.get();
    least = away;
  }
  if (nearest) sounds->SpacePlaySound(sound, nearest->object);
}

static bool works(InGameFacilityBase& machine) { return machine.IsWork(); }
static bool drives(InGameLoggingTruck& truck) {
  using enum InGameLoggingTruck::TruckState;
  auto state = truck.GetState();
  // A truck that is loading or unloading stands still, so it has no engine sound although it is at
  // work.
  bool stands = state == Idle || state == IdleR || state == WorkingLoad_Bottom || state == WorkingLoad_Left ||
                state == WorkingUnLoad;
  return truck.object.active() && !stands;
}

void StageSounds::update(float seconds) {
  auto* stage = InGameLumberStage::current();
  if (!stage) return;
  if ((untilSaw_ -= seconds) <= 0) {
    // Restarts even if nothing was in sight, so a machine that comes into view may stay silent for
    // up to 2.7 seconds.
    untilSaw_ = sawEvery;
    playNearest("effect_saw", stage->FacilityList, works);
  }
  if ((untilEngine_ -= seconds) <= 0) {
    untilEngine_ = engineEvery;
    playNearest("effect_engine", stage->IngameTruckList, drives);
  }
}
