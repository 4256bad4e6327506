// Loads the scenes: one at a time, each a file of its own. What hangs outside of it, such as the root, the pages and
// the sounds, survives.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Object.hpp"
#include "game/GameType.hpp"

class SceneSystem : public engine::Tracked {
public:
  // The old scene ends, the new one begins, then `loaded` runs.
  void ChangeScene(GameType type, std::function<void()> loaded = {});

private:
  void placeScene(engine::Object* scene);

  engine::Ref<engine::Object> curLoadInstance;
};
