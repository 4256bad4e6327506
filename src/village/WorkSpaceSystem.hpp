// The workshop. It is first built itself, in two constructions that take wood and time; then it builds houses for
// customers, some steps at a time, from wood, nails and paint. A build goes on while the game is closed.
//
// The player's state is in WorkSpaceData; this is the only place where a build starts, goes on and ends.
#pragma once
#include "economy/Price.hpp"
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/Config.hpp"
#include "framework/GameTime.hpp"
#include "framework/tables/OrderTables.hpp"

#include <optional>
#include <vector>

class WorkSpaceSystem : public engine::Tracked {
public:
  enum BuildState : int { Idle, Run, Done };  // Done: it waits to be collected

  void Init();           // with every new stage
  void ForgetRewards();  // before that: houses pay by the income of the sawmill that pays for them
  void UpdateOneSecond();

  engine::Property<int> BuildRemindTime;  // seconds left of what is being built
  int buildTime() const;                  // and all of them
  void ApplyTimeTravel(int minutes);      // takes them off at once
  int secondsOfAdSkip() const;            // that an ad takes off
  void NextSkipBuildTime();               // it was watched
  engine::Property<int> SkipRemindTime;   // seconds until the next one may be; 0: now
  void Completed();                       // collects it; the rewards of a house are the caller's to give

  // --- its own two constructions ---
  engine::Property<bool> LockConstruction = true;  // the next one must wait for a machine or for the next stage
  const char* whatItWaitsFor() const;              // says that; a text's key
  bool isBuilt() const;
  int constructionCost() const;         // units of wood for the next one
  bool IsRunWorkSpaceBuilding() const;  // which it still needs
  void BuildWorkSpace();                // takes the wood; nothing when there is too little

  // --- houses: HouseBuilds.cpp ---
  void SelectOrder(int pos);  // accepts one of the offers
  // The steps that are being built, or else those that come next: as many as the stock pays for, at least one. Their
  // needs are added up; `step` is the last of them.
  std::optional<Quenfel::WorkshopStepData> GetTargetStepData() const;
  bool hasMaterials(const Quenfel::WorkshopStepData& steps) const;
  void StartHouseBuild();                                          // takes the materials; nothing when some are missing
  void CancelHouse();                                              // the materials in it are lost
  engine::Property<int> CurBuildStepProp, CurStepBuildRemindTime;  // the step under way and its seconds left
  int gemsToSkip() const;
  void ApplyTimeSkip();                                     // ends that step; the caller charges the gems
  std::vector<Config::RewardItemData> drawRewards() const;  // of the finished house
  engine::Hook<int> OnHouseCompleted;                       // which house: before its order is gone
  void StartVillageTutorial();                              // as soon as there are houses to spare

  // A house that customers may then ask for. Nothing once it is unlocked, nor until the one before it has been built
  // often enough.
  static Offer OfferBlueprint(const Quenfel::WorkshopOrderData& house);

  // --- offers ---
  void RefreshOrderList();                  // three new ones, unless one is accepted
  void SetRefreshCoolTime();                // that cost no ad: the next ones must wait
  engine::Property<int> RefreshRemindTime;  // seconds; 0: no longer
  // Seconds left to accept the express offer, and to build it once it is accepted.
  engine::Property<int> TimeLimitAcceptTime, TimeLimitBuildTime;
  bool isLate() const;       // it was accepted, its time is over, and not even its last steps are being built
  void EndTimeLimitOrder();  // then its customer goes

  // Seconds since the order was accepted, all of them and those of play. Kept beside the save.
  int GetOrderRealStartTime() const;
  int buildPlayTime = 0;
  void SavePlayerPrefs() const;
  void LoadPlayerPrefs();

private:
  void checkLock();
  void followBadges();
  void refresh();
  void shorten(double seconds);
  void countWaits();
  void endBuild();
  bool isWhole(int steps) const;  // the accepted house, once so many of them are built
  void showStep(double secondsLeft);
  void watchExpress();
  void completeConstruction();
  void completeHouse();
  void sendProgress(const char* event) const;
  void sendDone() const;

  int workshop_construction_time_01 = 0, workshop_construction_time_02 = 0, workshop_order_dia = 0;
  float workshop_order_dia_second = 1;
  GameTime acceptedAt_;
  engine::Subscriptions disposables;
};
