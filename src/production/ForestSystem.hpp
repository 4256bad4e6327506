// Which forests the player owns and what grows there.
#pragma once

class PurchaseForestData;
class TreeData;

class ForestSystem {
public:
  void Create() { AddForest(1); }

  void AddForest(int forestidx);                              // whoever calls it charges the price
  PurchaseForestData* FindPurchaseForestData(int forestidx);  // null: not bought
  int FindForestSelectTreeIdx(int forestidx);                 // the kind that it plants
  void ChangeForestTree(int forestidx, int treeidx);          // from the next seedling on
  TreeData* FindForestIngameTree(int order);
  int FindForestStateCount(int forestidx, int state);  // trees of the loaded stage in this InGameTree::GrowthState
};
