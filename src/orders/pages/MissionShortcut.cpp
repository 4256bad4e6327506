#include "orders/pages/MissionShortcut.hpp"

#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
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

using Type = MissionSystem::MissionType;

static constexpr float wholeSite = 15, oneMachine = 7;  // sizes of the view

static void look(engine::Vec2 place, float size) {
  auto& game = GameRoot::InGameSystem().CurInGame;
  if (game && game->ingameCamera) game->ingameCamera->FocusPosition(place, size);
}

static void openPanel(int facility) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupBottomSlot>({&ui, [facility](PopupBottomSlot& panel) { panel.Set(facility); }});
}
static void openForestPage(PageManageForest::ToggleTab tab) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PageManageForest>({&ui, [tab](PageManageForest& page) { page.OpenToTargetTab(tab); }});
}

static void showMachine(const InGameLumberStage& hub, int type, int index) {
  auto* machine = hub.GetInGameFacility(index);
  if (!machine) return;
  engine::Vec2 place = machine->object.place.worldPosition();
  if (type == Type::FacilityBuilt && !machine->IsPlant()) {
    GameRoot::UISystem().CloseUI<PopupBottomSlot>();
    return look(place, oneMachine);
  }
  bool isOpen = FacilitySystem::IsOpenFacility(index);
  if (isOpen)
    machine->FocusFacility();
  else
    look(place, wholeSite);
  if (isOpen || type == Type::FacilityLevel || type == Type::FacilityBuilt) openPanel(index);
}

// As long as no cat works in the forest the way leads to where the first ones are hired.
static void showForest(const InGameLumberStage& hub, int type) {
  if (hub.ForestList.empty()) return;
  static constexpr engine::Vec2 middleOfTrees{1.5f, 2.5f};
  look(hub.ForestList[0]->object.place.worldPosition() + middleOfTrees, wholeSite);
  auto& cats = GameRoot::UserData().CurMode->StageData.StageUnitData;
  int workers = type == Type::TreesCut ? cats.Worker.count : cats.Planter.count;
  if (workers == 0) openForestPage(PageManageForest::Woker);
}

static const char* pageOf(int type) {
  switch (type) {
    case Type::MaterialsGained:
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
  bool isOfMachine =
      missiontype >= Type::FacilityLevel && missiontype <= Type::FacilityGrade && missiontype != Type::MoneyEarned;
  return isOfMachine || pageOf(missiontype);
}

void ProjectUtility::MissionShortcut(int missiontype, int missionobjectidx) {
  if (missiontype == Type::BoxesOpened) return PageShop::open(ShopSystem::ShopOpenLocation::mission, PageShop::CardBox);
  if (auto* page = pageOf(missiontype)) {
    GameRoot::UISystem().openNamed(page);
    return;
  }
  auto* hub = InGameLumberStage::current();
  if (!hub) return;
  static constexpr int secondCanter = 202;
  switch (missiontype) {
    case Type::FacilityLevel:
    case Type::FacilityBuilt:
    case Type::FacilitySpeed:
    case Type::FacilityGrade:
      return showMachine(*hub, missiontype, missionobjectidx);
    case Type::ForestBought:
      return openForestPage(PageManageForest::Forest);
    case Type::CatsHired:
      return openForestPage(PageManageForest::Woker);
    case Type::TreesCut:
    case Type::TreesPlanted:
      return showForest(*hub, missiontype);
    case Type::PiecesStored:
      if (auto* machine = hub->GetInGameFacility(FacilitySystem::SeasonalFacilityIdx() + secondCanter))
        look(machine->object.place.worldPosition(), wholeSite);
      return;
    case Type::ConstructionDone:
      if (auto* workshop = InGameWorkSpace::current()) look(workshop->UIRoot->place.worldPosition(), wholeSite);
      return;
    default:
      return;
  }
}
