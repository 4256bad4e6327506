#include "managers/pages/PageManageManagerVillage.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/ScrollView.hpp"
#include "managers/ManagerLists.hpp"
#include "ui/common/PageButton.hpp"
#include "ui/common/TabSet.hpp"

#include <algorithm>

static KnownScreen<PageManageManagerVillage> known{"PageManageManagerVillage", [](PageManageManagerVillage& page) {
                                                     page.OpenToTargetTab(PageManageManagerVillage::Estate);
                                                   }};

void PageManageManagerVillage::fields(engine::Fields& f) {
  using Page = PageManageManagerVillage;
  FullScreenUI::fields(f);
  f.add<&Page::Tabs, &Page::List, &Page::managerCards, &Page::GotoShopBtn>(this);
}
void PageManageManagerVillage::loaded() {
  FullScreenUI::loaded();
  rows_ = Rows<ItemManagerCard>(*managerCards);
  Tabs->onSelect.add({this, [this](int) {
                        showCards();
                        List->setPosition({0, 1});
                      }});
}

void PageManageManagerVillage::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  GotoShopBtn->Refresh();
  Tabs->select(std::max(Tabs->selected(), int(Estate)));
}
void PageManageManagerVillage::OpenToTargetTab(ToggleTab tab) { Tabs->select(tab); }

void PageManageManagerVillage::showCards() {
  static constexpr int firstOf[] = {10001, 10008};
  rows_.show(managersLike(firstOf[Tabs->selected()]), [](ItemManagerCard& item, int manager) { item.Init(manager); });
}
