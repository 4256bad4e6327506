/*
 * Fills a full-screen page with manager cards, one tab at a time. Selecting a tab runs showCards,
 * which asks managersOf for the ids, puts them into groups and hands each group to a row; the row
 * then sets up a card for each id. The start tab has to be chosen before the page comes up, since
 * OnShowBefore uses it up. RefreshText draws the selected tab again without moving the list.
 */
#include "managers/pages/PageManageManager.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerLists.hpp"
#include "shop/pages/PageShop.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/popups/InfoComponent.hpp"
#include "ui/widgets/TabSet.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>
#include <utility>

static KnownScreen<PageManageManager> known{
    "PageManageManager", [](PageManageManager& page) { page.OpenToTargetTab(PageManageManager::Production); }};
static engine::Known<ManagerRowComponent> knownRow{"ManagerRowComponent"};

// --- one group ---

void ManagerRowComponent::fields(engine::Fields& f) {
  f.add<&ManagerRowComponent::Head, &ManagerRowComponent::Kind, &ManagerRowComponent::tooltipBnt,
        &ManagerRowComponent::managerCards>(this);
}
void ManagerRowComponent::loaded() {
  cards_ = Rows<ItemManagerCard>(*managerCards);
  tooltipBnt->onClick.add({this, [this] {
                             auto& info = object.above<PageManageManager>()->Info;
                             info->Set(localized("str_manager_machine_help"));
                             info->Show(&tooltipBnt->object);
                           }});
}
void ManagerRowComponent::Set(const std::string& heading, const std::vector<int>& managers) {
  // An empty heading hides the whole head; Kind then keeps its old text unseen until the next
  // heading replaces it.
  Head->setActive(!heading.empty());
  if (!heading.empty()) Kind->setText(localized(heading));
  cards_.show(managers, [](ItemManagerCard& item, int manager) { item.Init(manager); });
}

// --- the page ---

void PageManageManager::fields(engine::Fields& f) {
  using Page = PageManageManager;
  FullScreenUI::fields(f);
  f.add<&Page::Tabs, &Page::List, &Page::rowList, &Page::GotoShopBtn, &Page::OnClickShop, &Page::Info>(this);
}
void PageManageManager::loaded() {
  FullScreenUI::loaded();
  rows_ = Rows<ManagerRowComponent>(*rowList);
  Tabs->onSelect.add({this, [this](int) {
                        showCards();
                        // Without this a new tab would start where the last one was scrolled to.
                        List->setPosition({0, 1});
                      }});
}

void PageManageManager::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  Tabs->tabs[Super]->object.setActive(!GameRoot::isEvent());
  Tabs->tabs[WorkShop]->object.setActive(workshopRecord().IsOpenWorkSpace());
  GotoShopBtn->Refresh();
  // The exchange puts Production back, so a target tab counts for one showing only.
  Tabs->select(std::exchange(startTab_, Production));
}
void PageManageManager::OnClickShop() { PageShop::open(ShopSystem::ShopOpenLocation::manager, PageShop::CardBox); }

namespace {
struct Group {
  std::string heading;
  std::vector<int> managers;
};
}  // namespace

static std::vector<Group> byMachine(const std::vector<int>& managers) {
  static constexpr const char* headings[] = {"str_ui_debarkers", "str_ui_canters", "str_ui_cutters", "str_ui_sanders"};
  std::vector<Group> groups;
  for (int kind = Config::ManagerType::Debarker; kind <= Config::ManagerType::Sanding; ++kind) {
    // The headings follow the order of the kinds: Debarker gets index 0, the next kind 1. A kind
    // added within this range needs its text at the same place. Each group starts with all
    // managers and drops those of other kinds.
    Group group{headings[kind - Config::ManagerType::Debarker], managers};
    std::erase_if(group.managers, [kind](int manager) {
      return Tables::GetTable<Quenfel::ManagerCard>().GetData(manager)->manager_type != kind;
    });
    // A kind without managers gets no row, so no heading stands alone.
    if (!group.managers.empty()) groups.push_back(std::move(group));
  }
  return groups;
}

void PageManageManager::showCards() {
  // Tabs count from 0, but managersOf gets the number plus one: 1 for Production, 4 for WorkShop.
  auto managers = managersOf(Tabs->selected() + 1);
  rows_.show(Tabs->selected() == Production ? byMachine(managers) : std::vector<Group>{{"", managers}},
             [](ManagerRowComponent& row, const Group& group) { row.Set(group.heading, group.managers); });
}
