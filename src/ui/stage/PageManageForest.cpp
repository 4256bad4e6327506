#include "ui/stage/PageManageForest.hpp"

#include "engine/Fields.hpp"
#include "framework/UISystem.hpp"
#include "ui/common/TabSet.hpp"

static KnownScreen<PageManageForest> known{"PageManageForest"};

void PageManageForest::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageManageForest::Tabs>(this);
}
void PageManageForest::OpenToTargetTab(int tab) {
  if (tab < int(Tabs->tabs.size())) Tabs->select(tab);
}
