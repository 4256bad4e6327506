/*
 * Keeps the list of storages to fetch from in step with the production lines and decides which of
 * them deserve a trip. Init builds the list once and has CheckStorageLine rebuild it shortly after
 * each new machine, since that machine may now be the last of its line.
 */
#include "production/InGameForkliftSaveLog.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static engine::Known<InGameForkliftSaveLog> known{"InGameForkliftSaveLog"};

static constexpr int productionLines = 3, fewestCutPieces = 4;
static constexpr float linesChangeAfter = 0.5f;  // when a machine has been built

void InGameForkliftSaveLog::Init(InGameLumberStage& lumberstage) {
  InGameForkliftBase::Init(lumberstage);
  CheckStorageLine();
  currentStage().FacilityDataDic.onAdd(
      disposable, [this](int, FacilityData&) { after(linesChangeAfter, [this] { CheckStorageLine(); }); });
}

void InGameForkliftSaveLog::CheckStorageLine() {
  // Rebuilt from nothing, so a replaced machine drops out; a line without a machine adds no
  // source.
  PushStorage.clear();
  for (int line = 1; line <= productionLines; ++line)
    if (auto* last = InGameStage->GetInGameFacility(GameRoot::FacilitySystem().CurFacilityLineCheck(line)))
      PushStorage.push_back(last->outputStorage);
  // What it was going to fetch now belongs to the new machine.
  bool isSource = std::find(PushStorage.begin(), PushStorage.end(), prevPushStorage) != PushStorage.end();
  // Only a drive to a source is broken off; one that is already unloading keeps its course.
  if (!isSource && GetState() == State::Run && GetStorageState() == StorageState::Push) park();
}

// Logs are fetched one by one, cut pieces only in fours.
bool InGameForkliftSaveLog::isWorthATrip(const InGameTreeStorage& source) const {
  // The last piece decides for the whole storage: one log is enough, three cut pieces wait for a
  // fourth.
  auto* piece = source.GetLastTreeInfo();
  return piece && (piece->treeGrade < Config::TreeGrade::Cut || source.GetStorageTreeCount() >= fewestCutPieces);
}
