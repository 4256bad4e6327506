#include "ui/stage/StagePages.hpp"

#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameFacilityBase.hpp"
#include "ui/stage/PopupBottomSlot.hpp"

static void openFacility(InGameFacilityBase& facility) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlot>({&ui, [idx = facility.FacilityIdx](PopupBottomSlot& panel) { panel.Set(idx); }});
}

void connectStagePages() { InGameFacilityBase::Clicked.set(openFacility); }
