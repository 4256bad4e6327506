/*
 * Keeps the pictures of a wood storage in step with its record. Wood may come and go only after
 * the pile's pictures are built, which created starts and its callback reports. From then on each
 * push or pop changes the record first, then redraws the row, and runs the hooks last, so that
 * listeners find both up to date.
 */
#include "production/InGameTreeStorage.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "stage/InGameSystem.hpp"

static engine::Known<InGameTreeStorage> known{"InGameTreeStorage"};

void InGameTreeStorage::fields(engine::Fields& f) {
  f.add<&InGameTreeStorage::StorageType, &InGameTreeStorage::root, &InGameTreeStorage::InGameFacility,
        &InGameTreeStorage::PushWayTr, &InGameTreeStorage::PopWayTr>(this);
  storageTreeList.fields(f);
}

void InGameTreeStorage::created() {
  if (auto* sawmill = GameRoot::InGameSystem().GetInGame<InGameLumber>()) sawmill->AddResetStorage(*this);
  storageData = currentStage().StorageData.find(StorageType);
  if (!storageData) return;
  // Before the build, since SaveRoomCreate sets up the record whose rows and capacity are read
  // next.
  if (::StorageData::isSaveRoom(StorageType)) followManager();
  storageTreeList.build(*this, *root, storageData->MaxRow, storageData->MaxColCapacity, [this] {
    // No truck has claimed anything yet, so all the wood in the record is free.
    LoggingTruckDecidedGetTreeCount = storageData->GetTreeCount();
    LoadWood = true;
    Reset();
  });
}

void InGameTreeStorage::Reset() {
  if (storageData) storageTreeList.draw(*storageData);
}

// The storage manager's card says how much a wood room holds.
void InGameTreeStorage::followManager() {
  ManagerCardSystem::withCard(ManagerCardSystem::ContractManagerIdx, disposables, [this](ManagerCardData& card) {
    card.LevelProperty.subscribe(disposables, [this](int) { resize(); });
    card.IsOpenProperty.onChange(disposables, [this](bool) { resize(); });
  });
  // Sizes the room at once, without waiting for the card to change.
  resize();
}

void InGameTreeStorage::resize() {
  storageData->SaveRoomCreate(StorageType, !GameRoot::isEvent());
  // More room matters to the same listeners as a new piece, so they share the hook.
  OnCharged.run();
}

bool InGameTreeStorage::IsOpen() const { return !InGameFacility || InGameFacility->IsOpen(); }
bool InGameTreeStorage::IsPushable(int treeIdx, int grade) const {
  return storageData && IsOpen() && storageData->IsPushable(treeIdx, grade);
}
bool InGameTreeStorage::IsPopable() const { return storageData && IsOpen() && storageData->IsPopable(); }
bool InGameTreeStorage::IsPopable(int grade) const { return storageData && IsOpen() && storageData->IsPopable(grade); }

std::optional<WoodSpot> InGameTreeStorage::PushTree(int treeIdx, int grade, int line) {
  int row;
  // row is filled in by the record's PushTree and is read only after that has succeeded.
  if (!LoadWood || !storageData || !storageData->PushTree(treeIdx, grade, line, row)) return {};
  // Only types up to Forest_5 offer their new pieces to logging trucks.
  if (StorageType <= Config::TreeStorageType::Forest_5) ++LoggingTruckDecidedGetTreeCount;
  GameRoot::MissionSystem().AddActiveQuestTypeValueToTree(StorageType, grade);
  storageTreeList.drawRow(*storageData, row);
  // Worked out before the hook runs, so the caller gets the right place even if a listener moves
  // wood.
  WoodSpot lies = storageTreeList.spot(row, storageData->GetLastJoinIndexByRow(row));
  OnCharged.run();
  return lies;
}

std::optional<TakenWood> InGameTreeStorage::PopTree(int grade) {
  if (!LoadWood || !storageData) return {};
  int row;
  auto piece = storageData->PopTree(row, grade);
  if (!piece) return {};
  storageTreeList.drawRow(*storageData, row);
  // Read after the piece has left the record, to find the place where it lay.
  // LoggingTruckDecidedGetTreeCount is not lowered here.
  WoodSpot lay = storageTreeList.spot(row, storageData->GetRowMaxCapacity(row));
  OnDeleteStack.run();
  return TakenWood{*piece, lay};
}
