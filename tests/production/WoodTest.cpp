/*
 * Checks how pieces of wood are laid into rows and taken out again, on bare StorageData and
 * VehicleData without a scene. push() tells the row a piece went to, or -1 if none had room.
 */
#include "framework/Tables.hpp"
#include "production/StorageData.hpp"
#include "production/VehicleData.hpp"

#include <gtest/gtest.h>

namespace {

void size(StorageData& storage, int rows, int units) {
  storage.MaxRow = rows;
  storage.CurMaxColCapacity = units;
  storage.TreeList.resize(size_t(rows));
}

int push(auto& wood, int grade) {
  int row;
  wood.PushTree(1, grade, 1, row);
  return row;
}

}  // namespace

TEST(StorageDataTest, PiecesGoToTheEmptiestRowAndLeaveTheHighest) {
  StorageData storage;
  size(storage, 2, 8);
  EXPECT_EQ(push(storage, 1), 0);
  EXPECT_EQ(push(storage, 1), 1);
  // Both rows hold 4 units, and a tie goes to the lower row; a piece of grade 5 adds 1.
  EXPECT_EQ(push(storage, 5), 0);
  EXPECT_EQ(push(storage, 1), 1);
  EXPECT_EQ(push(storage, 1), -1);  // 5 + 4 units are too much for row 0
  EXPECT_EQ(storage.GetLastJoinIndexByRow(0), 4);
  // Two rows of 8 hold 5 + 8 units, so 3 are left.
  EXPECT_EQ(storage.GetRemindCapacity(), 3);

  int row;
  EXPECT_TRUE(storage.PopTree(row, 1));
  EXPECT_EQ(row, 1);
  // Row 0 with 5 units is now higher than row 1 with 4.
  EXPECT_TRUE(storage.PopTree(row, 1));
  EXPECT_EQ(row, 0);  // from below the cut piece
  EXPECT_FALSE(storage.PopTree(row, 4));
  EXPECT_EQ(row, -1);
  EXPECT_EQ(storage.GetTreeCount(), 2);
}

TEST(VehicleDataTest, RowsGrowByWholeLogsAndKeepTheirLoad) {
  if (!Tables::IsCreate()) Tables::Create();
  VehicleData load;
  load.Create(1001, 1, 0);
  int sum = 0;
  for (int units : load.CurMaxColCapacityList) sum += units;
  // A log is 4 units, and a remainder too small for one goes to no row.
  EXPECT_EQ(sum, load.CurMaxCapacity / 4 * 4);
  EXPECT_EQ(push(load, 1), 0);
  load.Create(1001, 1000, 0);
  EXPECT_EQ(load.CurMaxCapacity, load.MaxCapacity);
  EXPECT_EQ(load.GetTreeCount(), 1);

  load.Create(-1, 1, 0);  // a kind that has left the tables
  EXPECT_EQ(push(load, 1), -1);
}
