// A truck that brings logs from the forests to the yard. It never drives freely: for each forest it has a way out of
// its parking place, a loop past the loading and the unloading point, and a way home that leaves the loop at one
// segment. Each segment of the loops is one truck's at a time. While the trucks sleep it drives home and waits for a
// tap.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "production/InGamePath.hpp"
#include "production/SleepingVehicle.hpp"

#include <vector>

class InGameForest;
class InGameLumberStage;
class InGameTruckData;
class LoggingRoute;
class TruckLook;

class InGameLoggingTruck : public engine::Component, public SleepingVehicle {
public:
  using TruckState = InGamePath::TruckState;
  enum class MoveState { SleepStart, WorkStart, Working, Wait };

  // From its parking place to the loops, and from the yard back home.
  std::vector<engine::Ref<InGamePath>> WorkStartPaths, SleepPaths;
  engine::Ref<TruckLook> Look;
  engine::Ref<engine::Object> Sleep_Fx;
  float workingTime = 5;  // seconds that a full load takes

  void Init(int order);
  void StartAction();  // takes its first segment a moment later
  void SetOut();       // now
  void OnClickTruck();

  // --- for the hub, which sends the trucks ---
  void SetTargetPath(InGameForest* forest, int poptreecount);  // null: none
  void WorkStart(int selectforest);                            // -1: the hub chooses
  void SleepOn();
  void SleepOff();
  bool IsWorkingCheck() const;  // awake, and there is work
  Spell spell() const override;
  void SetMoveState(MoveState mode) { movestate = mode; }
  InGameForest* GetTargetForest() const { return TargetForest.get(); }
  InGamePath* GetActivePath() const { return ActivePath.get(); }
  TruckState GetState() const { return state; }
  MoveState GetMoveState() const { return movestate; }
  int GetCarryCnt() const { return carryCnt; }
  int GetMaxCarryCnt() const { return carryMaxCnt; }
  int GetLoadCarryCnt() const { return carryMaxCnt - carryCnt; }  // free places

  void fields(engine::Fields& f) override;
  void disabled() override { disposable.clear(); }
  void update(float seconds) override;

private:
  // --- driving ---
  bool arrives(float& time, float seconds);
  bool roadIsFree(engine::Vec2 next) const;
  bool isAhead(const InGameLoggingTruck& other) const;
  bool mustLetIn(const InGameLoggingTruck& other, engine::Vec2 next) const;
  bool isSettingOut() const;
  bool isOnTheRoad() const;
  bool exitIsFree() const;
  void placeAt(float fraction);
  void ChangeState(TruckState to, InGamePath* path);
  void park();

  // --- deciding: one answer for each way of moving ---
  void NextState();
  InGamePath* nextGoingHome();
  InGamePath* nextSettingOut();
  InGamePath* nextOnTheLoop();
  InGamePath* goHome();
  bool leavesTheLoop();

  // --- wood ---
  void load(float seconds);
  void unload(float seconds);
  void takeLog();
  void fellWaitingTree();
  void dropPromise();
  bool isPieceDue(float seconds);
  void followDriver();
  void CalcCarryMaxCount(int level);
  void showLoad();

  // --- sleeping ---
  void switched(bool on);
  void explainSleep();

  engine::Ref<LoggingRoute> route_;  // to its forest
  engine::Ref<InGamePath> ActivePath;
  engine::Ref<InGameForest> TargetForest;
  engine::Ref<InGameTruckData> TruckData;
  engine::Subscriptions disposable;
  MoveState movestate = MoveState::Wait;
  TruckState state = TruckState::TopRun;
  engine::Vec2 direction_;
  int PathMoveIdx = 0;  // which segment of the present chain comes next
  int Order = 0;
  int carryCnt = 0, carryMaxCnt = 0;
  int promised_ = 0;  // logs of the target forest that no other truck will come for
  float deltaTime = 0, loaddeltime = 0;
  float workingTimeTick = 0.3f, adsSpeedBuffValue = 1;
  bool wantsSleep_ = false, wantsWork_ = false;  // as soon as it is at home
  int sleepCnt = 0;                              // how often it was woken on this stage
};
