/*
 * Swaps one scene for another: loading is requested first, and the old scene stays until the
 * callback receives the new one and placeScene destroys it.
 */
#include "stage/SceneSystem.hpp"

#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/EffectSystem.hpp"

static const char* sceneOf(GameType type) {
  switch (type) {
    case GameType::Main:
    case GameType::Event:
      return "Scene/InGameRestaurant";
    case GameType::Village:
      return "Scene/InGameVillage";
    case GameType::None:
      break;
  }
  // None and unlisted values get the empty scene.
  return "Scene/EmptyScene";
}

void SceneSystem::ChangeScene(GameType type, std::function<void()> loaded) {
  auto& sound = *SoundPlayer::Instance();
  sound.SetBGMVolume(1);
  sound.BgmSwitch(GameRoot::UserData().Bgm);
  sound.EffectSwitch(GameRoot::UserData().Effect);
  engine::instantiateLater(
      sceneOf(type), engine::World::current().root(),
      [this, alive = engine::AnyRef(this), loaded](engine::Object* scene) {
        // This system may be gone when loading ends; the check comes before anything that uses it.
        if (!alive) return;
        GameRoot::EffectSystem().Clear();  // the new scene may point at something at once
        placeScene(scene);
        if (loaded) engine::World::current().later(loaded);  // a frame later nothing of the old scene listens any more
      });
}

void SceneSystem::placeScene(engine::Object* scene) {
  if (curLoadInstance) curLoadInstance->destroy();
  curLoadInstance = scene;
  // Without a new scene the old one is gone all the same, and `loaded` still runs.
  if (!scene) return;
  scene->moveFirst();  // behind everything else
  scene->setActive(true);
}
