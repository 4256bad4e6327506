/*
 * Opens the village mode and its screen, and creates the map, which is set up once it has arrived.
 */
#include "village/InGameVillage.hpp"

#include "engine/App.hpp"
#include "engine/Prefab.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "village/InGameLumberVillage.hpp"

static engine::Known<InGameVillage> known{"InGameVillage"};

void InGameVillage::LoadUI() { GameRoot::UISystem().openNamed("HUDVillage"); }

void InGameVillage::Load() {
  InGameMode::Load();
  engine::instantiateLater("Stage/Village001", object, [this, alive = engine::AnyRef(this)](engine::Object* loaded) {
    // The mode may be gone when the map arrives, so this check comes before any use of its
    // members.
    if (!alive) return;
    if (!loaded) return engine::App::current().fail("The village cannot be opened, the game ends.");
    Village = loaded->get<InGameLumberVillage>();
    loaded->setActive(true);
    Village->Set();
  });
}
