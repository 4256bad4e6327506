#include "managers/pages/PageManageManager.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/common/PageButton.hpp"
#include "ui/common/TabSet.hpp"
#include "village/WorkSpaceData.hpp"

static KnownScreen<PageManageManager> known{
    "PageManageManager", [](PageManageManager& page) { page.OpenToTargetTab(PageManageManager::Production); }};

void PageManageManager::fields(engine::Fields& f) {
  using Page = PageManageManager;
  FullScreenUI::fields(f);
  f.add<&Page::Tabs, &Page::List, &Page::managerCards, &Page::GotoShopBtn>(this);
}
void PageManageManager::loaded() {
  FullScreenUI::loaded();
  rows_ = Rows<ItemManagerCard>(*managerCards);
  Tabs->onSelect.add({this, [this](int) {
                        showCards();
                        List->setPosition({0, 1});
                      }});
}

void PageManageManager::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  Tabs->tabs[Super]->object.setActive(GameRoot::CurGameType == GameType::Main);
  Tabs->tabs[WorkShop]->object.setActive(GameRoot::UserData().WorkSpaceData->IsOpenWorkSpace());
  GotoShopBtn->Refresh();
  showCards();
}
void PageManageManager::OpenToTargetTab(ToggleTab tab) { Tabs->select(tab); }

// Those of machines appear when the first machine of their kind can be built.
static bool isOfThisStage(const Quenfel::ManagerCardData& card) {
  if (card.category != Config::ManagerCategory::Production) return true;
  int firstOfKind = card.manager_machine / 100 * 100 + 1;
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(firstOfKind);
  return machine && GameRoot::UserData().CurMode->StageData.StageIdx >= machine->require_stage;
}

static std::vector<int> managersOf(int category) {
  std::vector<int> managers;
  for (auto& card : Tables::GetTable<Quenfel::ManagerCard>().DataList())
    if (card.category == category && card.manager_gametype == int(GameRoot::CurGameType) && isOfThisStage(card))
      managers.push_back(card.index);
  return managers;
}
std::vector<int> PageManageManager::managersBeside(int manager) {
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  return card ? managersOf(card->category) : std::vector<int>();
}

void PageManageManager::showCards() {
  rows_.show(managersOf(Tabs->selected() + 1), [](ItemManagerCard& item, int manager) { item.Init(manager); });
}
