// The vehicles: which are awake, and how much they carry.
#pragma once
#include "engine/Ref.hpp"
#include "framework/BigInteger.hpp"

#include <deque>
#include <map>

class InGameTree;

class VehicleSystem {
public:
  BigInteger InGameWorkerValue;  // money for a felled tree

  void Create() { CompleteTreeDic.clear(); }
  void Update(float /*seconds*/) {}

  // Felled trees that wait for room on their forest's pile, the oldest first.
  void WaitCompleteTreeAdd(InGameTree& tree, int forestidx);
  InGameTree* WaitCompleteTreeRemove(int forestidx);  // null when none waits

  int WorkStageClearBuffValue();  // percent of income for all stages that were reached

private:
  std::map<int, std::deque<engine::Ref<InGameTree>>> CompleteTreeDic;
};
