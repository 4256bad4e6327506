/*
 * Keeps wood as rows of stacked pieces and decides where a piece goes in and which one comes out.
 * Create or SaveRoomCreate takes the rows and their capacity from the tables, and one of them must
 * come before the first push, since nothing fits without rows. PushTree fills the emptiest row.
 * PopTree and GetLastTreeInfo share the search in highest, so that looking and taking agree on the
 * piece. Capacity is counted in units, which depend on the grade, not in pieces.
 */
#include "production/StorageData.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

namespace {

// Whole units in a row; the remainder is lost: 10 units in 4 rows give 2 each. No rows give 0
// instead of a division by zero.
int inEachRow(int quantity, int rows) { return rows > 0 ? quantity / rows : 0; }

int storageManagerLevel(bool ismain) {
  const int manager = ismain ? 14 : 1014;
  auto& user = GameRoot::UserData();
  // Reads the sawmill that was asked for, which need not be the one being played. Without the card
  // the level is 0.
  const IUserDataMode& sawmill = ismain ? static_cast<IUserDataMode&>(*user.mainData) : *user.eventData;
  auto* card = sawmill.managerCard(manager);
  return card ? card->Level() : 0;
}

}  // namespace

void StorageData::Create(int idx) {
  Idx = idx;
  auto* row = Tables::GetTable<TreeStorage>().GetData(idx);
  if (!row) return;
  MaxRow = row->row;
  MaxColCapacity = CurMaxColCapacity = inEachRow(row->max_quantity, row->row);
  TreeList.resize(TreeList.size() + size_t(std::max(0, MaxRow)));
}

void StorageData::SaveRoomCreate(int idx, bool ismain) {
  Idx = idx;
  auto* stat = Tables::GetTable<StorageManagerStat>().GetData({ismain ? 0 : 1, storageManagerLevel(ismain)});
  auto* row = Tables::GetTable<TreeStorage>().GetData(idx);
  if (!stat || !row) return;
  // Stays 0 for an index that is no save room, and then nothing can be pushed.
  int quantity = 0;
  if (idx == Config::TreeStorageType::WoodSaveRoom_1) quantity = stat->index14_storage_capacity1;
  if (idx == Config::TreeStorageType::WoodSaveRoom_2) quantity = stat->index14_storage_capacity2;
  if (idx == Config::TreeStorageType::WoodSaveRoom_3) quantity = stat->index14_storage_capacity3;
  MaxRow = row->row;
  MaxColCapacity = inEachRow(row->max_quantity, row->row);
  CurMaxColCapacity = inEachRow(quantity, row->row);
  // With enough rows the list is left alone, so a higher card level changes the capacity and keeps
  // the pieces.
  if (int(TreeList.size()) >= MaxRow) return;
  TreeList.clear();
  TreeList.resize(size_t(MaxRow));
}

bool StorageData::isSaveRoom(int idx) {
  return idx >= Config::TreeStorageType::WoodSaveRoom_1 && idx <= Config::TreeStorageType::WoodSaveRoom_3;
}

// Of equally empty rows the first wins: with 3, 1 and 1 units used it returns row 1 and sets
// minUsed to 1.
int StorageData::GetNextPushIdx(int& minUsed) const {
  int emptiest = -1;
  minUsed = 0;
  for (int row = 0; row < int(TreeList.size()); ++row)
    if (int used = GetRowMaxCapacity(row); emptiest < 0 || used < minUsed) {
      emptiest = row;
      minUsed = used;
    }
  return emptiest;
}

bool StorageData::IsPushable(int, int grade) const {
  int used;
  // What doesn't fit in the emptiest row fits in none. With 6 units to a row and 5 and 4 used, a
  // piece of 2 units still goes into the second.
  return GetNextPushIdx(used) >= 0 && used + TreeInfoData::units(grade) <= CurMaxColCapacity;
}

bool StorageData::PushTree(int treeIdx, int grade, int line, int& addRowIdx) {
  addRowIdx = -1;
  if (!IsPushable(treeIdx, grade)) return false;
  int used;
  addRowIdx = GetNextPushIdx(used);
  TreeList[size_t(addRowIdx)].push_back({treeIdx, grade, line});
  // Changed after the list, so whoever is told of it finds the piece already there.
  TreeCountProperty = TreeCountProperty + 1;
  return true;
}

// The first answer, searched from the top of the stacks down and in each layer from the first row on.
template <class Question>
std::optional<StorageData::Place> StorageData::highest(Question question) const {
  // Layers come before rows: with 2 pieces in row 0 and 3 in row 1, the top piece of row 1 is
  // asked first.
  for (int position = CurMaxColCapacity - 1; position >= 0; --position)
    for (int row = 0; row < int(TreeList.size()); ++row)
      if (position < int(TreeList[row].size()) && question(TreeList[row][position])) return Place{row, position};
  return std::nullopt;
}

std::optional<TreeInfoData> StorageData::PopTree(int& deleteIdx, int grade) {
  deleteIdx = -1;
  auto place = highest([&](auto& piece) { return piece.treeGrade == grade; });
  if (!place) return std::nullopt;
  deleteIdx = place->row;
  auto& row = TreeList[place->row];
  // Moved out before erase, which destroys its place. The piece may lie under others of another
  // grade; those then slip down by one.
  TreeInfoData piece = std::move(row[place->position]);
  row.erase(row.begin() + place->position);
  TreeCountProperty = TreeCountProperty - 1;
  return piece;
}

// The pointer leads into the row itself, so don't keep it beyond the next push or pop.
const TreeInfoData* StorageData::GetLastTreeInfo(int grade, int line) const {
  auto place = highest([&](auto& piece) { return piece.treeGrade == grade && piece.lineIdx == line; });
  return place ? &TreeList[place->row][place->position] : nullptr;
}

const TreeInfoData* StorageData::GetLastTreeInfo(int grade) const {
  auto place = highest([&](auto& piece) { return piece.treeGrade == grade; });
  return place ? &TreeList[place->row][place->position] : nullptr;
}

int StorageData::GetMaxTreeCnt(int grade) const {
  int count = 0;
  for (auto& row : TreeList)
    count += int(std::count_if(row.begin(), row.end(), [&](auto& piece) { return piece.treeGrade == grade; }));
  return count;
}

// A sum over the rows, so it doesn't promise that a piece fits: two rows with 1 free unit each
// give 2, yet a piece of 2 units has no place. IsPushable answers that.
int StorageData::GetRemindCapacity() const {
  int free = 0;
  for (int row = 0; row < int(TreeList.size()); ++row) free += CurMaxColCapacity - GetRowMaxCapacity(row);
  return free;
}
