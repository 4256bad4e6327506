// The piggy bank saves gems while the player plays: a third of those that are spent, some for the machines' steps,
// missions, orders and houses. Breaking it pays them out. A full one takes no more, until it is broken or made bigger.
// PiggyBankData is the player's: one for all sawmills.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"

class FacilityData;

class PiggyBankSystem : public engine::Tracked {
public:
  void Init();
  void UpdateOneSecond();

  int GetToTargetGem(int level) const;  // how many fit in
  int cap() const;                      // now
  bool IsFullPiggyBank() const;
  int GetPiggyBankGemMin() const;  // it can be broken from here on
  bool isLargest() const;

  void GetToSaveGemByOrder();              // an order was collected
  void GetToSaveGemByMission();            // a mission's reward was taken
  void GetToSaveGemByWorkSpace();          // the workshop finished a house, or a part of itself
  void SetToSaveGem(int gem);              // they are in
  void arriveAll() { arrive(onTheWay_); }  // before the scene goes or the player is saved

  void LevelUp();
  int GetRewardToPiggyBankBreak();  // gives what it holds and says how much that was

  // What pages do: gems fly to its button, the full one shakes its head, and it asks to be broken. With nobody to show
  // the flight they are in at once.
  static inline engine::Hook<int> OnGems;
  static inline engine::Hook<> OnNoRoom, OnFull;

private:
  void follow(int idx, FacilityData& facility);
  void spent(int gemsLeft);
  void earn(int gems);
  void fly(int gems);
  void arrive(int gems);

  int gemsBefore_ = 0;  // of the player, when it last looked
  int onTheWay_ = 0;
  int reset_ = 0;  // its place among those who hear of a change of the scene
  engine::Subscriptions disposables;
};
