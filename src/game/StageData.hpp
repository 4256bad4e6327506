// Everything that one sawmill stage remembers: trucks, forklifts, trees, storages, facilities, cats and orders. The
// actors on the stage read these records when it is built and write their changes back.
#pragma once
#include "engine/Collections.hpp"
#include "engine/RecordList.hpp"
#include "orders/OrderData.hpp"
#include "production/StorageData.hpp"
#include "production/VehicleData.hpp"

#include <string>

// One place for a tree.
class TreeData : public engine::Tracked {
public:
  int State = 4;  // InGameTree::GrowthState: full-grown
  int Order = 0;  // its number among all trees of the stage
  int ForestIdx = 1;
  int TreeIdx = 1;   // its kind
  int growTime = 0;  // seconds spent in this state
};

class PurchaseForestData : public engine::Tracked {
public:
  const int ForestIndex;
  engine::Property<int> SelectTreeProperty;  // the kind of tree that grows there

  PurchaseForestData(int forestIndex, int treeIndex) : ForestIndex(forestIndex), SelectTreeProperty(treeIndex) {}

  int SelectTreeIndex() const { return SelectTreeProperty; }
};

// Vehicles that are upgraded together.
class ForkLiftData : public engine::Tracked {
public:
  int Index = 0;
  engine::Property<int> Level = 1;
  int ForkliftCount = 0;

  ForkLiftData() = default;
  ForkLiftData(int index, int level, int count) : Index(index), Level(level), ForkliftCount(count) {}
  void LevelUp() { Level = Level + 1; }
};

class FacilityData : public engine::Tracked {
public:
  const int Index;              // Config::FacilityType
  engine::Property<int> Level;  // of its income
  engine::Property<int> SpeedLevel;
  bool IsWait = false;  // Spare; not saved

  FacilityData(int index, int level, int speedLevel) : Index(index), Level(level), SpeedLevel(speedLevel) {}
  void AddLevel() { Level = Level + 1; }
  void AddSpeedLevel() { SpeedLevel = SpeedLevel + 1; }
};

// The lumberjacks and planters of a stage.
struct StageUnitData {
  struct InGameUnitData {  // one cat: where it is
    float Xpos = 0, Ypos = 0;
    int CurForestIdx = 1;
    int Order = 0;

    void ChangeForestIdx(float x, float y, int forest);
  };

  enum UnitTypes { PlanterType = 0, WorkerType = 1 };

  struct UnitData {  // one kind of cat
    engine::Property<int> level = 1;
    engine::Property<int> count = 0;
    const int UnitType;

    UnitData(int unitType, std::vector<InGameUnitData>& cats) : UnitType(unitType), cats_(cats) {}
    void AddUnit();  // with a record for where it is
    void AddLevel() { level = level + 1; }
    void ClearData();

  private:
    std::vector<InGameUnitData>& cats_;
  };

  std::vector<InGameUnitData> WorkerInGameUnitList, PlanterInGameUnitList;
  UnitData Worker{WorkerType, WorkerInGameUnitList};
  UnitData Planter{PlanterType, PlanterInGameUnitList};
};

// The cards of one kind of tree.
class TreeSkinData : public engine::Tracked {
public:
  const int TreeIndex;
  engine::Property<int> Level;
  engine::Property<int> CardCount;

  TreeSkinData(int treeIndex, int level, int cardCount) : TreeIndex(treeIndex), Level(level), CardCount(cardCount) {}
};

// The logs on one logging truck.
class InGameTruckData : public engine::Tracked {
public:
  const int Index;  // from 1
  std::vector<TreeInfoData> TreeList;

  explicit InGameTruckData(int index) : Index(index) {}
};

class StageData {
public:
  int TruckCount = 0;
  int AdLogs = 0;  // that an ad has paid for, and that do not lie in the yard yet
  engine::RecordList<ForkLiftData> VehicleUpgradeList;
  engine::ObservableMap<std::string, ::VehicleData> VehicleData;  // by VehicleJoinKey
  engine::ObservableMap<int, TreeData> ForestTreeData;            // by the tree's Order
  engine::RecordList<PurchaseForestData> PurchaseForestList;
  engine::ObservableMap<int, ::StorageData> StorageData;     // by Config::TreeStorageType
  engine::ObservableMap<int, FacilityData> FacilityDataDic;  // by Config::FacilityType, in the order of opening
  ::StageUnitData StageUnitData;
  ::OrderData OrderData;
  int StageIdx = 1;  // in the event sawmill: the theme

  explicit StageData(engine::RecordList<InGameTruckData>& trucks) : trucks_(trucks) {}

  static std::string VehicleJoinKey(int idx, int order);  // "3_1"

  void AddTruck();  // with a record for its logs
  void ClearOrder() { OrderData = {}; }
  void Init(int idx) { StageIdx = idx; }
  void SetStageIdx(int idx) { StageIdx = idx; }

  int StagePlayTime() const;  // seconds; -1 until the first one
  void setStagePlayTime(int seconds);

private:
  engine::RecordList<InGameTruckData>& trucks_;  // of the same sawmill
};

StageData& currentStage();                // of the sawmill that is being played
StageData& mainStage();                   // of the main sawmill, wherever the player is
std::vector<TreeInfoData>& packedWood();  // of currentStage(): finished pieces that wait for a delivery truck
