/*
 * Runs a forest cat through a loop of states: SearchToTree picks a tree, GoToByTarget reserves it
 * and plans two legs, walk follows them, arrive starts the work, and update counts its seconds
 * until finish. The subclass supplies the choice, the reservation and the finish; takeNextTree
 * starts the loop again. The cat's forest is kept in its saved record, so SearchToTree does
 * nothing before Set.
 */
#include "production/InGameForestUnit.hpp"

#include "engine/Object.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/InGameTree.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/BoostSystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <fmt/format.h>

using engine::Vec2;

static constexpr float beginsAfter = 1;
static constexpr int furs = 5;  // so many are drawn

void InGameForestUnit::created() {
  GameRoot::BoostSystem().MultiRevenue.subscribe(disposables_, [this](int factor) {
    boostvalue = factor;
    CalcObjectValue(group().level);
  });
  group().level.subscribe(disposables_, [this](int level) { CalcObjectValue(level); });
  GameRoot::AdsAbilitySystem().followSpeed(disposables_, [this](int factor) {
    // A factor of 2 means 2 units a second on foot, and it halves the default WoarkingTime from 3
    // seconds to 1.5.
    moveSpeed = buffWorkingValue = float(factor);
    if (ani) ani->speed = buffWorkingValue;
  });
  currentStage().PurchaseForestList.onAdd(disposables_, [this](auto&) { wake(); });
}

StageUnitData::InGameUnitData* InGameForestUnit::record() const {
  auto& all = records();
  // Null before Set and for an index past the end of the saved list.
  return isSet_ && size_t(Index) < all.size() ? &all[size_t(Index)] : nullptr;
}

void InGameForestUnit::Set(int index) {
  InGameUnit::Set(index);
  isSet_ = true;
  if (ani) ani->setSkin(fmt::format("{}_{}", skin(), index % furs + 1));
  auto* mine = record();
  if (!mine) return;
  if (mine->Xpos != 0 || mine->Ypos != 0)  // else it has no place yet
    object.place.setWorldPosition({mine->Xpos, mine->Ypos});
  else
    object.place.setWorldPosition(firstPlace(index));
  GameRoot::WaitTimeAndCallback(beginsAfter, {this, &InGameForestUnit::wake});
}

// --- the next tree ---

void InGameForestUnit::SearchToTree() {
  auto* stage = InGameLumberStage::current();
  auto* mine = record();
  if (!stage || !mine) return;
  if (InGameTree* next = chooseTree(*stage, mine->CurForestIdx)) return GoToByTarget(*next);
  ChangeState(State::Idle);
  foundNothing();
}

void InGameForestUnit::GoToByTarget(InGameTree& target) {
  auto* mine = record();
  if (!mine) return;
  if (!canWorkAt(target)) return SearchToTree();
  tree = &target;
  ChangeState(State::Walking);
  reserve(target);
  // planWalk comes before the record changes: it needs to know the last forest, and it sets the
  // targetPos that is passed on below.
  planWalk(target.object.place.worldPosition(), mine->CurForestIdx != target.ForestIdx);
  mine->ChangeForestIdx(targetPos.x, targetPos.y, target.ForestIdx);
}

// --- walking ---

// It takes the nearer side of the tree, unless another cat rests there.
Vec2 InGameForestUnit::chooseSide(Vec2 at) {
  constexpr float stepAside = 0.6f;
  const Vec2 side{sideOffset(), 0}, aside{0, stepAside};
  const bool isLeftNearer = distance(position(), at - side) < distance(position(), at + side);
  // Tried in order: near side, far side, then both again 0.6 lower. With all four taken it falls
  // back to the near side.
  for (Vec2 middle : {at, at - aside})
    for (bool left : {isLeftNearer, !isLeftNearer}) {
      bLeft = left;
      Vec2 place = left ? middle - side : middle + side;
      if (!InGameLumberStage::current()->IsTaken(place, *this)) return place;
    }
  bLeft = isLeftNearer;
  return bLeft ? at - side : at + side;
}

// One path rises or falls by half a unit for each unit to the side, the other one the other way round.
void InGameForestUnit::planWalk(Vec2 to, bool abroad) {
  Vec2 from = position(), goal = chooseSide(to), way = goal - from;
  float rise = risesFirst(way, abroad) ? 1 : -1;
  // For a way of (4, 1) with rise 1 the corner lies (3, 1.5) from the start, and the second leg is
  // (1, -0.5).
  Vec2 corner = from + way / 2 + Vec2{way.y, way.x / 4} * rise;
  pathQueue = {};
  pathQueue.push(goal);
  walkTo(corner);
}

Vec2 InGameForestUnit::goal() const {
  if (state != State::Walking) return position();
  return pathQueue.empty() ? targetPos : pathQueue.back();
}

void InGameForestUnit::walkTo(Vec2 next) {
  targetPos = next;
  // A way of (4, 2) with rise 1 puts the corner on the goal, so the second leg has no length and
  // the cat keeps its direction.
  if (distance(position(), next) > 0.001f) ChangeDir(position(), next);
}

void InGameForestUnit::update(float seconds) {
  if (state == State::Walking) return walk(seconds);
  if (state != State::Working) return;
  // The time is checked before it is added to, so finish comes in a frame after the one that fills
  // it.
  if (workingDeltaTime < WoarkingTime())
    workingDeltaTime += seconds;
  else if (InGameLumberStage::current())
    finish();
}

void InGameForestUnit::walk(float seconds) {
  if (!tree) return ChangeState(State::Idle);
  Vec2 way = targetPos - position();
  float left = way.length(), step = moveSpeed * seconds;
  // The last step lands exactly on the target; this also keeps a leg of length 0 from dividing by
  // zero.
  object.place.setWorldPosition(step < left ? position() + way * (step / left) : targetPos);
  if (step < left) return;
  if (pathQueue.empty()) return arrive();
  walkTo(pathQueue.front());
  pathQueue.pop();
}

void InGameForestUnit::arrive() {
  workingDeltaTime = 0;
  dirState = bLeft ? Direction::RightBottom : Direction::LeftBottom;
  ChangeState(State::Working);
  arrived();
}

// --- after the work ---

void InGameForestUnit::takeNextTree() {
  workingDeltaTime = 0;
  tree = nullptr;
  SearchToTree();
}
