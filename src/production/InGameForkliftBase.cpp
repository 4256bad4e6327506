/*
 * Chooses the trips of a forklift and moves its pieces. FindWork tries GoToPush or GoToPop, whose
 * choice of storage is kept in prevPushStorage or prevPopStorage; driveTo sends the forklift to
 * that storage's stop, and movePiece loads or unloads there according to the storage state. Init
 * must come first, as it joins the forklift to its saved data and to the upgrades of its group.
 */
#include "production/InGameForkliftBase.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/StageData.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static constexpr int woodRoomKind = 1004;  // works for the sale

void InGameForkliftBase::fields(engine::Fields& f) {
  Forklift::fields(f);
  f.add<&InGameForkliftBase::PeelerIdx, &InGameForkliftBase::PeelerOrder, &InGameForkliftBase::PushStorage,
        &InGameForkliftBase::PopStorage, &InGameForkliftBase::OnClickForklift>(this);
}

bool InGameForkliftBase::IsOwned() const {
  if (PeelerOrder == 0) return true;
  auto* bought = currentStage().VehicleUpgradeList.find(
      [this](auto& group) { return group.Index == Config::GetUpgradeType(PeelerIdx, false); });
  // With PeelerOrder 1 the group must count two forklifts, the first one included.
  return bought && bought->ForkliftCount > PeelerOrder;
}

void InGameForkliftBase::OnClickForklift() { Clicked.run(Config::GetUpgradeType(PeelerIdx, true)); }

// --- beginning ---

void InGameForkliftBase::Init(InGameLumberStage& lumberstage) {
  // Drops the subscriptions of an earlier Init, which would otherwise answer twice.
  disposable.clear();
  begin(lumberstage, currentStage().VehicleData.find(StageData::VehicleJoinKey(PeelerIdx, PeelerOrder)));
  followUpgrades();
  followAds(PeelerIdx == woodRoomKind);
}

// Its group says how fast it is and how much it carries.
void InGameForkliftBase::followUpgrades() {
  auto follow = [this](ForkLiftData& group) {
    if (group.Index != Config::GetUpgradeType(PeelerIdx, true)) return;
    group.Level.subscribe(disposable, [this](int level) {
      SpeedBuff = VehicleStatExtention::GetVehicleSpeed(PeelerIdx, level);
      // Create runs only for a changed level; data that is already at this level stays as it is.
      if (vehicleData && vehicleData->Level != level) vehicleData->Create(PeelerIdx, level, PeelerOrder);
    });
  };
  // Groups may exist already or be added later, so both get the same function.
  for (auto& group : currentStage().VehicleUpgradeList) follow(group);
  currentStage().VehicleUpgradeList.onAdd(disposable, follow);
}

// --- work ---

// Wood aboard goes first, except that some kinds fill up before they leave.
void InGameForkliftBase::FindWork() {
  if (topsUp() && GetStorageState() == StorageState::Push && GoToPush()) return;
  if (!GoToPop() && !GoToPush()) park();
}

bool InGameForkliftBase::GoToPush() {
  // A kind that does not top up must be empty before it fetches.
  if (topPiece() && !topsUp()) return false;
  if (!ChangePushStorage()) return false;
  driveTo(*prevPushStorage, StorageState::Push);
  return true;
}
bool InGameForkliftBase::GoToPop() {
  // The check for a piece comes first because ChangePopStorage reads it without asking.
  if (!topPiece() || !ChangePopStorage()) return false;
  driveTo(*prevPopStorage, StorageState::Pop);
  return true;
}

void InGameForkliftBase::driveTo(InGameTreeStorage& storage, StorageState purpose) {
  (purpose == StorageState::Push ? prevPushStorage : prevPopStorage) = &storage;
  Forklift::driveTo(purpose == StorageState::Push ? *storage.PushWayTr : *storage.PopWayTr, storage.object, purpose);
}

// All of them, beginning after the one where it was last: so that among equals each has its turn.
static std::vector<InGameTreeStorage*> inTurn(const InGameForkliftBase::Storages& all, const InGameTreeStorage* last) {
  std::vector<InGameTreeStorage*> turn;
  for (auto& storage : all) turn.push_back(storage.get());
  auto at = std::find(turn.begin(), turn.end(), last);
  // With storages A, B, C and B as the last one, the order becomes C, A, B. A last one that is not
  // in the list leaves the order as it is.
  if (at != turn.end()) std::rotate(turn.begin(), at + 1, turn.end());
  return turn;
}

// The fullest one. Who fills up at several begins each load at another one: the first gives more, and a machine that
// always came second would soon stand still.
bool InGameForkliftBase::ChangePushStorage() {
  bool takesTurns = topsUp() && !topPiece();
  InGameTreeStorage* next = nullptr;
  for (auto* source : inTurn(PushStorage, (takesTurns ? loadBeganAt_ : prevPushStorage).get())) {
    auto* piece = source->GetLastTreeInfo();
    if (!piece || !isStopFree(*source->PushWayTr) || !isWorthATrip(*source)) continue;
    if (!vehicleData->IsPushable(piece->treeIdx, piece->treeGrade)) continue;
    // Only a greater count replaces the choice, so among equals the first in turn wins; when
    // taking turns, the first that suits stays.
    if (!next || (!takesTurns && source->GetStorageTreeCount() > next->GetStorageTreeCount())) next = source;
  }
  if (next) prevPushStorage = next;
  return next != nullptr;
}

// Among equals the first one, which is the nearest.
bool InGameForkliftBase::ChangePopStorage() {
  auto* piece = topPiece();
  InGameTreeStorage* emptiest = nullptr;
  for (auto& destination : PopStorage) {
    if (!isStopFree(*destination->PopWayTr) || !destination->IsPushable(piece->treeIdx, piece->treeGrade)) continue;
    if (!emptiest || destination->GetStorageTreeCount() < emptiest->GetStorageTreeCount()) emptiest = destination.get();
  }
  // When none suits, the earlier choice stays in the field, and false tells the caller not to
  // drive there.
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
  // Noted while nothing is aboard yet: the next load begins its turn after this storage.
  if (!topPiece()) loadBeganAt_ = prevPushStorage;
  return piece && load(*prevPushStorage, piece->treeGrade);
}

bool InGameForkliftBase::unloadPiece() {
  auto* piece = topPiece();
  if (!piece || !prevPopStorage) return false;
  // The piece is laid in the storage before it leaves the forklift, so without room it stays
  // aboard.
  auto lies = prevPopStorage->PushTree(piece->treeIdx, piece->treeGrade, piece->lineIdx);
  if (lies) moveWood(unload()->lay, *lies);
  return bool(lies);
}
