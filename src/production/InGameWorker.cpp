/*
 * Makes a forest unit into one that fells trees. The overrides pick a mining tree, reserve it and
 * take the cutting time from its kind. HitTree shakes the tree at each blow, and finish turns it
 * into a log before the worker looks for the next one.
 */
#include "production/InGameWorker.hpp"

#include "engine/Fields.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/ForestSystem.hpp"
#include "production/InGameTree.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <limits>

static engine::Known<InGameWorker> known{"InGameWorker"};

void InGameWorker::fields(engine::Fields& f) {
  InGameUnit::fields(f);
  f.add<&InGameWorker::HitTree>(this);
}

StageUnitData::UnitData& InGameWorker::group() const { return currentStage().StageUnitData.Worker; }
InGameForestUnit::Records& InGameWorker::records() const { return currentStage().StageUnitData.WorkerInGameUnitList; }

void InGameWorker::Set(int index) {
  InGameForestUnit::Set(index);
  auto* stage = InGameLumberStage::current();
  if (!stage) return;
  // Both changes of the wood list call wake. Without a current stage there is nothing to listen
  // to.
  stage->WoodListCharged({this, &InGameWorker::wake});
  stage->WoodListDelete({this, &InGameWorker::wake});
}

void InGameWorker::CalcObjectValue(int level) {
  auto* row = Tables::GetTable<BarkmoorUpgrade>().GetData(level);
  if (!row) return;
  baseWorkingTime = float(row->productivity) / 1000;
  auto& vehicles = GameRoot::VehicleSystem();
  // One value is shared through VehicleSystem, so the worker that calculates last sets it.
  // boostvalue is in percent: 100 changes nothing.
  vehicles.InGameWorkerValue = row->income / 1000 * vehicles.WorkStageClearBuffValue() * boostvalue / 100;
}

engine::Vec2 InGameWorker::firstPlace(int index) const {
  constexpr engine::Vec2 next{0.8f, -0.4f}, nextRow{0.8f, 0.4f};
  // Five places to a row. Index 7 is column 2 of row 1: (0.8, -0.4) * 2.5 + (0.8, 0.4) gives an
  // offset of (2.8, -0.6).
  return position() + next * (float(index % 5) + 0.5f) + nextRow * float(index / 5);
}
InGameTree* InGameWorker::chooseTree(InGameLumberStage& stage, int forest) const {
  return stage.GetMiningTree(forest, position());
}
bool InGameWorker::canWorkAt(const InGameTree& target) const {
  return target.IsMining() && GameRoot::ForestSystem().FindPurchaseForestData(target.ForestIdx);
}

void InGameWorker::reserve(InGameTree& target) {
  target.WaitWorker();
  auto* kind = TreeSystem::rowOf(target.TreeIdx);
  // WoarkingTime multiplies the base period by this: a cut_time of 3 makes felling three times as
  // long. An unknown kind takes one period.
  CutTime = kind ? float(kind->cut_time) : 1;
}

bool InGameWorker::risesFirst(engine::Vec2 way, bool abroad) const {
  return abroad ? way.x > 0 && way.y != 0 : InGameForestUnit::risesFirst(way, abroad);
}

void InGameWorker::HitTree() {
  if (!tree) return;
  tree->fallsRight = bLeft;
  tree->ShakeTree();
  if (auto* sounds = SoundPlayer::Instance()) sounds->SpacePlaySound("effect_chop_tree", object);
}

// The largest float exceeds whatever working time is set, so the work counts as over.
void InGameWorker::WorkDone() { workingDeltaTime = std::numeric_limits<float>::max(); }

void InGameWorker::finish() {
  if (!tree) return takeNextTree();
  InGameTree& felled = *tree;
  felled.fallsRight = bLeft;
  // When the tree can't become a log, Full is called instead. A truck that takes a log from the
  // pile later calls becomeLog on a waiting tree.
  if (!felled.becomeLog()) felled.Full();
  takeNextTree();
}
