/*
 * Hangs the floating signs and buttons over a stage and keeps them in step with the game's state.
 * started requests the labels from UISystem, and the callbacks given to LoadFloatingUI place each
 * one and subscribe it to the properties it shows. Those subscriptions are kept in disposables_ on
 * this component. Vehicle labels and full signs are requested when they are first needed, the
 * others at the start. Piles have no property that says they are full, so watchPiles works one out
 * every second.
 */
#include "ui/stage/StageLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/figures/InGameManager.hpp"
#include "managers/figures/Passers.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "production/InGameTreeStorage.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/StageObjectGroupActive.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/stage/InGameBuildingSign.hpp"
#include "ui/stage/InGameFullSign.hpp"
#include "ui/stage/InGameOpenSlot.hpp"
#include "ui/stage/labels/ManagerLabels.hpp"
#include "ui/stage/labels/OrderLabels.hpp"
#include "ui/widgets/GameNotificationRegister.hpp"
#include "village/InGameWorkSpace.hpp"
#include "village/pages/ConstructionLabels.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>

static engine::Known<StageLabels> known{"StageLabels"};

void StageLabels::fields(engine::Fields& f) {
  f.add<&StageLabels::StageNameTr, &StageLabels::StageTr, &StageLabels::PackageingTr, &StageLabels::WorkshopNameTr>(
      this);
}

void StageLabels::started() {
  if (!GameRoot::isEvent()) {
    int stage = currentStage().StageIdx;
    addSign(StageNameTr, [stage](auto& sign) { sign.ShowKey("str_stage_" + std::to_string(stage)); });
    addSign(StageTr, [](auto& sign) { sign.Show(); });
  } else {
    // An event stage has no name to show, so the places themselves are switched off, if the stage
    // has them.
    for (auto* place : {&StageNameTr, &StageTr})
      if (*place) (*place)->setActive(false);
  }
  addSign(PackageingTr, [this](auto& sign) {
    sign.ShowKey("str_packaging_Facility");
    // With a StageObjectGroupActive beside this component, the sign joins its "step4" and starts
    // out hidden until Tuto_3 is cleared. Without one it stays visible, as addSign left it.
    auto* steps = object.get<StageObjectGroupActive>();
    if (!steps) return;
    steps->AddDynamicObject("step4", sign.object);
    sign.object.setActive(GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_3));
  });
  addWorkshopSign();
  addConstructionLabels();
  addVehicleLabels();
  addFullSigns();
  addFigureLabels();

  // The registers are already part of the stage. They learn here which machine or forest they
  // belong to, by its index.
  for (auto& facility : object.get<InGameLumberStage>()->FacilityList)
    for (auto* levelSign : facility->object.below<GameNotificationRegister>()) levelSign->Init(facility->FacilityIdx);
  for (auto& forest : object.get<InGameLumberStage>()->ForestList)
    for (auto* offer : forest->object.below<GameNotificationRegister>()) offer->Init(forest->ForestIndex);

  GameRoot::UISystem().LoadFloatingUI<InGameOpenSlot>(
      {this, [this](InGameOpenSlot& label) {
         // Has to be set first, as showOpenSlot does nothing without it. From then on a change of
         // money or a newly added machine asks again, and the direct call at the end takes care of
         // the state at the start.
         openSlot_ = &label;
         auto& mode = *GameRoot::UserData().CurMode;
         mode.Money.onChange(disposables_, [this](auto&) { showOpenSlot(); });
         mode.StageData.FacilityDataDic.onAdd(disposables_, [this](int, auto&) { showOpenSlot(); });
         showOpenSlot();
       }});
}

// A stage that lacks the place simply gets no sign. The sign is made active and put in place
// before write runs, so write can still hide it or change it.
void StageLabels::addSign(const engine::Maybe<engine::Object>& place, std::function<void(InGameBuildingSign&)> write) {
  if (!place) return;
  GameRoot::UISystem().LoadFloatingUI<InGameBuildingSign>({this, [place, write](InGameBuildingSign& sign) {
                                                             sign.object.setActive(true);
                                                             sign.Init(*place);
                                                             write(sign);
                                                           }});
}

// It hangs there as soon as the workshop stands.
void StageLabels::addWorkshopSign() {
  addSign(WorkshopNameTr, [this](InGameBuildingSign& sign) {
    sign.ShowKey("str_workshop_name");
    sign.SetFlip();
    auto& workshop = workshopRecord();
    workshop.ConstructionCntProerty.subscribe(disposables_,
                                              [&workshop, board = engine::Ref<engine::Object>(&sign.object)](int) {
                                                if (board) board->setActive(workshop.IsOpenWorkSpace());
                                              });
  });
}

void StageLabels::addConstructionLabels() {
  if (GameRoot::isEvent() || GameRoot::WorkSpaceSystem().isBuilt()) return;
  auto& ui = GameRoot::UISystem();
  for (auto* workshop : object.below<InGameWorkSpace>()) {
    // Takes its own copy of the place, which all three labels share.
    auto hang = [place = workshop->UIRoot](auto& label) { label.Follow(*place); };
    ui.LoadFloatingUI<InGameOpenSlotBonus>({workshop, hang});
    ui.LoadFloatingUI<InGameOpenSlotBuildProgress>({workshop, hang});
    ui.LoadFloatingUI<InGameOpenSlotBuildComplete>({workshop, hang});
  }
}

// --- vehicles ---

