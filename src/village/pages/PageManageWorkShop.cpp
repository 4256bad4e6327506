/*
 * Runs the workshop's page, which has two faces: the constructions until the workshop is open,
 * then the tabs. Refresh picks the face and fills the list of the selected tab; it runs on
 * opening, on a change of tab and when one of the followed values changes. Leaving the page may
 * bring up an offer of materials, then goes on to the village tutorial and puts the page back on
 * its first tab.
 */
#include "village/pages/PageManageWorkShop.hpp"

#include "engine/Fields.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerLists.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "shop/pages/PageShop.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/widgets/TabSet.hpp"
#include "village/HouseTables.hpp"
#include "village/InGameWorkSpace.hpp"
#include "village/pages/ItemManageBlueprint.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

using Managers = ManagerCardSystem;

static KnownScreen<PageManageWorkShop> known{"PageManageWorkShop"};

void PageManageWorkShop::fields(engine::Fields& f) {
  using Page = PageManageWorkShop;
  FullScreenUI::fields(f);
  f.add<&Page::questPage, &Page::Tabs, &Page::Blueprint, &Page::managerCards, &Page::GotoShopBtn, &Page::OnClickShop>(
      this);
}
void PageManageWorkShop::loaded() {
  FullScreenUI::loaded();
  blueprints_ = Rows<ItemManageBlueprint>(*Blueprint);
  managers_ = Rows<ItemManagerCard>(*managerCards);
  auto& user = GameRoot::UserData();
  // The subscriptions last beyond one showing, so changes that come while the page is hidden are
  // skipped; OnShowBefore catches up on them.
  for (auto* value : {&workshopRecord().ConstructionCntProerty, &workshopRecord().OfferRound, &user.BuildCoin})
    value->onChange(disposables_, [this](int) {
      if (object.active()) Refresh();
    });
  Tabs->onSelect.add({this, [this](int) { Refresh(); }});
}

void PageManageWorkShop::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  GotoShopBtn->Refresh();
  Refresh();
}
void PageManageWorkShop::OnClickShop() { PageShop::open(ShopSystem::ShopOpenLocation::manager, PageShop::CardBox); }

// Players who leave a house for which nails or paint are missing are offered some, at times.
static bool offerMaterials() {
  auto& workshop = workshopRecord();
  auto* order = workshop.CurOrder();
  auto* row = order ? Tables::GetTable<WorkshopOrder>().GetData(order->orderIdx) : nullptr;
  // No current order, no row for it, or a build that isn't idle: nothing to offer.
  if (!row || workshop.CurBuildState != WorkSpaceSystem::Idle) return false;
  // The needs are worked out with the manager level stored in the order, so they can differ from
  // those in the blueprint list, which passes -1.
  auto house = ProjectUtility::GetBuffOrderData(*row, order->speedManagerLevel);
  bool isShort = workshop.NailProperty < house.required_nail || workshop.PaintProperty < house.required_paint;
  // The package is only tried when nails or paint fall short; wood doesn't count here. With 3
  // nails of 5 it is tried, even if the paint is enough. The result tells OnHideAfter whether to
  // hold the tutorial back.
  return isShort && GameRoot::ShopSystem().OpenWorkSpacePackage();
}

void PageManageWorkShop::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  static constexpr float untilItIsUp = 0.5f;
  // An opened offer would be in the tutorial's way, so the tutorial then waits for the popups to
  // go. Without an offer it starts at once.
  if (offerMaterials())
    GameRoot::WaitNoPopupCallback([] { GameRoot::WorkSpaceSystem().StartVillageTutorial(); }, untilItIsUp);
  else
    GameRoot::WorkSpaceSystem().StartVillageTutorial();
  // The next opening begins with the orders, unless OpenToTargetTab selects another tab.
  Tabs->select(Order);
}
void PageManageWorkShop::OpenToTargetTab(ToggleTab tab) { Tabs->select(tab); }

void PageManageWorkShop::Refresh() {
  bool isOpen = workshopRecord().IsOpenWorkSpace();
  questPage->setActive(!isOpen);
  Tabs->object.setActive(isOpen);
  // The tabs are hidden until the workshop is open, so their rows needn't be filled.
  if (!isOpen) return;
  // Only the selected list is filled. Switching tabs calls Refresh again, so the other one is
  // filled when it is needed; the Order tab gets nothing from here.
  if (Tabs->selected() == BluePrint)
    blueprints_.show(Tables::GetTable<WorkshopOrder>().DataList(), [](auto& row, auto& house) { row.Set(house); });
  if (Tabs->selected() == Manager)
    managers_.show(managersLike(Managers::Workspace_Storage_Midx),
                   [](ItemManagerCard& card, int manager) { card.Init(manager); });
}

void PageManageWorkShop::showOnStage() {
  static constexpr float wholeSite = 15;
  GameRoot::UISystem().CloseUI<PageManageWorkShop>();
  auto* workshop = InGameWorkSpace::current();
  // Either can be missing, and then the page just closes.
  auto* camera = GameRoot::InGameSystem().camera();
  if (workshop && camera) camera->FocusPosition(workshop->UIRoot->place.worldPosition(), wholeSite);
}
