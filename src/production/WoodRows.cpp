/*
 * Answers questions about rows of wood by adding up the pieces each time, so no stored total can
 * go stale. The last piece of a row is its top.
 */
#include "production/WoodRows.hpp"

#include "framework/ConfigTypes.hpp"

int TreeInfoData::units(int grade) {
  // Any grade outside this range counts as cut wood.
  bool isLog = grade >= ConfigTypes::TreeGrade::Unboxing && grade <= ConfigTypes::TreeGrade::Sawmill;
  return isLog ? ConfigTypes::TreeCapacity : ConfigTypes::TreeCutCapacity;
}

int WoodRows::GetNextPopIdx(int& maxUsed) const {
  int fullest = -1;
  // Below the 0 of an empty row, so row 0 is returned when all are empty, and -1 only without
  // rows. Of equal rows the first wins.
  maxUsed = -1;
  for (int row = 0; row < int(TreeList.size()); ++row)
    if (int used = GetRowMaxCapacity(row); used > maxUsed) {
      fullest = row;
      maxUsed = used;
    }
  return fullest;
}

bool WoodRows::IsPopable() const { return GetTreeCount() > 0; }

const TreeInfoData* WoodRows::GetLastTreeInfo() const {
  int used;
  int row = GetNextPopIdx(used);
  return row < 0 || TreeList[row].empty() ? nullptr : &TreeList[row].back();
}

int WoodRows::GetTreeCount() const {
  size_t count = 0;
  for (auto& row : TreeList) count += row.size();
  return int(count);
}

int WoodRows::GetRowMaxCapacity(int row) const {
  if (!hasRow(row)) return -1;
  int used = 0;
  for (auto& piece : TreeList[row]) used += TreeInfoData::units(piece.treeGrade);
  return used;
}

int WoodRows::GetLastJoinIndexByRow(int row) const {
  if (!hasRow(row)) return -1;
  auto& pieces = TreeList[row];
  // With 6 units used and a top piece of 2, the result is 4, where that piece begins.
  return pieces.empty() ? 0 : GetRowMaxCapacity(row) - TreeInfoData::units(pieces.back().treeGrade);
}

void WoodRows::Clear() {
  // The rows themselves stay, so their indices remain valid.
  for (auto& row : TreeList) row.clear();
}
