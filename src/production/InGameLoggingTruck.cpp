// Driving: along the segments, and which one comes next. What happens at the loading and unloading points stands in
// TruckLoads.cpp.
#include "production/InGameLoggingTruck.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "production/Forklift.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/LoggingRoute.hpp"
#include "production/TruckLook.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/NavigatorSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <cmath>

static engine::Known<InGameLoggingTruck> known{"InGameLoggingTruck"};

static constexpr float keptDistance = 3.3f;  // to the truck ahead, in world units
static constexpr float clearRoad = 7;        // before the end of a segment that yields
static constexpr float sameWay = 0.4f;       // the least cosine between two directions

void InGameLoggingTruck::fields(engine::Fields& f) {
  f.add<&InGameLoggingTruck::WorkStartPaths, &InGameLoggingTruck::SleepPaths, &InGameLoggingTruck::Look,
        &InGameLoggingTruck::CoolTimeUITr, &InGameLoggingTruck::Sleep_Fx, &InGameLoggingTruck::workingTime,
        &InGameLoggingTruck::OnClickTruck>(this);
}

static bool isParked(InGamePath::TruckState state) { return state == InGamePath::TruckState::IdleR; }

// --- on the road ---

void InGameLoggingTruck::update(float seconds) {
  if (movestate == MoveState::Wait) return;
  switch (state) {
    case TruckState::Idle:
    case TruckState::IdleR:
      return;
    case TruckState::WorkingLoad_Bottom:
    case TruckState::WorkingLoad_Left:
      return load(seconds);
    case TruckState::WorkingUnLoad:
      return unload(seconds);
    default:
      if (arrives(deltaTime, seconds)) NextState();
  }
}

void InGameLoggingTruck::placeAt(float fraction) {
  if (!ActivePath) return;
  direction_ = ActivePath->directionAt(fraction);
  Look->face(direction_);
  object.place.setWorldPosition(ActivePath->GetPathByRatio(fraction));
}

static float dot(engine::Vec2 a, engine::Vec2 b) { return a.x * b.x + a.y * b.y; }

// At the start of its first segment a truck still stands in its bay.
bool InGameLoggingTruck::isSettingOut() const {
  return movestate == MoveState::WorkStart && PathMoveIdx == 1 && deltaTime == 0;
}
bool InGameLoggingTruck::isOnTheRoad() const { return object.active() && !isParked(state) && !isSettingOut(); }

// Whether it lies before this truck and drives about the same way.
bool InGameLoggingTruck::isAhead(const InGameLoggingTruck& other) const {
  engine::Vec2 gap = other.object.place.worldPosition() - object.place.worldPosition();
  return dot(gap, direction_) > 0 && dot(other.direction_, direction_) > sameWay;
}

// Whether this truck would run into one that turns into its road, and that can't stop any more.
bool InGameLoggingTruck::mustLetIn(const InGameLoggingTruck& other, engine::Vec2 next) const {
  if (!other.ActivePath || !other.ActivePath->yields || ActivePath->yields) return false;
  if (dot(other.ActivePath->directionAt(1), direction_) < sameWay) return false;
  constexpr engine::Vec2 size{2.8f, 1.5f};
  engine::Vec2 gap = other.object.place.worldPosition() - next;
  return std::abs(gap.x) < size.x && std::abs(gap.y) < size.y && dot(gap, direction_) > 0;
}

// Trucks keep a distance, so those that wait for a segment stand in a row. Where two ways meet, each may see the other
// ahead: then the first in the list drives on.
bool InGameLoggingTruck::roadIsFree(engine::Vec2 next) const {
  for (auto& other : InGameLumberStage::current()->IngameTruckList) {
    if (other.get() == this || !other->isOnTheRoad()) continue;
    bool goesFirst = Order < other->Order && other->isAhead(*this);
    bool isNear = distance(other->object.place.worldPosition(), next) < keptDistance;
    if ((isNear && isAhead(*other) && !goesFirst) || mustLetIn(*other, next)) return false;
  }
  return true;
}

// Whether nobody comes along the road into which its segment leads.
bool InGameLoggingTruck::exitIsFree() const {
  engine::Vec2 exit = ActivePath->GetPathLast(), along = ActivePath->directionAt(1);
  for (auto& other : InGameLumberStage::current()->IngameTruckList) {
    if (other.get() == this || !other->isOnTheRoad()) continue;
    engine::Vec2 way = exit - other->object.place.worldPosition();
    float clear = dot(way, along) > 0 ? clearRoad : keptDistance;
    if (dot(other->direction_, along) > sameWay && way.length() < clear) return false;
  }
  return true;
}

// Moves on along the segment; true at its end.
bool InGameLoggingTruck::arrives(float& time, float seconds) {
  if (!ActivePath) return true;
  if (time == 0 && ActivePath->yields && !exitIsFree()) return false;
  float fraction = (time + seconds) / ActivePath->totalTime;
  if (fraction < 1 && !roadIsFree(ActivePath->GetPathByRatio(fraction))) return false;
  time += seconds;
  placeAt(fraction);
  return fraction >= 1;
}

void InGameLoggingTruck::ChangeState(TruckState to, InGamePath* path) {
  state = to;
  ActivePath = path;
  deltaTime = loaddeltime = 0;
  placeAt(0);
}

// --- which segment comes next ---

static InGamePath* at(const std::vector<engine::Ref<InGamePath>>& paths, int index) {
  return index >= 0 && index < int(paths.size()) ? paths[size_t(index)].get() : nullptr;
}

