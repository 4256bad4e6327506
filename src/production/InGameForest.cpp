/*
 * Keeps a plot in its bought or unbought look and answers questions about its trees and pile. Init
 * reads the purchase from ForestSystem and, for an unbought plot, waits for it in the stage's
 * PurchaseForestList. OpenForest then sets IsOpen, and showPurchase makes sign, fence and pile
 * follow it.
 */
#include "production/InGameForest.hpp"

#include "engine/Fields.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/ForestSystem.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameTreeStorage.hpp"

#include <algorithm>

static engine::Known<InGameForest> known{"InGameForest"};

void InGameForest::fields(engine::Fields& f) {
  f.add<&InGameForest::InGameTreeList, &InGameForest::FenceObj, &InGameForest::ForestIndex,
        &InGameForest::carryWoodStorage, &InGameForest::MachineBoard, &InGameForest::openReddot,
        &InGameForest::OnClickForest>(this);
}

void InGameForest::Init() {
  disposables.clear();
  openReddot->setActive(false);
  // Forest 1 is added before the lookup below, so it needs no purchase by the player.
  if (ForestIndex == 1) GameRoot::ForestSystem().AddForest(1);
  IsOpen = GameRoot::ForestSystem().FindPurchaseForestData(ForestIndex) != nullptr;
  if (!IsOpen)
    currentStage().PurchaseForestList.onAdd(disposables, [this](PurchaseForestData& forest) {
      // The list tells of other forests too, so those are passed over.
      if (forest.ForestIndex == ForestIndex) OpenForest();
    });
  showPurchase();
}

void InGameForest::OpenForest() {
  IsOpen = true;
  showPurchase();
  // Without a sound player the plot opens silently.
  if (auto* sounds = SoundPlayer::Instance()) sounds->PlaySound("effect_success");
}

void InGameForest::showPurchase() {
  MachineBoard->setActive(IsOpen);
  FenceObj->setActive(!IsOpen);
  carryWoodStorage->object.setActive(IsOpen);
}

bool InGameForest::IsCompleteMiningTree() const {
  return std::any_of(InGameTreeList.begin(), InGameTreeList.end(), [](auto& tree) { return tree->IsMining(); });
}
bool InGameForest::IsCompleteGrowthTree() const {
  return std::any_of(InGameTreeList.begin(), InGameTreeList.end(), [](auto& tree) { return tree->IsGrowthing(); });
}

bool InGameForest::PushCarryWood() { return bool(carryWoodStorage->PushTree(1, 1, 1)); }
std::optional<TreeInfoData> InGameForest::PopCarryWood() { return carryWoodStorage->PopTree(1); }
