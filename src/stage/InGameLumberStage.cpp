/*
 * Gathers the actors below the stage's root and sets them to work. Set() relies on the lists that
 * loaded() has filled: it starts trees, trucks, cats, forklifts and camera in turn, and lets in
 * the popups after a short wait. Cats are made at run time and follow the unit counts through
 * subscriptions in disposables_, whereas trucks and forklifts already stand in the file and are
 * only shown or hidden. The getters search the same lists and give null when nothing fits.
 */
#include "stage/InGameLumberStage.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/figures/InGameManager.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/InGameAdsLoggingTruck.hpp"
#include "production/InGameAstar.hpp"
#include "production/InGameDeliveryTruck.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameForkliftBase.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "production/InGamePlanter.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/InGameWorker.hpp"
#include "production/LoggingRoute.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameSystem.hpp"

static engine::Known<InGameLumberStage> known{"InGameLumberStage"};

static constexpr float entryAfter = 1;
static constexpr int logsOfANewStage = 5;
static constexpr int firstYardStorage = 6, lastYardStorage = 8;

void InGameLumberStage::fields(engine::Fields& f) {
  using S = InGameLumberStage;
  // WorkerRoot comes from here and not from the search in loaded(). It must be set before
  // addCats(), which puts each new cat below it.
  f.add<&S::WorkerRoot, &S::camOrthographicSize, &S::camMaxOrthographicSize, &S::cameraMin, &S::cameraMax,
        &S::OnClickOrder, &S::OnClickManagerArea>(this);
}

template <class T>
static std::vector<engine::Ref<T>> actorsOf(engine::Object& stage) {
  std::vector<engine::Ref<T>> found;
  for (T* actor : stage.below<T>()) found.emplace_back(actor);
  return found;
}

// Stages without some of the trades have none.
template <class T>
static engine::Ref<T> actorOf(engine::Object& stage) {
  auto found = stage.below<T>();
  return found.empty() ? nullptr : found[0];
}

void InGameLumberStage::loaded() {
  ForestList = actorsOf<InGameForest>(object);
  FacilityList = actorsOf<InGameFacilityBase>(object);
  PeelerList = actorsOf<InGameForkliftBase>(object);
  IngameTruckList = actorsOf<InGameLoggingTruck>(object);
  adsLoggingTruck = actorOf<InGameAdsLoggingTruck>(object);
  RouteList = actorsOf<LoggingRoute>(object);
  Astar = actorOf<InGameAstar>(object);
  ForkliftWorkSpace = actorOf<InGameForkliftDeliveryWorkSpace>(object);
  // This search can also find the workshop's forklift, so that one is left out by comparison.
  // ForkliftWorkSpace must therefore be filled before this loop. If several others stood there,
  // the last would be kept.
  for (auto* forklift : object.below<InGameForkliftDelivery>())
    if (forklift != ForkliftWorkSpace.get()) ForkliftDelivery = forklift;
  deliveryTrunkM = actorOf<InGameDeliveryTruckManager>(object);
  // The yard is made of the storages with StorageType 6 to 8; others are passed over, and those
  // kept stay in the order in which they were found.
  for (auto& storage : actorsOf<InGameTreeStorage>(object))
    if (storage->StorageType >= firstYardStorage && storage->StorageType <= lastYardStorage)
      carryWoodStorage.push_back(storage);
}

InGameLumberStage* InGameLumberStage::current() {
  // Null has two causes: another kind of scene or none is registered, or the sawmill is registered
  // but its file has not arrived yet.
  auto* lumber = GameRoot::InGameSystem().GetInGame<InGameLumber>();
  return lumber ? lumber->stage.get() : nullptr;
}

void InGameLumberStage::Set() {
  auto& vehicles = GameRoot::VehicleSystem();
  vehicles.DeliveryOnProperty = vehicles.IsDeliveryAutoProperty.get();
  vehicles.IsTruckOnProperty = vehicles.IsTruckAutoProperty.get();

  // The order runs on from one forest to the next: after a first forest with 10 trees, the second
  // one's first tree gets 10.
  int order = 0;
  for (auto& forest : ForestList) {
    forest->Init();
    for (auto& tree : forest->InGameTreeList) tree->Init(forest->ForestIndex, order++);
  }
  // Hiding all trucks first leaves just those visible that AddTruck() then shows: a TruckCount of
  // 2 shows the ones at places 0 and 1.
  for (auto& truck : IngameTruckList) truck->object.setActive(false);
  for (int i = 1; i <= currentStage().TruckCount; ++i) AddTruck(i);
  addCats();
  startTutorials();
  startForklifts();
  if (ForkliftDelivery) ForkliftDelivery->Init(*this);
  if (ForkliftWorkSpace) ForkliftWorkSpace->Init(*this);
  if (deliveryTrunkM) deliveryTrunkM->Init(*this);
  if (adsLoggingTruck) adsLoggingTruck->StartAction();
  if (auto* mode = GameRoot::InGameSystem().CurInGame.get()) {
    // The bounds go first because SetCameraZoom() focuses the camera at once.
    mode->SetCameraBound(cameraMin.x, cameraMin.y, cameraMax.x, cameraMax.y);
    mode->SetCameraZoom(camOrthographicSize, camMaxOrthographicSize);
  }
  // By the time this runs, the steps above have set up vehicles and camera. The logs of a new
  // stage are added after InitPopups(), so they come after the entry hooks have been fired.
  GameRoot::WaitTimeAndCallback(entryAfter, {this, [this] {
                                               auto& system = GameRoot::InGameSystem();
                                               system.InitPopups();
                                               if (system.IsNextGameStageStorageTree)
                                                 AddTreeToChangeStage(logsOfANewStage);
                                             }});
}