void InGameLoggingTruck::NextState() {
  InGamePath* next = nullptr;
  switch (movestate) {
    case MoveState::SleepStart:
      next = nextGoingHome();
      break;
    case MoveState::WorkStart:
      next = nextSettingOut();
      break;
    case MoveState::Working:
      next = nextOnTheLoop();
      break;
    case MoveState::Wait:
      return;
  }
  if (!next) return;
  ++PathMoveIdx;
  ChangeState(next->State, next);
}

InGamePath* InGameLoggingTruck::nextGoingHome() {
  GameRoot::TutorialSystem().TruckSleepCheckProperty = true;
  if (InGamePath* next = at(SleepPaths, PathMoveIdx)) return next;
  park();
  return nullptr;
}

// At home: asleep, or off again at once when there is work.
void InGameLoggingTruck::park() {
  ChangeState(TruckState::IdleR, nullptr);
  wantsSleep_ = false;
  SleepOn();
  bool goesOn = std::exchange(wantsWork_, false) || IsWorkingCheck();
  if (goesOn) WorkStart(-1);
}

InGamePath* InGameLoggingTruck::nextSettingOut() {
  if (InGamePath* next = at(WorkStartPaths, PathMoveIdx)) return next;
  PathMoveIdx = 0;
  movestate = MoveState::Working;
  return nextOnTheLoop();
}

InGamePath* InGameLoggingTruck::nextOnTheLoop() {
  auto* hub = InGameLumberStage::current();
  if (ActivePath) hub->TruckMoveMoveCheck(*this, *ActivePath);
  auto& loop = route_->WorkPaths;
  if (!at(loop, PathMoveIdx)) PathMoveIdx = 0;
  InGamePath* next = at(loop, PathMoveIdx);
  if (next == route_->SleepStartPath.get() && leavesTheLoop()) next = goHome();
  if (next) hub->TruckStopMoveCheck(*this, *next);
  return next;
}

// At the segment where the way home branches off.
bool InGameLoggingTruck::leavesTheLoop() {
  if (wantsSleep_ || !IsWorkingCheck() || !TargetForest) return true;
  InGameForest* before = TargetForest.get();
  return InGameLumberStage::current()->FindForestLoggingTruckPath(*this, -1) != before;
}

InGamePath* InGameLoggingTruck::goHome() {
  PathMoveIdx = 0;
  movestate = MoveState::SleepStart;
  return at(SleepPaths, 0);
}

// The first tutorial shows it shortly before the forest, so that nobody has to wait for it.
void InGameLoggingTruck::SetOut() {
  constexpr int beforeTheForest = 2;
  bool isShown = GameRoot::TutorialSystem().IsActive(TutorialSystem::Tuto_1);
  if (isShown && InGameLumberStage::current()->FindForestLoggingTruckPath(*this, -1)) {
    PathMoveIdx = beforeTheForest;
    movestate = MoveState::Working;
    IsSleepProperty = false;
    NextState();
  } else if (IsWorkingCheck()) {
    WorkStart(-1);
  } else {
    SleepOn();
  }
}

void InGameLoggingTruck::WorkStart(int selectforest) {
  if (!InGameLumberStage::current()->FindForestLoggingTruckPath(*this, selectforest)) return;
  PathMoveIdx = 0;
  movestate = MoveState::WorkStart;
  NextState();
}

// --- awake and asleep ---

bool InGameLoggingTruck::IsWorkingCheck() const {
  auto* hub = InGameLumberStage::current();
  if (!GameRoot::VehicleSystem().IsTruckOnProperty || !hub) return false;
  bool yardHasRoom = false;
  for (auto& storage : hub->carryWoodStorage) yardHasRoom = yardHasRoom || storage->IsPushable(1, 1);
  return yardHasRoom && (carryCnt > 0 || hub->GetStorageTreeCount() > 0);
}

SleepingVehicle::Spell InGameLoggingTruck::spell() const {
  auto& vehicles = GameRoot::VehicleSystem();
  return {vehicles.IsTruckOnProperty,
          vehicles.IsTruckAutoProperty,
          vehicles.TruckTimeProperty,
          vehicles.TruckOnTime,
          {this, [] { InGameLumberStage::current()->OnClickPutOnTruck(); }}};
}

void InGameLoggingTruck::switched(bool on) {
  if (on) {
    ++sleepCnt;
    IsSleepProperty = false;
  } else if (isParked(state)) {
    SleepOn();
  } else {
    wantsSleep_ = true;
  }
}

void InGameLoggingTruck::SleepOn() {
  if (!isParked(state) || GameRoot::VehicleSystem().IsTruckOnProperty) return;
  SetTargetPath(nullptr, 0);
  IsSleepProperty = true;
  GameRoot::NavigatorSystem().AddVehicleNavi(Config::ManagerAutoType::Truck);
  GameRoot::TutorialSystem().TruckSleepCheckProperty = true;
  explainSleep();
}

// The first time, and once more later.
void InGameLoggingTruck::explainSleep() {
  static constexpr auto wakeIt = TutorialSystem::Tuto_4, hireDriver = TutorialSystem::Tuto_5_2;
  auto& tutorials = GameRoot::TutorialSystem();
  if (!tutorials.IsClearTuto(wakeIt))
    tutorials.StartTutorial(wakeIt, false);
  else if (sleepCnt > 0 && !tutorials.IsClearTuto(hireDriver))
    tutorials.StartTutorial(hireDriver, false);
}

void InGameLoggingTruck::SleepOff() {
  wantsSleep_ = false;
  if (!isParked(state)) {
    wantsWork_ = true;
    return;
  }
  IsSleepProperty = false;
  GameRoot::TutorialSystem().TruckSleepCheckProperty = false;
  if (IsWorkingCheck()) WorkStart(-1);
}

void InGameLoggingTruck::OnClickTruck() {
  click([] { Forklift::Clicked.run(Config::VehicleUpgradeType::Truck_Upgrade); });
}
