#include "stage/StageSounds.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Camera.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"

#include <cmath>

using engine::Vec2;

static engine::Known<StageSounds> known{"StageSounds"};

static constexpr float sawEvery = 2.7f, engineEvery = 2.1f;

// Plays the sound from the one that is nearest to the middle of the view, if one is in sight.
template <class Actor>
static void playNearest(const char* sound, const std::vector<engine::Ref<Actor>>& actors, bool (*isHeard)(Actor&)) {
  auto* mode = GameRoot::InGameSystem().CurInGame.get();
  auto* sounds = SoundPlayer::Instance();
  if (!mode || !sounds) return;
  Vec2 middle = mode->ingameCamera->object.place.worldPosition(), half = mode->ingameCamera->cam->worldSize() / 2;
  const Actor* nearest = nullptr;
  float least = 0;
  for (auto& actor : actors) {
    Vec2 way = actor->object.place.worldPosition() - middle;
    if (std::abs(way.x) > half.x || std::abs(way.y) > half.y || !isHeard(*actor)) continue;
    if (nearest && way.length() >= least) continue;
    nearest = actor.get();
    least = way.length();
  }
  if (nearest) sounds->SpacePlaySound(sound, nearest->object);
}

static bool works(InGameFacilityBase& machine) { return machine.IsWork(); }
static bool drives(InGameLoggingTruck& truck) {
  using enum InGameLoggingTruck::TruckState;
  auto state = truck.GetState();
  bool stands = state == Idle || state == IdleR || state == WorkingLoad_Bottom || state == WorkingLoad_Left ||
                state == WorkingUnLoad;
  return truck.object.active() && !stands;
}

void StageSounds::update(float seconds) {
  auto* stage = InGameLumberStage::current();
  if (!stage) return;
  if ((untilSaw_ -= seconds) <= 0) {
    untilSaw_ = sawEvery;
    playNearest("effect_saw", stage->FacilityList, works);
  }
  if ((untilEngine_ -= seconds) <= 0) {
    untilEngine_ = engineEvery;
    playNearest("effect_engine", stage->IngameTruckList, drives);
  }
}
