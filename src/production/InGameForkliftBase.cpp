#include "production/InGameForkliftBase.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

using engine::Vec2;

static constexpr float looksForWorkEvery = 0.5f, picturesAfter = 0.5f, turnTime = 0.12f;

static float loadTime(int grade) {
  bool isCut = grade >= Config::TreeGrade::Cut;
  return DefineExtention::FValue(Tables::GetTable<Define>(), isCut ? "forklift_load_time_2" : "forklift_load_time");
}

static StageData& stageData() { return GameRoot::UserData().CurMode->StageData; }

std::vector<std::string_view> names(InGameForkliftBase::Direction) {
  return {"LeftTop", "LeftBottom", "RightTop", "RightBottom", "None"};
}

void InGameForkliftBase::fields(engine::Fields& f) {
  f.add<&InGameForkliftBase::PeelerIdx, &InGameForkliftBase::PeelerOrder, &InGameForkliftBase::PushStorage,
        &InGameForkliftBase::PopStorage, &InGameForkliftBase::Front, &InGameForkliftBase::Back,
        &InGameForkliftBase::root, &InGameForkliftBase::moveSpeed, &InGameForkliftBase::InitDirState,
        &InGameForkliftBase::OnClickForklift>(this);
  storageFrontTreeList.fields(f);
}

bool InGameForkliftBase::IsOwned() const {
  if (PeelerOrder == 0) return true;
  auto* bought = stageData().VehicleUpgradeList.find(
      [this](auto& group) { return group.Index == Config::GetUpgradeType(PeelerIdx, false); });
  return bought && bought->ForkliftCount > PeelerOrder;
}

void InGameForkliftBase::OnClickForklift() { Clicked.run(Config::GetUpgradeType(PeelerIdx, true)); }

// --- beginning ---

void InGameForkliftBase::Init(InGameLumberStage& lumberstage) {
  disposable.clear();
  InGameStage = &lumberstage;
  idelWorldPos = object.place.worldPosition();
  vehicleData = stageData().VehicleData.find(StageData::VehicleJoinKey(PeelerIdx, PeelerOrder));
  followUpgrades();
  followAds();
  if (vehicleData) after(picturesAfter, [this] { buildLoad(); });
}

// Its group says how fast it is and how much it carries.
void InGameForkliftBase::followUpgrades() {
  auto follow = [this](ForkLiftData& group) {
    if (group.Index != Config::GetUpgradeType(PeelerIdx, true)) return;
    group.Level.subscribe(disposable, [this](int level) {
      SpeedBuff = VehicleStatExtention::GetVehicleSpeed(PeelerIdx, level);
      if (vehicleData && vehicleData->Level != level) vehicleData->Create(PeelerIdx, level, PeelerOrder);
    });
  };
  for (auto& group : stageData().VehicleUpgradeList) follow(group);
  stageData().VehicleUpgradeList.onAdd(disposable, follow);
}

void InGameForkliftBase::followAds() {
  using Ads = AdsAbilitySystem;
  Ads& ads = GameRoot::AdsAbilitySystem();
  ads.AddAbsAbilityStateListener(Ads::Speed, disposable, [this](Ads::AdAbilityState now) {
    adsSpeedBuffValue = now == Ads::AdAbilityState::Active ? 2 : 1;
  });
  if (PeelerIdx != 1004) return;
  ads.AddAbsAbilityStateListener(Ads::SpeedSale, disposable, [this, &ads](Ads::AdAbilityState now) {
    adsSpeedSaleBuffValue =
        now == Ads::AdAbilityState::Active ? float(ads.GetValue(Ads::SpeedSale).toDouble()) / 1000 : 1;
  });
}

void InGameForkliftBase::buildLoad() {
  storageBackTreeList = storageFrontTreeList;
  storageFrontTreeList.order = 1;
  storageBackTreeList.order = -1;
  int rows = vehicleData->MaxRow, units = vehicleData->MaxColCapacity;
  storageFrontTreeList.build(*this, *root.front(), rows, units, [] {});
  storageBackTreeList.build(*this, *root.back(), rows, units, [this] {
    drawLoad();
    state = State::Idle;
  });
}

void InGameForkliftBase::drawLoad() {
  storageFrontTreeList.draw(*vehicleData);
  storageBackTreeList.draw(*vehicleData);
}

