// How wood comes onto the stage, from the forests into the yard, and out to the buyers.
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/TreeSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

// --- the forests' piles ---

std::optional<WoodSpot> InGameLumberStage::CreateWood(int treeidx, int forestidx) {
  // Gives no spot for an unknown forest or a tree index without a row; otherwise the answer is
  // that of the forest's pile.
  auto* forest = GetForest(forestidx);
  if (!forest || !TreeSystem::rowOf(treeidx)) return {};
  return forest->carryWoodStorage->PushTree(treeidx, 1, 1);
}
void InGameLumberStage::WoodListCharged(engine::Callback<> chargedaction) {
  // Reaches the forests that are in the list now; one that is added later does not get the
  // callback.
  for (auto& forest : ForestList) forest->carryWoodStorage->OnCharged.add(chargedaction);
}
void InGameLumberStage::WoodListDelete(engine::Callback<> deleteaction) {
  for (auto& forest : ForestList) forest->carryWoodStorage->OnDeleteStack.add(deleteaction);
}

std::optional<TakenWood> InGameLumberStage::PopWood(int forestidx) {
  auto* forest = GetForest(forestidx);
  return forest ? forest->carryWoodStorage->PopTree(Config::TreeGrade::Unboxing) : std::nullopt;
}

// Counts open forests only, whereas PopWood takes from whichever forest it is given.
int InGameLumberStage::GetStorageTreeCount() const {
  int count = 0;
  for (auto& forest : ForestList)
    if (forest->IsOpen) count += forest->carryWoodStorage->GetStorageTreeCount();
  return count;
}

// --- the yard ---

std::optional<WoodSpot> InGameLumberStage::PopCarryWood(int treeidx, int treegrade) {
  // Fills the storages in list order. If one says it has room but then gives no spot, the next is
  // tried.
  for (auto& storage : carryWoodStorage)
    if (storage->IsPushable(treeidx, treegrade))
      if (auto lies = storage->PushTree(treeidx, treegrade, 1)) return lies;
  return {};
}

void InGameLumberStage::AddTreeToChangeStage(int count) {
  // Cleared here so that the wood for a new stage is laid out once; the move to a stage sets it
  // again.
  GameRoot::InGameSystem().IsNextGameStageStorageTree = false;
  // Everything goes to the first storage, and the result of each push is not looked at. A yard
  // without storages gets nothing.
  for (int i = 0; i < count && !carryWoodStorage.empty(); ++i) carryWoodStorage[0]->PushTree(1, 1, 1);
}

// --- finished wood that is packed for an order ---

void InGameLumberStage::AddDeliveryWood(TreeInfoData piece) {
  // Stored before the event runs, so that listeners already find the piece.
  packedWood().push_back(std::move(piece));
  OnAddDeliveryTree.run();
}
std::optional<TreeInfoData> InGameLumberStage::GetDeliveryWood() {
  if (packedWood().empty()) return std::nullopt;
  // The last piece packed leaves first: after A, B and C, C is handed out. It is moved out before
  // its slot is removed.
  TreeInfoData newest = std::move(packedWood().back());
  packedWood().pop_back();
  return newest;
}
bool InGameLumberStage::IsDeliveryData() const { return !packedWood().empty(); }
void InGameLumberStage::ClearDeliveryTreeList() { packedWood().clear(); }
