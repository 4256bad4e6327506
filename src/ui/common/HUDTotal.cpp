/*
 * Keeps the buttons of the HUD in step with the tutorials. Each change of tutorial progress
 * refreshes every button and panel below it, and then the bottom bar, which depends on what they
 * have become. A tutorial can also bring up a single button by itself through TutorialOpenBtn.
 */
#include "ui/common/HUDTotal.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Layout.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/common/Appearance.hpp"
#include "ui/common/PageButton.hpp"
#include "ui/stage/SleepButton.hpp"

#include <algorithm>

static KnownScreen<HUDTotal> known{"HUDTotal"};

void HUDTotal::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUDTotal::BottomKeys>(this);
}

void HUDTotal::loaded() {
  HudScreen::loaded();
  GameRoot::TutorialSystem().Progress.onChange(tutorials_, [this](int) { refreshButtons(); });
}
void HUDTotal::OnShowBefore() {
  HudScreen::OnShowBefore();
  showBottomBar();
}

void HUDTotal::refreshButtons() {
  // The bar comes last because it counts the keys that these calls switch on or off.
  for (auto* button : object.below<PageButton>()) button->Refresh();
  for (auto* button : object.below<SleepButton>()) button->Refresh();
  for (auto* panel : object.below<ContentsOpenActive>()) panel->Refresh();
  showBottomBar();
}

// The order has to match the enum and the list of objects in TutorialOpenBtn: the ninth entry,
// "Vehicle", stands for "ManagerVehicleBtn".
std::vector<std::string_view> names(HUDTotal::TutorialButton) {
  return {"House",   "Order",   "Shop",    "Bosst",      "Sleep",     "StageMap",
          "Mission", "Manager", "Vehicle", "LumberPass", "PiggyBank", "StarterPack"};
}

void HUDTotal::TutorialOpenBtn(TutorialButton button) {
  static constexpr const char* objects[] = {"HouseBtn",          "OrderBtn",      "ShopBtn",      "BoostBtn",
                                            "SleepBtn",          "StageMapBtn",   "MissionBtn",   "ManagerBtn",
                                            "ManagerVehicleBtn", "LumberPassBtn", "PiggyBankBtn", "StarterPackBtn"};
  // The object may be absent or lack a PageButton; then nothing happens.
  auto* shown = object.find(objects[size_t(button)]);
  auto* page = shown ? shown->get<PageButton>() : nullptr;
  if (!page) return;
  page->reveal();
  showBottomBar();
}

// The bar at the bottom comes with its first button.
void HUDTotal::showBottomBar() {
  auto& keys = BottomKeys->children();
  // Asks each key for its own switch. Whether it is really visible would depend on the bar too,
  // and a hidden bar could then never come back.
  BottomKeys->setActive(std::any_of(keys.begin(), keys.end(), [](auto& key) { return key->activeSelf(); }));
  engine::layoutNow(object);  // a hand may point at a new button at once
}