void StageLabels::addVehicleLabels() {
  using Type = InGameVehicleCoolTimeUI::Type;
  auto& stage = *object.get<InGameLumberStage>();
  for (auto& truck : stage.IngameTruckList) labelWhenNeeded(truck, Type::Trunck, TutorialIdent::FirstLoggingTruckSleep);
  labelWhenNeeded(stage.ForkliftDelivery, Type::Delivery, TutorialIdent::FirstDeliveryForkliftSleep);
  labelWhenNeeded(stage.ForkliftWorkSpace, Type::WorkspaceDelivery, TutorialIdent::DeliveryWorkSpaceForkliftSleep);
}

// From then on it stays.
template <class Vehicle>
void StageLabels::labelWhenNeeded(engine::Ref<Vehicle> vehicle, InGameVehicleCoolTimeUI::Type type,
                                  TutorialIdent ident) {
  if (!vehicle) return;
  // Runs once the label is there. Sleeping and working are opposites here: a vehicle that sleeps
  // passes false to IsVehicleState.
  auto hang = [this, vehicle, type, ident](InGameVehicleCoolTimeUI& label) {
    label.Set(*vehicle->CoolTimeUITr, type, vehicle->spell());
    label.TutorialSet(ident);
    vehicle->IsSleepProperty.subscribe(disposables_, [shown = engine::Ref(&label)](bool sleeps) {
      if (shown) shown->IsVehicleState(!sleeps);
    });
  };
  // hasLabel lives inside the lambda, hence mutable. std::exchange returns the old value: the
  // first time that the label is needed it gives false and the label is loaded, after that it
  // gives true and nothing more is loaded.
  vehicle->CanBeWoken.subscribe(disposables_, [this, hang, hasLabel = false](bool isNeeded) mutable {
    if (isNeeded && !std::exchange(hasLabel, true))
      GameRoot::UISystem().LoadFloatingUI<InGameVehicleCoolTimeUI>({this, hang});
  });
}

// --- no room for more wood ---

void StageLabels::addFullSigns() {
  auto& stage = *object.get<InGameLumberStage>();
  // Machines bring their own IsFull property, so they need no Pile.
  for (auto& facility : stage.FacilityList) addFullSign(facility->outputStorage->object, facility->IsFull);

  auto add = [this](engine::Object& place, std::function<bool()> hasRoom) {
    // addFullSign keeps a reference to isFull for later callbacks. A deque leaves its elements
    // where they are when more are added at the end; a vector could move them and break those
    // references.
    addFullSign(place, piles_.emplace_back(std::move(hasRoom)).isFull);
  };
  // A forest that isn't open counts as having room, so no sign appears over it.
  for (auto& forest : stage.ForestList)
    add(forest->carryWoodStorage->object,
        [forest] { return !forest->IsOpen || forest->carryWoodStorage->IsPushable(1, 1); });
  // The yard's storages share one sign, over the first of them. Room in any one is enough to keep
  // it away.
  auto& yard = stage.carryWoodStorage;
  if (!yard.empty())
    add(yard.front()->object,
        [&yard] { return std::ranges::any_of(yard, [](auto& storage) { return storage->IsPushable(1, 1); }); });
  // The interval has to stay at one second, because each call counts as one in Pile::seconds.
  engine::World::current().every(1, disposables_, [this] { watchPiles(); });
}

void StageLabels::addFullSign(engine::Object& place, engine::Property<bool>& isFull) {
  // Used when the sign has been loaded. Its own subscription then shows and hides it as often as
  // isFull changes.
  auto hang = [this, over = engine::Ref(&place), &isFull](InGameFullSign& sign) {
    sign.Init(*over);
    isFull.subscribe(disposables_, [shown = engine::Ref(&sign)](bool full) {
      if (shown) shown->object.setActive(full);
    });
  };
  // Asks for the sign the first time that the place is full, and not again. A place that doesn't
  // fill up costs no label.
  isFull.subscribe(disposables_, [this, hang, hasSign = false](bool full) mutable {
    if (full && !std::exchange(hasSign, true)) GameRoot::UISystem().LoadFloatingUI<InGameFullSign>({this, hang});
  });
}

void StageLabels::watchPiles() {
  constexpr int isFullAfter = 3;
  for (auto& pile : piles_) {
    // Three checks in a row without room count 1, 2, 3, and the third turns the sign on. A single
    // check with room sets the count to 0 and turns it off at once, so a pile that is briefly full
    // shows nothing.
    pile.seconds = pile.hasRoom() ? 0 : pile.seconds + 1;
    pile.isFull = pile.seconds >= isFullAfter;
  }
}

// --- managers and sellers ---

void StageLabels::addFigureLabels() {
  auto& ui = GameRoot::UISystem();
  // Just the managers with a LegendGemManagerTr get the gift label.
  for (auto* manager : object.below<InGameManager>())
    if (manager->LegendGemManagerTr)
      ui.LoadFloatingUI<InGameLegendaryManagerGemUI>(
          {manager, [manager](InGameLegendaryManagerGemUI& gift) { gift.follow(*manager); }});
  for (auto* seller : object.below<Seller>())
    ui.LoadFloatingUI<InGameSellerUI>({seller, [seller](InGameSellerUI& sign) { sign.follow(*seller); }});
}

// --- the next machine ---

// The button shows while the next machine can be built and paid.
void StageLabels::showOpenSlot() {
  auto* hub = InGameLumberStage::current();
  // The money may change before the label is loaded or while no stage is there.
  if (!openSlot_ || !hub) return;
  int next = GameRoot::FacilitySystem().NextOpenFacility();
  auto* site = hub->GetInGameFacility(next);
  // The site is tested first, so the condition isn't asked for a machine that has no place in this
  // stage.
  bool isBuildable = site && FacilitySystem::IsOpenFacilityConditionCheck(next);
  if (isBuildable)
    openSlot_->Show(*site);
  else
    openSlot_->Hide();
}
