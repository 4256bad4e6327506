/*
 * Keeps the HUD's buttons in step with the tutorials. A change of their progress refreshes the
 * elements; that, showing the screen and revealing a single button all end in showBottomBar, which
 * judges the bar by its children.
 */
#include "ui/hud/HUDTotal.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Layout.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/hud/HudElement.hpp"

#include <algorithm>

static KnownScreen<HUDTotal> known{"HUDTotal"};

void HUDTotal::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUDTotal::BottomBar, &HUDTotal::OnClickVillage>(this);
}

void HUDTotal::loaded() {
  HudScreen::loaded();
  GameRoot::TutorialSystem().Progress.onChange(tutorials_, [this](int) { refreshElements(); });
}
void HUDTotal::OnShowBefore() {
  HudScreen::OnShowBefore();
  showBottomBar();
}

void HUDTotal::refreshElements() {
  HudScreen::refreshElements();
  showBottomBar();
}

void HUDTotal::OnClickVillage() { GameRoot::ChangeVillageScene(true); }

void HUDTotal::TutorialOpenBtn(TutorialButton button) {
  // Indexed by TutorialButton, so both lists must keep the same order: Vehicle is 8 and finds
  // ManagerVehicleBtn. A new button needs its entry at the same position in both.
  static constexpr const char* objects[] = {"HouseBtn",          "OrderBtn",      "ShopBtn",      "BoostBtn",
                                            "SleepBtn",          "StageMapBtn",   "MissionBtn",   "ManagerBtn",
                                            "ManagerVehicleBtn", "LumberPassBtn", "PiggyBankBtn", "StarterPackBtn"};
  auto* shown = object.find(objects[size_t(button)]);
  auto* element = shown ? shown->get<HudElement>() : nullptr;
  // A HUD whose file lacks this button, or has it without a HudElement, stays as it is.
  if (!element) return;
  element->reveal();
  showBottomBar();
}

// The bar at the bottom comes with its first button.
void HUDTotal::showBottomBar() {
  auto& buttons = BottomBar->children();
  // Asks for each button's own switch, which can be on while the bar itself is hidden; otherwise a
  // hidden bar could not come back. A bar without children is hidden.
  BottomBar->setActive(std::any_of(buttons.begin(), buttons.end(), [](auto& button) { return button->activeSelf(); }));
  engine::layoutNow(object);  // a hand may point at a new button at once
}
