/*
 * Shows two tabs of manager cards and keeps a dot on each tab that has somebody to train.
 * Selecting a tab fills the list through managersOfTab and showCards. The dots work apart from
 * that: loaded subscribes to the training badge of each manager in both tabs, and every change has
 * showDot look at the whole tab again.
 */
#include "managers/pages/PageManageManagerVillage.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerLists.hpp"
#include "shop/pages/PageShop.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/widgets/TabSet.hpp"

#include <algorithm>
#include <utility>

static KnownScreen<PageManageManagerVillage> known{"PageManageManagerVillage", [](PageManageManagerVillage& page) {
                                                     page.OpenToTargetTab(PageManageManagerVillage::Estate);
                                                   }};

static std::vector<int> managersOfTab(int tab) {
  // Indexed by ToggleTab: Estate starts from 10001, Manage from 10008. One id is enough, as
  // managersLike finds the others. A new tab needs an entry here and a dot in tabDots.
  static constexpr int firstOf[] = {10001, 10008};
  return managersLike(firstOf[tab]);
}
static engine::Property<bool>& canBeTrained(int manager) {
  return GameRoot::GameNotification().GetData(GameNotificationSystem::ManagerUpgrade, manager).on;
}

void PageManageManagerVillage::fields(engine::Fields& f) {
  using Page = PageManageManagerVillage;
  FullScreenUI::fields(f);
  f.add<&Page::Tabs, &Page::tabDots, &Page::List, &Page::managerCards, &Page::GotoShopBtn, &Page::OnClickShop>(this);
}
void PageManageManagerVillage::loaded() {
  FullScreenUI::loaded();
  rows_ = Rows<ItemManagerCard>(*managerCards);
  Tabs->onSelect.add({this, [this](int) {
                        showCards();
                        List->setPosition({0, 1});
                      }});
  for (int tab : {Estate, Manage}) {
    // The changed flag itself is ignored: if two managers can be trained and one flag goes off,
    // the dot must stay for the other.
    for (int manager : managersOfTab(tab)) canBeTrained(manager).onChange(badges_, [this, tab](bool) { showDot(tab); });
    showDot(tab);
  }
}

void PageManageManagerVillage::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  GotoShopBtn->Refresh();
  // The wish for a tab is used up here; the next showing starts with Estate unless its opener asks
  // again.
  Tabs->select(std::exchange(startTab_, Estate));
}
void PageManageManagerVillage::OnClickShop() { PageShop::open(ShopSystem::ShopOpenLocation::town, PageShop::CardBox); }

void PageManageManagerVillage::showCards() {
  rows_.show(managersOfTab(Tabs->selected()), [](ItemManagerCard& item, int manager) { item.Init(manager); });
}
void PageManageManagerVillage::showDot(int tab) {
  tabDots[size_t(tab)]->setActive(
      std::ranges::any_of(managersOfTab(tab), [](int manager) { return canBeTrained(manager).get(); }));
}