void InGameForkliftBase::ClearStorage() {
  if (!vehicleData) return;
  vehicleData->Clear();
  drawLoad();
}

void InGameForkliftBase::enabled() {
  dirState = Direction::None;
  ChangeDir(InitDirState);
}

// --- each frame ---

void InGameForkliftBase::update(float seconds) {
  if (state == State::None) return;
  if (StopTime > 0) {
    StopTime -= seconds;
    return;
  }
  if (state == State::Run) {
    Move(seconds);
  } else if (state == State::Working && (workingDeltaTime += seconds) >= WorkingTimeTick()) {
    workingDeltaTime = 0;
    Work();
  }
  if (storageState == StorageState::Idle && (freeTime_ += seconds) >= looksForWorkEvery) {
    freeTime_ = 0;
    FindWork();
  }
}

void InGameForkliftBase::Move(float seconds) {
  float step = seconds * moveSpeed * SpeedBuff * adsSpeedBuffValue * adsSpeedSaleBuffValue;
  Vec2 at = object.place.worldPosition();
  while (step > 0) {
    Vec2 goal = MoveNodeList[nextNode_]->WorldPos;
    float rest = distance(at, goal);
    if (step < rest) {
      object.place.setWorldPosition(at + (goal - at) * (step / rest));
      return;
    }
    step -= rest;
    at = goal;
    if (++nextNode_ == MoveNodeList.size()) {
      object.place.setWorldPosition(at);
      return Arrive();
    }
    ChangeDir(at, MoveNodeList[nextNode_]->WorldPos);
  }
  object.place.setWorldPosition(at);
}

void InGameForkliftBase::Arrive() {
  if (storageState == StorageState::Idle) {
    state = State::Idle;
    ChangeDir(InitDirState);
    return;
  }
  state = State::Working;
  workingDeltaTime = 0;
  auto& storage = storageState == StorageState::Push ? prevPushStorage : prevPopStorage;
  if (!storage) return;
  ChangeDir(object.place.worldPosition(), storage->object.place.worldPosition());
  if (auto* piece = storageState == StorageState::Push ? storage->GetLastTreeInfo() : topPiece())
    workingTimeTick = loadTime(piece->treeGrade);
}

bool InGameForkliftBase::Run(Vec2 targetpos) {
  auto* way = InGameStage->Astar->FindPath(object.place.worldPosition(), targetpos);
  if (!way) {
    state = State::Idle;
    return false;
  }
  MoveNodeList = *way;
  nextNode_ = way->size() > 1 ? 1 : 0;  // the first one is the cell where it stands
  state = State::Run;
  ChangeDir(object.place.worldPosition(), MoveNodeList[nextNode_]->WorldPos);
  return true;
}

// --- work ---

// Wood aboard goes first, except that some kinds fill up before they leave.
void InGameForkliftBase::FindWork() {
  if (topsUp() && storageState == StorageState::Push && GoToPush()) return;
  if (!GoToPop() && !GoToPush()) GoToIdle();
}

bool InGameForkliftBase::GoToPush() {
  if (topPiece() && !topsUp()) return false;
  if (!ChangePushStorage()) return false;
  driveTo(*prevPushStorage, StorageState::Push);
  return true;
}
bool InGameForkliftBase::GoToPop() {
  if (!topPiece() || !ChangePopStorage()) return false;
  driveTo(*prevPopStorage, StorageState::Pop);
  return true;
}

void InGameForkliftBase::driveTo(InGameTreeStorage& storage, StorageState purpose) {
  claim(&storage);
  storageState = purpose;
  (purpose == StorageState::Push ? prevPushStorage : prevPopStorage) = &storage;
  auto& place = purpose == StorageState::Push ? storage.PushWayTr : storage.PopWayTr;
  if (Run(place->place.worldPosition())) return;
  claim(nullptr);
  storageState = StorageState::Idle;
}

void InGameForkliftBase::GoToIdle() {
  claim(nullptr);
  if (std::exchange(storageState, StorageState::Idle) != StorageState::Idle) Run(idelWorldPos);
}

// It holds one storage at a time, from the moment when it sets off.
void InGameForkliftBase::claim(InGameTreeStorage* storage) {
  if (claimed_ && claimed_->WorkForklift == this) claimed_->WorkForklift = nullptr;
  claimed_ = storage;
  if (storage) storage->WorkForklift = this;
}
bool InGameForkliftBase::isFree(const InGameTreeStorage& storage) const {
  return !storage.WorkForklift || storage.WorkForklift == this;
}

