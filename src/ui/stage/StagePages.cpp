#include "ui/stage/StagePages.hpp"

#include "events/pages/GuestScreens.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/CardBoxReward.hpp"
#include "managers/pages/PageGacha.hpp"
#include "production/Forklift.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "ui/common/RewardFlights.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"
#include "village/InGameWorkSpace.hpp"
#include "village/pages/PageManageWorkShop.hpp"

static void openFacility(InGameFacilityBase& facility) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlot>({&ui, [idx = facility.FacilityIdx](PopupBottomSlot& panel) { panel.Set(idx); }});
}

// One that is still fenced in leads to where it is bought.
static void openForest(InGameForest& forest) {
  auto& ui = GameRoot::UISystem();
  auto tab = forest.GetIsOpen() ? PageManageForest::Woker : PageManageForest::Forest;
  ui.OpenUI<PageManageForest>({&ui, [tab](PageManageForest& page) { page.OpenToTargetTab(tab); }});
}

// Which row of the page a vehicle belongs to.
static void openVehicles(int row) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManagerVehicle>({&ui, [row](PageManagerVehicle& page) { page.ScrollInit(row); }});
}

static void openWorkshopManagers() {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManageWorkShop>(
      {&ui, [](PageManageWorkShop& page) { page.OpenToTargetTab(PageManageWorkShop::Manager); }});
}

static void showCardBox(const OpenedBox& box, engine::Callback<> onClose) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageGacha>({&ui, [box](PageGacha& page) { page.Show(box); }}, std::move(onClose));
}

void connectStagePages() {
  OnCardBoxOpened.set(showCardBox);
  ProjectUtility::showRewards();
  connectGuestScreens();
  InGameFacilityBase::Clicked.set(openFacility);
  InGameForest::Clicked.set(openForest);
  Forklift::Clicked.set(openVehicles);
  InGameForkliftDeliveryWorkSpace::ClickedAtWork.set(openWorkshopManagers);
  InGameWorkSpace::Clicked.set([] { GameRoot::UISystem().OpenUI<PageManageWorkShop>(); });
}
