// What all forklifts have in common: they drive over the stage's grid, turn, load and unload piece by piece, and show
// what lies on their fork. Where they go, and what for, is up to the classes that derive from this one.
//
// They never stand in each other's way: a forklift sets out only when it will meet nobody, and until then it waits
// where it stands, which is beside the lanes. So a forklift that drives arrives without a stop.
#pragma once
#include "engine/motion/Sequence.hpp"
#include "engine/Property.hpp"
#include "production/ForkliftLane.hpp"
#include "production/VehicleData.hpp"
#include "production/WoodPile.hpp"
#include "stage/StageObjectGroupActive.hpp"

#include <optional>
#include <vector>

class InGameLumberStage;
class InGameTreeStorage;

class Forklift : public engine::Component, public StepGroupMember {
public:
  enum class State { None, Idle, Run, Working };
  enum class StorageState { Idle, Push, Pop };  // what the trip is for: parking, loading, unloading
  enum class Direction { LeftTop, LeftBottom, RightTop, RightBottom, None };

  // --- set by the stage's file ---
  engine::Ref<engine::Object> Front, Back;        // its body seen from the front and from behind; both look to the left
  std::vector<engine::Ref<engine::Object>> root;  // where the load lies on each of them
  float moveSpeed = 1;
  Direction InitDirState = Direction::LeftBottom;  // when parked

  static inline engine::Hook<int> Clicked;         // with its row of the vehicle page, Config::VehicleUpgradeType
  void ClearStorage();                             // lets go of its wood
  void GroupSwitched() override { StopTime = 2; }  // stands still for a moment

  State GetState() const { return state; }
  StorageState GetStorageState() const { return storageState; }
  Direction GetDirection() const { return dirState; }
  int CurGetTreeCount() const { return vehicleData ? vehicleData->GetTreeCount() : 0; }

  void fields(engine::Fields& f) override;
  void enabled() override;
  void update(float seconds) override;

protected:
  void begin(InGameLumberStage& hub, VehicleData* load);  // it works as soon as its load can be shown
  void followAds(bool isForSale);                         // those for the sale too

  virtual void FindWork() = 0;                        // asked for twice a second while it is free
  virtual bool movePiece() = 0;                       // of its present trip; false when there is none left to move
  virtual const TreeInfoData* nextPiece() const = 0;  // which will be moved; null: none
  virtual float WorkingTimeTick() const;              // seconds for a piece
  const TreeInfoData* topPiece() const { return vehicleData ? vehicleData->GetLastTreeInfo() : nullptr; }
  bool load(InGameTreeStorage& from, int grade);  // false: there is none, or no room for it
  std::optional<TakenWood> unload();

  // Drives to a stop and works there, facing the given object. False: there is no way, or it is on its way elsewhere
  // and can't turn round now.
  bool driveTo(engine::Object& stop, engine::Object& facing, StorageState purpose);
  void park();
  bool isStopFree(const engine::Object& stop) const;  // nobody else stands or will stand there

  engine::Ref<InGameLumberStage> InGameStage;
  engine::Ref<::VehicleData> vehicleData;  // its load
  engine::Subscriptions disposable;
  float SpeedBuff = 1, workingTimeTick = 0.3f;

private:
  void buildLoad();
  void drawLoad();
  const WoodPile& seenLoad() const { return isBackSeen() ? storageBackTreeList : storageFrontTreeList; }
  bool isBackSeen() const { return dirState == Direction::LeftTop || dirState == Direction::RightTop; }
  void Work();
  void WorkTween();
  void Arrive();
  void ChangeDir(Direction direction);

  // --- driving: ForkliftTraffic.cpp ---
  struct Trip {
    StorageState purpose = StorageState::Idle;
    engine::Vec2 goal;
    Direction arrival = Direction::None;  // how it stands there
    engine::Ref<engine::Object> facing;   // where it works
    const InGameAstar::Way* way = nullptr;
  };
  bool plan(Trip trip);
  bool setOut(const Trip& trip);
  bool isFree(const ForkliftLane& lane, Direction arrival) const;
  void Move(float seconds);
  float MoveSpeed() const { return moveSpeed * SpeedBuff * adsSpeedBuffValue * adsSpeedSaleBuffValue; }
  float drivesFor() const;                   // seconds until it arrives
  ForkliftSpot spotIn(float seconds) const;  // where it will be then
  std::vector<const Forklift*> others() const;

  State state = State::None;  // until its load can be shown
  StorageState storageState = StorageState::Idle;
  Direction dirState = Direction::None;
  WoodPile storageFrontTreeList, storageBackTreeList;
  engine::Vec2 idelWorldPos;
  Trip trip_;  // the present one, or the last
  bool isWaiting_ = false;
  float waited_ = 0;  // until the way is free
  ForkliftLane lane_;
  float driven_ = 0, speed_ = 0;  // on it; the speed stays what it was when the others saw it set out
  float adsSpeedBuffValue = 1, adsSpeedSaleBuffValue = 1;
  float workingDeltaTime = 0, freeTime_ = 0, StopTime = 0;
  engine::Ref<engine::Sequence> shake_;
};
