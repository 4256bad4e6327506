/*
 * Sends planters to stumps and turns each one into a seedling that pays. A stump is chosen and
 * reserved, so that no second planter takes it; on arrival the planter's own stump picture stands
 * in for the tree, and at the end the tree starts to grow and the next one is sought. When there
 * is no stump, the planter sleeps until the stage's hook wakes it.
 */
#include "production/InGamePlanter.hpp"

#include "engine/Fields.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "orders/MissionSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "production/Earnings.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameTree.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <utility>

static engine::Known<InGamePlanter> known{"InGamePlanter"};

void InGamePlanter::fields(engine::Fields& f) {
  InGameUnit::fields(f);
  f.add<&InGamePlanter::StumpImg>(this);
}

StageUnitData::UnitData& InGamePlanter::group() const { return currentStage().StageUnitData.Planter; }
InGameForestUnit::Records& InGamePlanter::records() const { return currentStage().StageUnitData.PlanterInGameUnitList; }

void InGamePlanter::CalcObjectValue(int level) {
  auto* row = Tables::GetTable<TreeplantcatUpgrade>().GetData(level);
  // A level without a row keeps the working time and the value it had.
  if (!row) return;
  baseWorkingTime = float(row->plant_time);
  // boostvalue is a percentage: income 5000 with a buff of 2 and a boost of 150 gives 5 * 2 * 150
  // / 100 = 15.
  ObjectValue = row->income / 1000 * GameRoot::VehicleSystem().WorkStageClearBuffValue() * boostvalue / 100;
}

// Beside the board of the home forest, so that no log lands on them.
engine::Vec2 InGamePlanter::firstPlace(int index) const {
  constexpr engine::Vec2 besideIt{1.5f, 0.1f}, next{0, 0.6f}, nextRow{0.85f, 0};
  auto* forest = InGameLumberStage::current()->GetForest(1);
  if (!forest) return position();
  // Five planters to a row, then the next row: index 7 is 2 steps along row 1, so 2.35 and 1.3
  // from the board.
  return forest->MachineBoard->place.worldPosition() + besideIt + next * float(index % 5) + nextRow * float(index / 5);
}
InGameTree* InGamePlanter::chooseTree(InGameLumberStage& stage, int forest) const {
  return stage.GetMinedTree(forest, position());
}
// A stump that is already reserved is in MinedWaitPlanter and fails this test.
bool InGamePlanter::canWorkAt(const InGameTree& target) const { return target.IsGrowthing(); }
void InGamePlanter::reserve(InGameTree& target) { target.WaitPlanter(); }

bool InGamePlanter::risesFirst(engine::Vec2 way, bool abroad) const {
  // Abroad, a way with positive y rises first unless it is straight, and one with negative y only
  // when it leads right: (1, -2) does, (-1, -2) doesn't.
  return abroad ? way.y > 0 ? way.x != 0 : way.x > 0 && way.y < 0 : InGameForestUnit::risesFirst(way, abroad);
}

void InGamePlanter::foundNothing() {
  // While one listener is pending, further failures add no other.
  if (std::exchange(waitsForStump_, true)) return;
  InGameLumberStage::current()->OnMindTree.add({this, [this] {
                                                  // Cleared before waking, so that a planter which
                                                  // again finds nothing can wait again.
                                                  waitsForStump_ = false;
                                                  wake();
                                                }});
}

void InGamePlanter::arrived() {
  StumpImg->setSprite(InGameTree::pictureOf(tree->TreeIdx, "4"));
  // The picture takes the tree's exact place before the tree hides its own, so the stump seems to
  // stay.
  StumpImg->object.place.setWorld(tree->object.place.world());
  StumpImg->object.setActive(true);
  tree->ActiveSprite(false);
}

void InGamePlanter::finish() {
  StumpImg->object.setActive(false);
  // The tree may be gone by now. Then nothing is paid or counted, but the planter still moves on.
  if (tree) {
    tree->StartGrowth();
    earnInForest(ObjectValue, position());
    GameRoot::LumberPassSystem().CheckToLumberMission(3, 1);
    GameRoot::MissionSystem().AddActiveQuestTypeValue(MissionSystem::TreesPlanted, 1, -1);
  }
  takeNextTree();
}
