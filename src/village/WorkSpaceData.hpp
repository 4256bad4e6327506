// The workshop: its stocks, its building and the houses that customers have ordered. WorkSpaceSystem runs the builds.
#pragma once
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"
#include "framework/GameTime.hpp"

#include <vector>

namespace Quenfel {
struct WorkshopOrderData;
}

// One house that a customer wants.
struct BuildOrderInfo {
  int orderIdx = 0;    // row of WorkshopOrder
  int arrayIndex = 0;  // Spare; the slot that it was drawn for
  int npcIdx = 0;
  int scriptIdx = 0;
  BigInteger rewardGold;
  bool isLimit = false;  // must be accepted and built in time
  GameTime limitAcceptEndTime, limitBuildEndTime;
  int speedManagerLevel = -1;  // of card 23 when the order was accepted
};

class WorkSpaceData {
public:
  static constexpr int firstHouse = 1;

  engine::Property<int> ConstructionCntProerty;  // 2: the workshop stands
  engine::Property<int> TreeCntProperty;         // wood, in units
  int WoodOnTheWay = 0;                          // more of it, aboard the forklift; saved as if it were here
  engine::Property<int> NailProperty;
  engine::Property<int> PaintProperty;
  GameTime StartBuildTime, SkipTime, OrderRefreshTime;
  engine::Property<int> SelectOrderIdx = -1;  // place of the accepted order in OrderList
  engine::Property<int> CurBuildState;        // WorkSpaceSystem::BuildState
  std::vector<BuildOrderInfo> OrderList;      // three; the accepted one stays there
  engine::Property<int> OfferRound;           // changes with every new list; not saved
  std::vector<int> OrderCompleteList;         // houses built, again and again
  std::vector<int> UnLockOrderList;           // blueprints
  int OrderBuildStep = 0;                     // steps of the accepted house that are built
  int TargetBuildStep = 0;                    // and will be after the build that runs

  bool IsOpenWorkSpace() const;  // it stands, and the main sawmill is played

  // --- blueprints ---
  int HousesBuilt(int house) const;
  bool HasHousesToSpare() const;  // of the first kind, which opens the way to the village
  bool IsUnlocked(const Quenfel::WorkshopOrderData& house) const;

  // --- offers: WorkSpaceOffers.cpp ---
  BuildOrderInfo* CurOrder();                 // the accepted one; null: none
  void CancelOrder();                         // and makes new offers
  void ResetOrderList(bool noTimeLimit);      // three new ones; one of them may be express
  void FixOrderList();                        // the same, unless those that are there will do
  void FixRewardGold(BuildOrderInfo& order);  // draws its pay, anew once every new house would pay more

  // Fills an empty list of blueprints with those that need no key and those that were built.
  void FixUnlockList();
};

WorkSpaceData& workshopRecord();  // the player's