// Ends the subscriptions to the unit counts before InGameLumber destroys the stage, so that a
// later change requests no cat for it.
void InGameLumberStage::UnLoad() { disposables_.clear(); }

// --- cats ---

template <class Cat>
void InGameLumberStage::addCat(const std::string& address, std::vector<engine::Ref<Cat>>& list, int index) {
  // `list` is a member of this hub, so `alive` has to be checked before it is used. The index is
  // fixed at the request, and cats may arrive in another order, so it need not match the cat's
  // place in the list.
  engine::instantiateLater(address, *WorkerRoot, [alive = engine::AnyRef(this), &list, index](engine::Object* cat) {
    if (!alive || !cat) return;
    cat->setActive(true);
    list.push_back(cat->get<Cat>());
    list.back()->Set(index);
  });
}

void InGameLumberStage::addCats() {
  auto& units = currentStage().StageUnitData;
  // The counter rises at the request, not at the arrival. If the count goes from 2 to 4 while cats
  // are still loading, just two more are requested, with index 2 and 3. A falling count removes
  // nobody.
  units.Worker.count.subscribe(disposables_, [this](int count) {
    while (workerCnt < count) addCat("Actor/Lumberjack", workerList, workerCnt++);
  });
  units.Planter.count.subscribe(disposables_, [this](int count) {
    while (planterCnt < count) addCat("Actor/Planter", planterList, planterCnt++);
  });
}

// --- vehicles ---

void InGameLumberStage::AddTruck(int count) {
  // Trucks are counted from 1 here, but the list and Init() count from 0: truck 3 has the record
  // with Index 3 and stands at place 2. Numbers beyond the trucks in the file are ignored.
  if (count < 1 || count > int(IngameTruckList.size())) return;
  auto& records = GameRoot::UserData().CurMode->InGameTruckDataList;
  // The record is made before the truck is initialised, and only if it is missing, so entering the
  // stage again keeps what was recorded.
  if (!records.find([count](auto& truck) { return truck.Index == count; })) records.add(count);
  auto& truck = IngameTruckList[size_t(count - 1)];
  truck->object.setActive(true);
  truck->Init(count - 1);
  truck->StartAction();
}

void InGameLumberStage::StartAdsTruck(int treeCnt) {
  // The logs are booked on the stage's record before the truck starts, and they stay there even if
  // this stage has no such truck.
  currentStage().AdLogs += treeCnt;
  if (adsLoggingTruck) adsLoggingTruck->StartAction();
}

InGameLoggingTruck* InGameLumberStage::GetFirstTruck() const {
  return IngameTruckList.empty() ? nullptr : IngameTruckList[0].get();
}
InGameLoggingTruck* InGameLumberStage::GetFrontSleepingTruck() const {
  // Trucks that the player does not own are inactive and must not be chosen. Among the others the
  // first one in list order wins.
  for (auto& truck : IngameTruckList)
    if (truck->object.active() && truck->IsSleep()) return truck.get();
  return nullptr;
}

// The second forklift of a kind stands there from the start, hidden until it is bought.
void InGameLumberStage::startForklifts() {
  for (auto& forklift : PeelerList) {
    // A forklift that is not owned is hidden without Init(); AddForklift() makes up for that once
    // it is bought.
    bool owned = forklift->IsOwned();
    forklift->object.setActive(owned);
    if (owned) forklift->Init(*this);
  }
}
void InGameLumberStage::AddForklift(int forkliftidx) {
  for (auto& forklift : PeelerList) {
    // One that is already shown is skipped, so a repeated call does not initialise it twice. The
    // loop goes on after a match, so further hidden ones with the same number would appear as
    // well.
    if (forklift->PeelerIdx != forkliftidx || forklift->object.activeSelf()) continue;
    forklift->object.setActive(true);
    forklift->Init(*this);
  }
}
void InGameLumberStage::ResetPeeler() {
  for (auto& forklift : PeelerList) forklift->ClearStorage();
}

InGameFacilityBase* InGameLumberStage::GetInGameFacility(int facilityidx) const {
  // References that are empty are passed over before their number is read.
  for (auto& facility : FacilityList)
    if (facility && facility->FacilityIdx == facilityidx) return facility.get();
  return nullptr;
}

// --- finding them ---

InGameForest* InGameLumberStage::GetForest(int forestidx) const {
  for (auto& forest : ForestList)
    if (forest->ForestIndex == forestidx) return forest.get();
  return nullptr;
}

engine::Object* InGameLumberStage::GetGemManagerTrans() const {
  // Managers are not in the lists that loaded() fills, so the stage is searched again at each
  // call.
  for (auto* manager : object.below<InGameManager>())
    if (manager->ManagerIdx == ManagerCardSystem::Legend_Gem_Manager_Midx) return &manager->object;
  return nullptr;
}
engine::Object* InGameLumberStage::GetForsetTransform(int idx) const {
  // The 1 is a ForestIndex, not a place in ForestList. `idx` counts from 0, so a forest with 10
  // trees accepts 0 to 9.
  auto* forest = GetForest(1);
  return forest && idx >= 0 && idx < int(forest->InGameTreeList.size()) ? &forest->InGameTreeList[size_t(idx)]->object
                                                                        : nullptr;
}

InGameWorker* InGameLumberStage::GetWorker(int idx) const {
  // `idx` is the place by arrival in workerList, which can differ from the index that the cat was
  // given in Set(). Cats still loading are not counted.
  return idx >= 0 && idx < int(workerList.size()) ? workerList[size_t(idx)].get() : nullptr;
}
