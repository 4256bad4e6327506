// A logging truck's load: what it carries, how much it can, and what happens at the forest and at the yard.
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/TreeSystem.hpp"
#include "production/TruckLook.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/InGameLumberStage.hpp"

static constexpr float beforeTheFirstWay = 0.5f;

// --- the start ---

void InGameLoggingTruck::Init(int order) {
  auto& vehicles = GameRoot::VehicleSystem();
  Order = order;
  wantsSleep_ = wantsWork_ = false;
  disposable.clear();
  TruckData = &GameRoot::UserData().CurMode->InGameTruckDataList[size_t(order)];
  auto& logs = TruckData->TreeList;
  if (logs.size() > Look->Logs.size()) logs.resize(Look->Logs.size());  // a save may hold anything
  carryCnt = int(logs.size());
  followDriver();
  GameRoot::AdsAbilitySystem().followSpeed(disposable, [this](int factor) { adsSpeedBuffValue = float(factor); });
  showLoad();

  ChangeState(TruckState::IdleR, WorkStartPaths[0].get());
  movestate = MoveState::WorkStart;
  IsSleepProperty = false;  // until SetOut has looked for work
  IsSleepProperty.subscribe(disposable, [this](bool sleeps) {
    Sleep_Fx->setActive(sleeps);
    Look->doze(sleeps);
  });
  CanBeWoken = true;
  vehicles.IsTruckOnProperty.onChange(disposable, [this](bool on) { switched(on); });
  vehicles.IsTruckAutoProperty.onChange(disposable, [&vehicles](bool) {
    if (!vehicles.IsTruckOnProperty) InGameLumberStage::current()->OnClickPutOnTruck();
  });
  auto look = [this] {  // wood came to a forest, or the yard has room again
    if (state == TruckState::IdleR && !wantsSleep_ && IsWorkingCheck()) WorkStart(-1);
  };
  InGameLumberStage::current()->WoodListCharged({this, look});
  for (auto& storage : InGameLumberStage::current()->carryWoodStorage) storage->OnDeleteStack.add({this, look});
}

static engine::Routine setOut(engine::Ref<InGameLoggingTruck> truck) {
  for (int i = 0; i < 3; ++i) co_await engine::endOfFrame();
  co_await engine::seconds(beforeTheFirstWay);
  truck->SetOut();
}
void InGameLoggingTruck::StartAction() { startKept(setOut(this)); }

// --- how much it carries ---

void InGameLoggingTruck::followDriver() {
  CalcCarryMaxCount(0);
  ManagerCardSystem::withCard(Config::ManagerAutoType::Truck, disposable, [this](ManagerCardData& driver) {
    driver.LevelProperty.subscribe(disposable, [this](int level) { CalcCarryMaxCount(level); });
  });
}

// A full load takes the same time, however large it is.
void InGameLoggingTruck::CalcCarryMaxCount(int level) {
  auto* stat = Tables::GetTable<DriveManagerStat>().GetData({GameRoot::isEvent(), level});
  if (!stat) return;
  carryMaxCnt = std::min(stat->index12_capacity / Config::TreeCapacity, int(Look->Logs.size()));
  workingTimeTick = workingTime / float(std::max(carryMaxCnt, 1));
}

void InGameLoggingTruck::showLoad() {
  for (size_t i = 0; i < TruckData->TreeList.size() && i < Look->Logs.size(); ++i)
    if (auto* kind = TreeSystem::rowOf(TruckData->TreeList[i].treeIdx))
      Look->tint(i, Config::Instance()->GetImageColor(kind->default_color));
  Look->setLogs(carryCnt);
}

// --- the forest it drives to ---

// The logs that it will take are no other truck's; what it does not take is given back.
void InGameLoggingTruck::dropPromise() {
  if (TargetForest) TargetForest->carryWoodStorage->LoggingTruckDecidedGetTreeCount += promised_;
  promised_ = 0;
}

void InGameLoggingTruck::SetTargetPath(InGameForest* forest, int poptreecount) {
  dropPromise();
  TargetForest = forest;
  if (!forest) return;
  int& unpromised = forest->carryWoodStorage->LoggingTruckDecidedGetTreeCount;
  promised_ = std::min(unpromised, poptreecount);
  unpromised -= promised_;
  route_ = InGameLumberStage::current()->RouteList[size_t(forest->ForestIndex - 1)];
}

// --- loading ---

bool InGameLoggingTruck::isPieceDue(float seconds) {
  deltaTime += seconds;
  if (deltaTime < workingTimeTick / adsSpeedBuffValue) return false;
  deltaTime = 0;
  return true;
}

void InGameLoggingTruck::load(float seconds) {
  if (loaddeltime < ActivePath->totalTime && !arrives(loaddeltime, seconds)) return;
  if (!TargetForest) return NextState();
  if (!isPieceDue(seconds)) return;
  takeLog();
}

void InGameLoggingTruck::takeLog() {
  auto* hub = InGameLumberStage::current();
  auto log = carryCnt < carryMaxCnt ? hub->PopWood(TargetForest->ForestIndex) : std::nullopt;
  if (!log) {  // full, or nothing is left
    dropPromise();
    NextState();
    if (TargetForest && TargetForest->carryWoodStorage->IsPopable()) hub->SetForestTargetTruck();
    return;
  }
  int& unpromised = TargetForest->carryWoodStorage->LoggingTruckDecidedGetTreeCount;
  if (promised_ > 0)
    --promised_;
  else
    unpromised = std::max(unpromised - 1, 0);
  fellWaitingTree();
  TruckData->TreeList.push_back({log->treeIdx, TreeSystem::gradeOf(log->treeIdx), 1});
  ++carryCnt;
  showLoad();
  moveWood(log->lay, Look->spot(carryCnt - 1));
}

// The pile has room again for a tree that waited for it.
void InGameLoggingTruck::fellWaitingTree() {
  InGameTree* tree = GameRoot::VehicleSystem().WaitCompleteTreeRemove(TargetForest->ForestIndex);
  if (tree) tree->becomeLog();
}

// --- unloading ---

void InGameLoggingTruck::unload(float seconds) {
  if (loaddeltime < ActivePath->totalTime && !arrives(loaddeltime, seconds)) return;
  if (!isPieceDue(seconds)) return;
  auto& logs = TruckData->TreeList;
  if (logs.empty()) return NextState();
  auto lies = InGameLumberStage::current()->PopCarryWood(logs.back().treeIdx, Config::TreeGrade::Unboxing);
  if (!lies) return NextState();  // the yard is full: it drives on with the rest
  moveWood(Look->spot(carryCnt - 1), *lies);
  logs.pop_back();
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::TreeCarryCnt, 1);
  --carryCnt;
  Look->setLogs(carryCnt);
}
