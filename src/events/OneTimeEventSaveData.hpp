// The player's progress in one dated event.
#pragma once
#include "engine/Property.hpp"
#include "engine/Ref.hpp"

#include <vector>

class OneTimeEventSaveData : public engine::Tracked {
public:
  int Idx = 0;
  engine::Property<int> Level;
  engine::Property<int> Point;      // fed into this level
  engine::Property<int> SavePoint;  // collected and not yet fed in
  std::vector<bool> GetStepReward;  // taken or not, by level; those at the end may be missing
  bool isFirstOpen = false;
  int enterCount = 0;

  void CreateNew(int idx);
  bool isClaimed(int level) const { return size_t(level) < GetStepReward.size() && GetStepReward[size_t(level)]; }
  void claim(int level);
};
