// A planter: turns the stumps that lumberjacks leave into seedlings.
#pragma once
#include "engine/ui/Sprite.hpp"
#include "framework/BigInteger.hpp"
#include "production/InGameForestUnit.hpp"

// A forest unit whose targets are bare stumps. The overrides supply what differs from other units:
// which trees suit, how one is reserved, and what happens on arrival, at the end and when nothing
// is found.
class InGamePlanter : public InGameForestUnit {
public:
  engine::Ref<engine::Sprite> StumpImg;  // the stump that it digs at
  // Set by CalcObjectValue and paid out by finish.
  BigInteger ObjectValue;                // money for each seedling

  // Holds until CalcObjectValue finds a row for the level.
  InGamePlanter() { baseWorkingTime = 8; }
  void CalcObjectValue(int level) override;

  void fields(engine::Fields& f) override;

protected:
  StageUnitData::UnitData& group() const override;
  Records& records() const override;
  const char* skin() const override { return "Planter"; }
  engine::Vec2 firstPlace(int index) const override;
  InGameTree* chooseTree(InGameLumberStage& stage, int forest) const override;
  bool canWorkAt(const InGameTree& target) const override;
  void reserve(InGameTree& target) override;
  float sideOffset() const override { return 0.6f; }
  bool risesFirst(engine::Vec2 way, bool abroad) const override;
  void foundNothing() override;
  void arrived() override;
  void finish() override;

private:
  // True while a listener for new stumps is pending.
  bool waitsForStump_ = false;
};
