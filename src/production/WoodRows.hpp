// Logs and cut pieces in rows, each row an ordered stack. Storages and vehicles hold their wood this way.
#pragma once
#include "engine/Ref.hpp"

#include <vector>

// One log or cut piece.
struct TreeInfoData {
  int treeIdx = 1;    // its kind
  int treeGrade = 0;  // Config::TreeGrade
  int lineIdx = 1;    // production line

  static int units(int grade);  // that one piece of this grade takes
};

class WoodRows : public engine::Tracked {
public:
  std::vector<std::vector<TreeInfoData>> TreeList;  // rows, the first piece at the bottom

  int GetNextPopIdx(int& maxUsed) const;  // the fullest row, or -1
  bool IsPopable() const;
  const TreeInfoData* GetLastTreeInfo() const;  // the top of the fullest row; null when all are empty

  int GetTreeCount() const;
  int GetRowMaxCapacity(int row) const;      // used units; -1 without such a row
  int GetLastJoinIndexByRow(int row) const;  // units below the top piece; -1 without such a row
  void Clear();

protected:
  bool hasRow(int row) const { return row >= 0 && row < int(TreeList.size()); }
};
