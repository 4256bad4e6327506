/*
 * Gives the rows of a load their capacities from the tables and moves pieces on and off. Pieces go
 * to the emptiest row and leave from the fullest, which keeps the rows level. Create() has to come
 * first, since without capacities nothing can be pushed.
 */
#include "production/VehicleData.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"

#include <algorithm>
#include <limits>

void VehicleData::Create(int idx, int level, int order) {
  CurMaxColCapacityList.clear();
  Idx = idx;
  Order = order;
  Level = level;
  auto* stat = Tables::GetTable<VehicleStat>().GetData(idx);
  // For an unknown kind the capacities stay empty: nothing can be pushed, but pieces aboard can
  // still be popped.
  if (stat) setCapacity(VehicleStatExtention::GetCapacity(idx, level), stat->max_capacity);
}

// Rows grow by a log at a time, the smallest one first; what is less than a log is lost.
void VehicleData::setCapacity(int now, int largest) {
  CurMaxCapacity = now;
  MaxCapacity = largest;
  // Derived from the largest capacity, not the present one, so a higher level needs no more
  // places.
  MaxColCapacity = MaxRow > 0 ? largest / MaxRow : 0;
  CurMaxColCapacityList.assign(size_t(MaxRow), 0);
  const int log = TreeInfoData::units(1);
  // Among equal rows min_element takes the first, so room for five logs in two rows becomes three
  // logs in row 0 and two in row 1.
  for (int rest = now; rest >= log; rest -= log) *std::ranges::min_element(CurMaxColCapacityList) += log;
  // Rows are made only where there are none; otherwise pieces aboard would be at stake when the
  // level changes.
  if (TreeList.empty()) TreeList.resize(size_t(MaxRow));
}

int VehicleData::GetNextPushIdx(int& used) const {
  int emptiest = -1;
  // Stays at this maximum when no row has room, so callers must check the index before they
  // calculate with it.
  used = std::numeric_limits<int>::max();
  // A load whose kind has vanished from the tables has rows but no capacities.
  for (int row = 0; row < int(std::min(TreeList.size(), CurMaxColCapacityList.size())); ++row)
    if (int units = GetRowMaxCapacity(row); units < CurMaxColCapacityList[row] && units < used) {
      emptiest = row;
      used = units;
    }
  return emptiest;
}

bool VehicleData::IsPushable(int, int grade) const {
  int used;
  int row = GetNextPushIdx(used);
  // The test for a row comes first because `used` is the largest int without one, and adding to it
  // would overflow.
  return row >= 0 && used + TreeInfoData::units(grade) <= CurMaxColCapacityList[row];
}

bool VehicleData::PushTree(int treeIdx, int grade, int line, int& addRowIdx) {
  addRowIdx = -1;
  if (!IsPushable(treeIdx, grade)) return false;
  int used;
  addRowIdx = GetNextPushIdx(used);
  TreeList[addRowIdx].push_back({treeIdx, grade, line});
  return true;
}

std::optional<TreeInfoData> VehicleData::PopTree(int& deleteIdx) {
  deleteIdx = -1;
  // GetNextPopIdx() returns row 0 when all rows are empty, and back() must not be called on an
  // empty row.
  if (!IsPopable()) return std::nullopt;
  int used;
  deleteIdx = GetNextPopIdx(used);
  TreeInfoData piece = std::move(TreeList[deleteIdx].back());
  TreeList[deleteIdx].pop_back();
  return piece;
}

void DeliveryVehicleData::empty(int level) {
  CurMaxColCapacityList.clear();
  // setCapacity() makes new rows only when there are none, so the old ones have to go completely.
  TreeList.clear();
  MaxRow = 2;
  Level = level;
}

void DeliveryVehicleData::Create(int, int level, int) {
  empty(level);
  auto& stats = Tables::GetTable<DriveManagerStat>();
  if (auto* stat = stats.GetData({GameRoot::isEvent(), level}))
    setCapacity(stat->index13_capacity, stats.DataList().back().index13_capacity);
}

void DeliveryWorkSpaceVehicleData::Create(int, int level, int) {
  empty(level);
  auto& stats = Tables::GetTable<WorkShopManagerStat>();
  // The last row of the table supplies the largest capacity, from which the places in a row are
  // derived.
  if (auto* stat = stats.GetData(level)) setCapacity(stat->index15_capacity, stats.DataList().back().index15_capacity);
}
