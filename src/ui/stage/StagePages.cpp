/*
 * Connects taps on things in the stage with the pages and popups that they open. connectStagePages
 * gives each kind of object its handler, and it also sets up the rewards, the guest screens and
 * the entries into stage and village. A handler asks UISystem for its page and passes a callback
 * that chooses the tab, row or index once the page is there. Opened card boxes arrive the same
 * way, but showCardBox lets them wait for one another.
 */
#include "ui/stage/StagePages.hpp"

#include "events/pages/GuestScreens.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/CardBoxReward.hpp"
#include "managers/figures/InGameManager.hpp"
#include "managers/figures/Passers.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "managers/pages/PageGacha.hpp"
#include "managers/pages/PageManageManager.hpp"
#include "production/Forklift.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "stage/InGameLumberStage.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/rewards/RewardFlights.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "ui/stage/StageEntry.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"
#include "village/InGameVillageHouse.hpp"
#include "village/InGameVillageObject.hpp"
#include "village/InGameVillageStatue.hpp"
#include "village/InGameWorkSpace.hpp"
#include "village/pages/PageManageWorkShop.hpp"
#include "village/pages/PopupBottomSlotVillage.hpp"
#include "village/pages/PopupBottomSlotVillageStatue.hpp"
#include "village/pages/PopupDetailVillageObject.hpp"
#include "village/pages/VillageEntry.hpp"
#include "village/WorkSpaceData.hpp"

static void openFacility(InGameFacilityBase& facility) {
  auto& ui = GameRoot::UISystem();
  // The index is copied into the callback, so that filling the panel doesn't depend on the machine
  // itself. openHouse does the same with its house.
  ui.OpenUI<PopupBottomSlot>({&ui, [idx = facility.FacilityIdx](PopupBottomSlot& panel) { panel.Set(idx); }});
}

// One that is still fenced in leads to where it is bought.
static void openForest(InGameForest& forest) {
  auto& ui = GameRoot::UISystem();
  // Read at the moment of the tap, so the page opens on the tab that fits the forest as the player
  // saw it.
  auto tab = forest.GetIsOpen() ? PageManageForest::Woker : PageManageForest::Forest;
  ui.OpenUI<PageManageForest>({&ui, [tab](PageManageForest& page) { page.OpenToTargetTab(tab); }});
}

// Which row of the page a vehicle belongs to.
static void openVehicles(int row) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManagerVehicle>({&ui, [row](PageManagerVehicle& page) { page.ScrollInit(row); }});
}

static void openWorkshopManagers() {
  // A workshop that isn't open yet gets a toast in place of the page.
  if (!workshopRecord().IsOpenWorkSpace()) return toast("str_workshop_toast");
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManageWorkShop>(
      {&ui, [](PageManageWorkShop& page) { page.OpenToTargetTab(PageManageWorkShop::Manager); }});
}

static void openHouse(const InGameVillageHouse& house) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlotVillage>({&ui, [idx = house.houseIndex](PopupBottomSlotVillage& panel) { panel.Set(idx); }});
}

static void openDecoration(int decoration) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupDetailVillageObject>({&ui, [decoration](PopupDetailVillageObject& popup) { popup.Init(decoration); }});
}
static void openPedestal(int area) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlotVillageStatue>({&ui, [area](PopupBottomSlotVillageStatue& panel) { panel.Init(area); }});
}
static void openSalesManagers() {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManageManager>({&ui, [](PageManageManager& page) { page.OpenToTargetTab(PageManageManager::Sales); }});
}

// One after the other: a letter's box may come while the player opens another.
static void showCardBox(const OpenedBox& box, engine::Callback<> onClose) {
  auto& ui = GameRoot::UISystem();
  for (auto& popup : ui.openPopupList)
    if (dynamic_cast<PageGacha*>(popup.get()))
      return (void)popup->OnUIHide.add({&ui, [box, onClose] { showCardBox(box, onClose); }});
  ui.OpenUI<PageGacha>({&ui, [box](PageGacha& page) { page.Show(box); }}, std::move(onClose));
}

// Has to run before the first tap, since the handlers are set here. The system is passed along
// with each of them as the owner of the callback.
void connectStagePages() {
  auto& ui = GameRoot::UISystem();
  OnCardBoxOpened.set({&ui, showCardBox});
  ProjectUtility::showRewards();
  connectGuestScreens();
  connectStageEntry();
  connectVillageEntry();
  InGameFacilityBase::Clicked.set({&ui, openFacility});
  InGameForest::Clicked.set({&ui, openForest});
  Forklift::Clicked.set({&ui, openVehicles});
  InGameForkliftDeliveryWorkSpace::ClickedAtWork.set({&ui, openWorkshopManagers});
  InGameVillageHouse::Clicked.set({&ui, openHouse});
  InGameVillageObject::Clicked.set({&ui, openDecoration});
  InGameVillageStatue::Clicked.set({&ui, openPedestal});
  InGameManager::Clicked.set({&ui, [](int card) { ManagerPopup::open(card); }});
  // This area belongs to no single manager, so it leads to the Sales tab, while a tap on a manager
  // opens that manager's card.
  InGameLumberStage::ManagerAreaClicked.set({&ui, openSalesManagers});
  // ui is itself a reference, so the lambda refers to the system and not to a local variable, and
  // stays valid after this function returns.
  Seller::Clicked.set({&ui, [&ui] { ui.openNamed("PopupSeller"); }});
  // Opens the page without choosing a tab, unlike openWorkshopManagers, which goes to the Manager
  // tab and first checks that the workshop is open.
  InGameWorkSpace::Clicked.set({&ui, [&ui] { ui.OpenUI<PageManageWorkShop>(); }});
}
