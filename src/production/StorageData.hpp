// One storage of a sawmill: a fixed number of rows, each an ordered stack of logs and cut pieces. Everything that moves
// wood goes through PushTree and PopTree.
#pragma once
#include "engine/Property.hpp"
#include "engine/Ref.hpp"
#include "framework/BigInteger.hpp"

#include <optional>
#include <vector>

// One log or cut piece.
struct TreeInfoData {
  int treeIdx = 1;    // its kind
  int treeGrade = 0;  // Config::TreeGrade
  int lineIdx = 1;    // production line
  BigInteger Value;   // what a buyer pays; not saved
};

class StorageData : public engine::Tracked {
public:
  int Idx = 0;                // Config::TreeStorageType
  int MaxColCapacity = 0;     // units in a full-grown row
  int CurMaxColCapacity = 0;  // units in a row now
  int MaxRow = 0;
  std::vector<std::vector<TreeInfoData>> TreeList;  // rows, first piece at the bottom
  engine::Property<int> TreeCountProperty;  // pushes minus pops since the record was made: a signal, not a count

  void Create(int idx);
  // A wood save room grows with the storage manager's card. Pieces that are there stay.
  void SaveRoomCreate(int idx, bool ismain);

  int GetNextPushIdx(int& minUsed) const;  // the emptiest row, or -1
  bool IsPushable(int treeIdx, int grade) const;
  bool PushTree(int treeIdx, int grade, int line, int& addRowIdx);
  int GetNextPopIdx(int& maxUsed) const;  // the fullest row, or -1
  bool IsPopable() const;
  bool IsPopable(int grade) const;
  std::optional<TreeInfoData> PopTree(int& deleteIdx, int grade);  // from the highest stack

  // What PopTree would take; null when there is nothing.
  const TreeInfoData* GetLastTreeInfo(int grade, int line) const;
  const TreeInfoData* GetLastTreeInfo(int grade) const;
  const TreeInfoData* GetLastTreeInfo() const;  // the top of the fullest row

  int GetMaxTreeCnt(int grade) const;
  int GetTreeCount() const;
  int GetRowMaxCapacity(int row) const;      // used units, -1 without such a row
  int GetLastJoinIndexByRow(int row) const;  // units below the last piece, -1 without such a row
  int GetRemindCapacity() const;             // free units
  void Clear();

private:
  struct Place {
    int row = -1, position = -1;
  };
  template <class Question>
  Place highest(Question question) const;
};
