/*
 * Leads from a mission type to where its work is done. Types with a page of their own are looked
 * up in pageOf and opened by name, which needs no stage. The others need the current lumber stage:
 * they move the camera, open a panel or forest page, or do both, and quietly do nothing when the
 * target is missing. HasMissionShortcut answers beforehand whether a type leads anywhere, from
 * pageOf and a range of the enum, so it and the switch in MissionShortcut have to be kept in step.
 */
#include "orders/pages/MissionShortcut.hpp"

#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "orders/MissionSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "shop/pages/PageShop.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "village/InGameWorkSpace.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

using Type = MissionSystem::MissionType;

// Without a camera the view stays where it is, and callers still go on to open their page.
static void look(engine::Vec2 place) {
  static constexpr float viewSize = 15;
  if (auto* camera = GameRoot::InGameSystem().camera()) camera->FocusPosition(place, viewSize);
}

static void openPanel(int facility) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlot>({&ui, [facility](PopupBottomSlot& panel) { panel.Set(facility); }});
}
static void openForestPage(PageManageForest::ToggleTab tab) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManageForest>({&ui, [tab](PageManageForest& page) { page.OpenToTargetTab(tab); }});
}

// Its panel names the machine and what can be bought there. While it is missing that is the machine itself, and what
// has to come before it.
static void showMachine(const InGameLumberStage& hub, int index) {
  // An index without a machine moves nothing and opens no panel, so the panel is not set to a
  // facility the stage does not have.
  auto* machine = hub.GetInGameFacility(index);
  if (!machine) return;
  machine->FocusFacility();
  openPanel(index);
}

// Beams come from every canter.
static void showCanter(const InGameLumberStage& hub) {
  // The second canter is the index right after the first. It is preferred once it is open; until
  // then the first is shown, open or not.
  int first = FacilitySystem::SeasonalFacilityIdx() + Config::FacilityType::Canting_1, second = first + 1;
  showMachine(hub, FacilitySystem::IsOpenFacility(second) ? second : first);
}

// Behind the page about its cats.
static void showForest(const InGameLumberStage& hub) {
  if (hub.ForestList.empty()) return;
  static constexpr engine::Vec2 middleOfTrees{1.5f, 2.5f};
  // The offset is added to the origin of the first forest: one at (10, 4) is looked at from (11.5,
  // 6.5).
  look(hub.ForestList[0]->object.place.worldPosition() + middleOfTrees);
  openForestPage(PageManageForest::Woker);
}

// The sign at the workshop tells how much wood it needs, but not what it waits for.
static void showWorkshop() {
  auto* workshop = InGameWorkSpace::current();
  if (!workshop) return;
  look(workshop->UIRoot->place.worldPosition());
  if (GameRoot::WorkSpaceSystem().LockConstruction) GameRoot::UISystem().openNamed("PageManageWorkShop");
}

// A null result means that no page stands for the type; MissionShortcut then goes on to the stage.
static const char* pageOf(int type) {
  switch (type) {
    case Type::MaterialsGained:  // buyers pay them once the workshop is open; its page tells what it waits for
      return workshopRecord().IsOpenWorkSpace() ? "PageOrder" : "PageManageWorkShop";
    case Type::OrdersCollected:
      return "PageOrder";
    case Type::ManagersAtLevel:
      return "PageManageManager";
    case Type::BoxesOpened:
      return "PageShop";
    case Type::HousesBuilt:
      return "PageManageWorkShop";
    case Type::StageReached:
      return "PageStageMap";
    default:
      return nullptr;
  }
}

bool ProjectUtility::HasMissionShortcut(int missiontype) {
  // This compares enum numbers, so the order of MissionType matters. A type inserted between these
  // two counts as having a shortcut, even if the switch below has no case for it.
  bool isOfMachine =
      missiontype >= Type::FacilityLevel && missiontype <= Type::FacilityGrade && missiontype != Type::MoneyEarned;
  return isOfMachine || pageOf(missiontype);
}

void ProjectUtility::MissionShortcut(int missiontype, int missionobjectidx) {
  // Boxes are caught before pageOf, which would open the shop by name only; here it opens at the
  // card boxes. pageOf still lists the type because HasMissionShortcut asks there.
  if (missiontype == Type::BoxesOpened) return PageShop::open(ShopSystem::ShopOpenLocation::mission, PageShop::CardBox);
  if (auto* page = pageOf(missiontype)) {
    GameRoot::UISystem().openNamed(page);
    return;
  }
  // From here on a stage is required, also for the two forest pages that make no use of it.
  auto* hub = InGameLumberStage::current();
  if (!hub) return;
  switch (missiontype) {
    case Type::FacilityLevel:
    case Type::FacilityBuilt:
    case Type::FacilitySpeed:
    case Type::FacilityGrade:
      return showMachine(*hub, missionobjectidx);
    case Type::ForestBought:
      return openForestPage(PageManageForest::Forest);
    case Type::CatsHired:
      return openForestPage(PageManageForest::Woker);
    case Type::TreesCut:
    case Type::TreesPlanted:
      return showForest(*hub);
    case Type::PiecesStored:
      return showCanter(*hub);
    case Type::ConstructionDone:
      return showWorkshop();
    default:
      return;
  }
}
