#include "managers/pages/PageManageManagerVillage.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/ScrollView.hpp"
#include "managers/ManagerLists.hpp"
#include "shop/pages/PageShop.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/widgets/TabSet.hpp"

#include <utility>

static KnownScreen<PageManageManagerVillage> known{"PageManageManagerVillage", [](PageManageManagerVillage& page) {
                                                     page.OpenToTargetTab(PageManageManagerVillage::Estate);
                                                   }};

void PageManageManagerVillage::fields(engine::Fields& f) {
  using Page = PageManageManagerVillage;
  FullScreenUI::fields(f);
  f.add<&Page::Tabs, &Page::List, &Page::managerCards, &Page::GotoShopBtn, &Page::OnClickShop>(this);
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
  Tabs->select(std::exchange(startTab_, Estate));
}
void PageManageManagerVillage::OnClickShop() { PageShop::open(ShopSystem::ShopOpenLocation::town, PageShop::CardBox); }

void PageManageManagerVillage::showCards() {
  static constexpr int firstOf[] = {10001, 10008};
  rows_.show(managersLike(firstOf[Tabs->selected()]), [](ItemManagerCard& item, int manager) { item.Init(manager); });
}
