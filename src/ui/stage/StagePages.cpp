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

static void openForest(InGameForest&) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManageForest>({&ui, [](PageManageForest& page) { page.OpenToTargetTab(PageManageForest::Woker); }});
}

void connectStagePages() {
  InGameFacilityBase::Clicked.set(openFacility);
  InGameForest::Clicked.set(openForest);
}
