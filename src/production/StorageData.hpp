// One storage of a sawmill. Everything that moves wood goes through PushTree and PopTree.
#pragma once
#include "engine/Property.hpp"
#include "production/WoodRows.hpp"

#include <optional>

class StorageData : public WoodRows {
public:
  int Idx = 0;                // Config::TreeStorageType
  int MaxColCapacity = 0;     // units in a full-grown row
  int CurMaxColCapacity = 0;  // units in a row now
  int MaxRow = 0;
  engine::Property<int> TreeCountProperty;  // pushes minus pops since the record was made: a signal, not a count

  void Create(int idx);
  // A wood save room grows with the storage manager's card. Pieces that are there stay.
  void SaveRoomCreate(int idx, bool ismain);
  static bool isSaveRoom(int idx);

  int GetNextPushIdx(int& minUsed) const;  // the emptiest row, or -1
  bool IsPushable(int treeIdx, int grade) const;
  bool PushTree(int treeIdx, int grade, int line, int& addRowIdx);

  using WoodRows::IsPopable;
  bool IsPopable(int grade) const { return GetMaxTreeCnt(grade) > 0; }
  std::optional<TreeInfoData> PopTree(int& deleteIdx, int grade);  // from the highest stack

  // What PopTree would take; null when there is nothing.
  using WoodRows::GetLastTreeInfo;
  const TreeInfoData* GetLastTreeInfo(int grade, int line) const;
  const TreeInfoData* GetLastTreeInfo(int grade) const;

  int GetMaxTreeCnt(int grade) const;  // pieces of that grade
  int GetRemindCapacity() const;       // free units

private:
  struct Place {
    int row, position;
  };
  template <class Question>
  std::optional<Place> highest(Question question) const;
};
