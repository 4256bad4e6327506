/*
 * Shows the forest page and opens it at a wanted tab.
 */
#include "ui/stage/PageManageForest.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/TabSet.hpp"

static KnownScreen<PageManageForest> known{"PageManageForest"};

void PageManageForest::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageManageForest::Tabs>(this);
}
void PageManageForest::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // Tabs are found by ToggleTab, so their order in the TabSet must match it: Tree is index 2.
  // Decided at every showing.
  Tabs->tabs[Tree]->object.setActive(!GameRoot::isEvent());
}
void PageManageForest::OpenToTargetTab(int tab) { Tabs->select(tab); }
