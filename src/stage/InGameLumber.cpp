/*
 * Loads a sawmill's stage file below the scene's object and keeps the hub found on it. Load() runs
 * the base part first, which opens the HUD, and then requests the file. The hub is stored and
 * started when the file arrives, so `stage` is empty until then and the methods here check it
 * before use.
 */
#include "stage/InGameLumber.hpp"

#include "engine/App.hpp"
#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "events/EventSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "stage/InGameLumberStage.hpp"

#include <fmt/core.h>

static engine::Known<InGameLumber> known{"InGameLumber"};

void InGameLumber::LoadUI() { GameRoot::UISystem().openNamed("HUDTotal"); }

// Stages without a file of their own look like the first one, with their own art.
std::string InGameLumber::stageAddress() {
  // Stage 7 gives "Stage/Stage_007", while event theme 7 gives "Stage/Stage_7", without padding.
  std::string address = GameRoot::isEvent()
                            ? fmt::format("Stage/Stage_{}", GameRoot::EventSystem().CurOpenedEventTheme())
                            : fmt::format("Stage/Stage_{:03}", currentStage().StageIdx);
  return engine::Prefab::exists(address) ? address : "Stage/Stage_001";
}

void InGameLumber::Load() {
  InGameMode::Load();
  engine::instantiateLater(stageAddress(), object, [this, alive = engine::AnyRef(this)](engine::Object* loaded) {
    // The scene can be gone before the file arrives, and then no member may be touched.
    if (!alive) return;
    if (!loaded) return engine::App::current().fail("The sawmill cannot be opened, the game ends.");
    stage = loaded->get<InGameLumberStage>();
    loaded->setActive(true);
    if (stage) stage->Set();
  });
}

void InGameLumber::UnLoad(std::function<void()> OnUnload) {
  InGameMode::UnLoad(std::move(OnUnload));
  if (!stage) return;
  stage->UnLoad();
  stage->object.destroy();
}

void InGameLumber::ResetStorageAll() {
  for (auto* storage : resetStorages) storage->Reset();
  if (stage) stage->ResetPeeler();
}
