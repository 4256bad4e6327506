// What a forklift carries. Unlike in a storage each row has a capacity of its own.
#pragma once
#include "production/WoodRows.hpp"

#include <optional>

class VehicleData : public WoodRows {
public:
  int Idx = 0;    // its kind
  int Order = 0;  // which one of its kind, from 0
  int Level = 1;
  int MaxColCapacity = 0;                  // places for pictures in a row
  int MaxCapacity = 0;                     // Spare; the most that a load of this kind can ever hold
  std::vector<int> CurMaxColCapacityList;  // units of each row
  int CurMaxCapacity = 0;                  // Spare
  int MaxRow = 2;

  virtual void Create(int idx, int level, int order);  // pieces aboard stay

  int GetNextPushIdx(int& used) const;  // the emptiest row with room, or -1
  bool IsPushable(int treeIdx, int grade) const;
  bool PushTree(int treeIdx, int grade, int line, int& addRowIdx);
  std::optional<TreeInfoData> PopTree(int& deleteIdx);  // the top of the fullest row

protected:
  void setCapacity(int now, int largest);
};

// The load of the packaging forklift. It follows the manager who drives it and is never saved; each Create empties it.
class DeliveryVehicleData : public VehicleData {
public:
  void Create(int idx, int level, int order) override;

protected:
  void empty(int level);
};

// The load of the workshop's forklift.
class DeliveryWorkSpaceVehicleData : public DeliveryVehicleData {
public:
  void Create(int idx, int level, int order) override;
};
