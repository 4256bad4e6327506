// What a forklift carries: rows of pieces like a storage, but each row has a capacity of its own.
#pragma once
#include "production/StorageData.hpp"

class VehicleData : public engine::Tracked {
public:
  int Idx = 0;    // its kind
  int Order = 0;  // which one of its kind, from 0
  int Level = 1;
  int MaxColCapacity = 0;                  // places for pictures in a row
  int MaxCapacity = 0;                     // the most that a load of this kind can ever hold
  std::vector<int> CurMaxColCapacityList;  // units of each row
  int CurMaxCapacity = 0;
  int MaxRow = 2;
  std::vector<std::vector<TreeInfoData>> TreeList;  // rows, first piece at the bottom

  virtual void Create(int idx, int level, int order);  // pieces aboard stay

  bool IsPushable(int treeIdx, int grade) const;
  int GetNextPushIdx(int& used) const;  // the emptiest row with room, or -1
  bool PushTree(int treeIdx, int grade, int line, int& addRowIdx);
  int GetNextPopIdx(int& used) const;  // the fullest row, or -1
  bool IsPopable() const;
  std::optional<TreeInfoData> PopTree(int& deleteIdx);
  const TreeInfoData* GetLastTreeInfo() const;  // null when empty

  int GetTreeCount() const;
  int GetRowMaxCapacity(int row) const;      // used units, -1 without such a row
  int GetLastJoinIndexByRow(int row) const;  // units below the top piece, -1 without such a row
  void Clear();

protected:
  void splitIntoRows();
  void createDelivery(int level, int largest, const int* current);
};

// The load of the packaging forklift. It follows the manager who drives it and is never saved; each Create empties it.
class DeliveryVehicleData : public VehicleData {
public:
  void Create(int idx, int level, int order) override;
};

// The load of the workshop's forklift.
class DeliveryWorkSpaceVehicleData : public DeliveryVehicleData {
public:
  void Create(int idx, int level, int order) override;
};
