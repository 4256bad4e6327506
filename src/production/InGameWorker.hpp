// A lumberjack: fells grown trees. Each becomes a log on its forest's pile and earns money.
#pragma once
#include "production/InGameForestUnit.hpp"

class InGameWorker : public InGameForestUnit {
public:
  float CutTime = 1;  // working periods that the chosen tree takes

  void Set(int index) override;
  void CalcObjectValue(int level) override;
  float WoarkingTime() const override { return InGameForestUnit::WoarkingTime() * CutTime; }
  void HitTree();   // by the chopping animation, with each blow
  void WorkDone();  // the tree falls in the next frame

  void fields(engine::Fields& f) override;

protected:
  StageUnitData::UnitData& group() const override;
  Records& records() const override;
  const char* skin() const override { return "Lumberjack"; }
  engine::Vec2 firstPlace(int index) const override;
  InGameTree* chooseTree(InGameLumberStage& stage, int forest) const override;
  bool canWorkAt(const InGameTree& target) const override;
  void reserve(InGameTree& target) override;
  float sideOffset() const override { return 1; }
  bool risesFirst(engine::Vec2 way, bool abroad) const override;
  void finish() override;
};
