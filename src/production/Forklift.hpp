// What all forklifts have in common: they drive over the stage's grid, turn, load and unload piece by piece, and show
// what lies on their fork. Where they go, and what for, is up to the classes that derive from this one.
#pragma once
#include "engine/motion/Sequence.hpp"
#include "engine/Property.hpp"
#include "production/InGameAstar.hpp"
#include "production/VehicleData.hpp"
#include "production/WoodPile.hpp"
#include "stage/StageObjectGroupActive.hpp"

#include <optional>
#include <string_view>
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

  // Drives to a stop and works there, facing the given object. False: there is no way.
  bool driveTo(engine::Object& stop, engine::Object& facing, StorageState purpose);
  void park();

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
  bool Run(engine::Vec2 targetpos);
  std::vector<engine::Vec2> laneAlong(const InGameAstar::Way& way) const;
  void Move(float seconds);
  void Arrive();
  void ChangeDir(engine::Vec2 from, engine::Vec2 to);
  void ChangeDir(Direction direction);

  State state = State::None;  // until its load can be shown
  StorageState storageState = StorageState::Idle;
  Direction dirState = Direction::None;
  WoodPile storageFrontTreeList, storageBackTreeList;
  engine::Ref<engine::Object> facing_;  // where it works
  engine::Vec2 idelWorldPos;
  InGameAstar::Way MoveNodeList;    // its way over the grid
  std::vector<engine::Vec2> lane_;  // for each of these cells, where it really drives
  size_t nextNode_ = 0;
  float adsSpeedBuffValue = 1, adsSpeedSaleBuffValue = 1;
  float workingDeltaTime = 0, freeTime_ = 0, StopTime = 0;
  engine::Ref<engine::Sequence> shake_;
};
std::vector<std::string_view> names(Forklift::Direction);
