/*
 * Leads back to the sawmill on a click and refreshes the HUD's elements whenever the tutorial's
 * progress changes, on top of what HudScreen does.
 */
#include "village/pages/HUDVillage.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

static KnownScreen<HUDVillage> known{"HUDVillage"};

void HUDVillage::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUDVillage::OnClickGoMain>(this);
}
void HUDVillage::loaded() {
  HudScreen::loaded();
  GameRoot::TutorialSystem().Progress.onChange(tutorials_, [this](int) { refreshElements(); });
}
void HUDVillage::OnClickGoMain() { GameRoot::ChangeVillageScene(false); }
