// A forklift of the yard. It carries wood from one group of storages to another: it drives to a source, loads piece by
// piece, drives to a destination, unloads, and parks where it stood at first when there is nothing to do. While it is
// free it looks for work twice a second, so it never misses any.
//
// Each kind is a class of its own that says which storages suit it.
#pragma once
#include "engine/motion/Animator.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/Property.hpp"
#include "production/InGameAstar.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/VehicleData.hpp"
#include "production/WoodPile.hpp"
#include "stage/StageObjectGroupActive.hpp"

#include <vector>

class ForkLiftData;
class InGameLumberStage;

class InGameForkliftBase : public engine::Component, public StepGroupMember {
public:
  enum class State { None, Idle, Run, Working };
  enum class StorageState { Idle, Push, Pop };  // what the trip is for: parking, loading, unloading
  enum class Direction { LeftTop, LeftBottom, RightTop, RightBottom, None };
  using Storages = std::vector<engine::Ref<InGameTreeStorage>>;

  // --- set by the stage's file ---
  int PeelerIdx = 0;                              // its kind, 1001 to 1004
  int PeelerOrder = 0;                            // 1: the second one of its kind, which must be bought
  Storages PushStorage, PopStorage;               // sources and destinations
  engine::Ref<engine::Object> Front, Back;        // its body seen from the front and from behind; both look to the left
  std::vector<engine::Ref<engine::Object>> root;  // where the load lies on each of them
  float moveSpeed = 1;
  Direction InitDirState = Direction::LeftBottom;  // when parked

  bool IsOwned() const;
  virtual void Init(InGameLumberStage& lumberstage);  // begins to work; the stage calls it
  void OnClickForklift();                             // a tap on it
  static inline engine::Hook<int> Clicked;            // with its row of the vehicle page, Config::VehicleUpgradeType
  void ClearStorage();                                // lets go of its wood
  void GroupSwitched() override { StopTime = 2; }     // stands still for a moment

  State GetState() const { return state; }
  StorageState GetStorageState() const { return storageState; }
  Direction GetDirection() const { return dirState; }
  int CurGetTreeCount() const { return vehicleData ? vehicleData->GetTreeCount() : 0; }

  void fields(engine::Fields& f) override;
  void enabled() override;
  void update(float seconds) override;

protected:
  // Choose the source or the destination of the next trip. False: none suits.
  virtual bool ChangePushStorage();
  virtual bool ChangePopStorage();
  virtual bool isWorthATrip(const InGameTreeStorage& source) const { return !source.IsEmptyTree(); }
  virtual bool topsUp() const { return false; }  // fetches more wood while some is aboard
  virtual float WorkingTimeTick() const;         // seconds for a piece

  // Move one piece. False: there is none, or no room for it.
  bool loadPiece();
  virtual bool unloadPiece();

  const TreeInfoData* topPiece() const { return vehicleData ? vehicleData->GetLastTreeInfo() : nullptr; }
  bool isFree(const InGameTreeStorage& storage) const;  // of other forklifts
  void driveTo(InGameTreeStorage& storage, StorageState purpose);
  void GoToIdle();

  engine::Ref<InGameLumberStage> InGameStage;
  engine::Ref<InGameTreeStorage> prevPushStorage, prevPopStorage;  // chosen ones
  engine::Ref<::VehicleData> vehicleData;                          // its load
  engine::Subscriptions disposable;
  float adsSpeedBuffValue = 1, adsSpeedSaleBuffValue = 1, workingTimeTick = 0.3f;

private:
  void followUpgrades();
  void followAds();
  void buildLoad();
  void drawLoad();

  void FindWork();
  bool GoToPush();
  bool GoToPop();
  void Work();
  void WorkTween(bool iswork);
  void claim(InGameTreeStorage* storage);

  bool Run(engine::Vec2 targetpos);
  void Move(float seconds);
  void Arrive();
  void ChangeDir(engine::Vec2 from, engine::Vec2 to);
  void ChangeDir(Direction direction);

  State state = State::None;  // until its load can be shown
  StorageState storageState = StorageState::Idle;
  Direction dirState = Direction::None;
  WoodPile storageFrontTreeList, storageBackTreeList;
  engine::Ref<InGameTreeStorage> claimed_;
  engine::Vec2 idelWorldPos;
  InGameAstar::Way MoveNodeList;
  size_t nextNode_ = 0;
  float SpeedBuff = 1, workingDeltaTime = 0, freeTime_ = 0, StopTime = 0;
  engine::Ref<engine::Sequence> shake_;
};
std::vector<std::string_view> names(InGameForkliftBase::Direction);
