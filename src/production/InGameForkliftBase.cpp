#include "production/InGameForkliftBase.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameLumberStage.hpp"

static constexpr int woodRoomKind = 1004;  // works for the sale

static StageData& stageData() { return GameRoot::UserData().CurMode->StageData; }

void InGameForkliftBase::fields(engine::Fields& f) {
  Forklift::fields(f);
  f.add<&InGameForkliftBase::PeelerIdx, &InGameForkliftBase::PeelerOrder, &InGameForkliftBase::PushStorage,
        &InGameForkliftBase::PopStorage, &InGameForkliftBase::OnClickForklift>(this);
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
  begin(lumberstage, stageData().VehicleData.find(StageData::VehicleJoinKey(PeelerIdx, PeelerOrder)));
  followUpgrades();
  followAds(PeelerIdx == woodRoomKind);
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

// --- work ---

// Wood aboard goes first, except that some kinds fill up before they leave.
void InGameForkliftBase::FindWork() {
  if (topsUp() && GetStorageState() == StorageState::Push && GoToPush()) return;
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
  (purpose == StorageState::Push ? prevPushStorage : prevPopStorage) = &storage;
  auto& place = purpose == StorageState::Push ? storage.PushWayTr : storage.PopWayTr;
  if (!Forklift::driveTo(*place, storage.object, purpose)) claim(nullptr);
}

void InGameForkliftBase::GoToIdle() {
  claim(nullptr);
  park();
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

bool InGameForkliftBase::movePiece() { return GetStorageState() == StorageState::Push ? loadPiece() : unloadPiece(); }

const TreeInfoData* InGameForkliftBase::nextPiece() const {
  if (GetStorageState() == StorageState::Pop) return topPiece();
  return prevPushStorage ? prevPushStorage->GetLastTreeInfo() : nullptr;
}

bool InGameForkliftBase::loadPiece() {
  auto* piece = nextPiece();
  return piece && load(*prevPushStorage, piece->treeGrade);
}

bool InGameForkliftBase::unloadPiece() {
  auto* piece = topPiece();
  if (!piece || !prevPopStorage || !prevPopStorage->PushTree(piece->treeIdx, piece->treeGrade, piece->lineIdx))
    return false;
  unload();
  return true;
}
