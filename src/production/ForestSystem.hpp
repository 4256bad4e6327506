// Which forests the player owns, what grows there, and what is sold for them.
#pragma once
#include "economy/Price.hpp"
#include "game/StageData.hpp"

class ForestSystem {
public:
  void Create() { AddForest(1); }

  void AddForest(int forestidx);                              // for free
  PurchaseForestData* FindPurchaseForestData(int forestidx);  // null: not bought
  int FindForestSelectTreeIdx(int forestidx);                 // the kind that it plants
  void ChangeForestTree(int forestidx, int treeidx);          // from the next seedling on
  TreeData* FindForestIngameTree(int order);                  // Spare
  int FindForestStateCount(int forestidx, int state);  // trees of the loaded stage in this InGameTree::GrowthState

  // --- what the player buys ---
  Offer OfferForest(int forestidx);
  static Offer OfferCat(StageUnitData::UnitTypes kind);  // one more lumberjack or planter
  static Offer OfferCatLevel(StageUnitData::UnitTypes kind);
};