// Among equals it does not go to the same one again, so that all are served.
bool InGameForkliftBase::ChangePushStorage() {
  InGameTreeStorage* fullest = nullptr;
  for (auto& source : PushStorage) {
    auto* piece = source->GetLastTreeInfo();
    if (!piece || !isFree(*source) || !isWorthATrip(*source)) continue;
    if (!vehicleData->IsPushable(piece->treeIdx, piece->treeGrade)) continue;
    int more = fullest ? source->GetStorageTreeCount() - fullest->GetStorageTreeCount() : 1;
    if (more > 0 || (more == 0 && fullest == prevPushStorage.get())) fullest = source.get();
  }
  if (fullest) prevPushStorage = fullest;
  return fullest != nullptr;
}

bool InGameForkliftBase::ChangePopStorage() {
  auto* piece = topPiece();
  InGameTreeStorage* emptiest = nullptr;
  for (auto& destination : PopStorage) {
    if (!isFree(*destination) || !destination->IsPushable(piece->treeIdx, piece->treeGrade)) continue;
    int more = emptiest ? destination->GetStorageTreeCount() - emptiest->GetStorageTreeCount() : -1;
    if (more < 0 || (more == 0 && emptiest == prevPopStorage.get())) emptiest = destination.get();
  }
  if (emptiest) prevPopStorage = emptiest;
  return emptiest != nullptr;
}

void InGameForkliftBase::Work() {
  bool moved = storageState == StorageState::Push ? loadPiece() : unloadPiece();
  WorkTween(moved);
  if (!moved) FindWork();
}

bool InGameForkliftBase::loadPiece() {
  auto* piece = prevPushStorage ? prevPushStorage->GetLastTreeInfo() : nullptr;
  if (!piece || !vehicleData->IsPushable(piece->treeIdx, piece->treeGrade)) return false;
  auto taken = prevPushStorage->PopTree(piece->treeGrade);
  if (!taken) return false;
  int row;
  vehicleData->PushTree(taken->treeIdx, taken->treeGrade, taken->lineIdx, row);
  drawLoad();
  return true;
}

bool InGameForkliftBase::unloadPiece() {
  auto* piece = topPiece();
  if (!piece || !prevPopStorage || !prevPopStorage->PushTree(piece->treeIdx, piece->treeGrade, piece->lineIdx))
    return false;
  int row;
  vehicleData->PopTree(row);
  drawLoad();
  return true;
}

float InGameForkliftBase::WorkingTimeTick() const {
  return workingTimeTick / adsSpeedBuffValue / adsSpeedSaleBuffValue;
}

// --- looks ---

void InGameForkliftBase::WorkTween(bool iswork) {
  if (!iswork) return;
  if (!shake_) {
    shake_ = &engine::sequence(*this).keep();
    for (float height : {0.05f, 0.f}) shake_->moveY(*Front, height, 0.1f).together().moveY(*Back, height, 0.1f);
  }
  shake_->restart();
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->SpacePlaySound("popup", object);
}

void InGameForkliftBase::ChangeDir(Vec2 from, Vec2 to) {
  Vec2 way = to - from;
  if (way == Vec2{}) return;
  if (way.y > 0)
    ChangeDir(way.x < 0 ? Direction::LeftTop : Direction::RightTop);
  else
    ChangeDir(way.x < 0 ? Direction::LeftBottom : Direction::RightBottom);
}

// The body seems to swing round: it is narrow for a moment.
void InGameForkliftBase::ChangeDir(Direction direction) {
  if (direction == dirState || direction == Direction::None) return;
  bool isFirst = dirState == Direction::None;
  dirState = direction;
  bool isBack = direction == Direction::LeftTop || direction == Direction::RightTop;
  bool isLeft = direction == Direction::LeftTop || direction == Direction::LeftBottom;
  Front->setActive(!isBack);
  Back->setActive(isBack);
  engine::Object& body = isBack ? *Back : *Front;
  Vec2 scale{isLeft ? 1.f : -1.f, 1};
  body.place.setScale(isFirst ? scale : Vec2{scale.x * 0.6f, 1});
  if (!isFirst) engine::sequence(*this).scale(body, scale, turnTime);
}
