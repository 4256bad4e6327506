// What lumberjacks and planters have in common: a cat chooses a tree, walks to one side of it along two slanting paths,
// works there for a while and chooses the next one. Without a tree it rests until somebody wakes it.
#pragma once
#include "engine/Property.hpp"
#include "game/StageData.hpp"
#include "production/InGameUnit.hpp"

#include <queue>
#include <vector>

class InGameLumberStage;
class InGameTree;

class InGameForestUnit : public InGameUnit {
public:
  engine::Vec2 targetPos;              // where it walks now
  std::queue<engine::Vec2> pathQueue;  // and then
  engine::Ref<InGameTree> tree;        // the one that it has chosen
  bool bLeft = false;                  // it works on the tree's left side
  float workingDeltaTime = 0;          // seconds worked on this tree
  float baseWorkingTime = 3;
  float buffWorkingValue = 1;  // 2 while an ad makes it faster
  int boostvalue = 1;          // factor of its income

  void Set(int index) override;  // its place in the saved list, where it stood before; work begins a second later
  void SearchToTree();           // walks to the next tree, or rests
  void GoToByTarget(InGameTree& target);
  virtual void CalcObjectValue(int level) = 0;
  virtual float WoarkingTime() const { return baseWorkingTime / buffWorkingValue; }
  bool isResting() const { return state == State::None || state == State::Idle; }
  engine::Vec2 goal() const;  // where it stands, or will after its walk
  void wake() {
    if (isResting()) SearchToTree();
  }

  void created() override;
  void update(float seconds) override;

protected:
  using Records = std::vector<StageUnitData::InGameUnitData>;

  virtual StageUnitData::UnitData& group() const = 0;  // level and number of its kind
  virtual Records& records() const = 0;
  virtual const char* skin() const = 0;                  // its pictures, without the number of the fur
  virtual engine::Vec2 firstPlace(int index) const = 0;  // where new cats line up, in rows of five
  virtual InGameTree* chooseTree(InGameLumberStage& stage, int forest) const = 0;
  virtual bool canWorkAt(const InGameTree& target) const = 0;
  virtual void reserve(InGameTree& target) = 0;
  virtual float sideOffset() const = 0;  // how far from the tree it works
  // Which of the two paths it takes first; `abroad`: the tree stands in another forest than the last one.
  virtual bool risesFirst(engine::Vec2 way, bool /*abroad*/) const { return way.x * way.y >= 0; }
  virtual void foundNothing() {}
  virtual void arrived() {}
  virtual void finish() = 0;  // the work at the tree is done

  void takeNextTree();

private:
  StageUnitData::InGameUnitData* record() const;  // null when there is none
  engine::Vec2 chooseSide(engine::Vec2 at);
  void planWalk(engine::Vec2 to, bool abroad);
  void walkTo(engine::Vec2 next);
  void walk(float seconds);
  void arrive();

  engine::Subscriptions disposables_;
  bool isSet_ = false;
};
