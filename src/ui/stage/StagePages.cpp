#include "ui/stage/StagePages.hpp"

#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/PopupBottomSlot.hpp"

static void openFacility(InGameFacilityBase& facility) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlot>({&ui, [idx = facility.FacilityIdx](PopupBottomSlot& panel) { panel.Set(idx); }});
}

// One that is still fenced in leads to where it is bought.
static void openForest(InGameForest& forest) {
  auto& ui = GameRoot::UISystem();
  auto tab = forest.GetIsOpen() ? PageManageForest::Woker : PageManageForest::Forest;
  ui.OpenUI<PageManageForest>({&ui, [tab](PageManageForest& page) { page.OpenToTargetTab(tab); }});
}

void connectStagePages() {
  InGameFacilityBase::Clicked.set(openFacility);
  InGameForest::Clicked.set(openForest);
}
