// A pile of wood on the stage. Actors put pieces in and take them out here; the record and the picture follow.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "production/StorageData.hpp"

class InGameTreeStorage : public engine::Component {
public:
  int StorageType = 1;  // Config::TreeStorageType
  engine::Hook<> OnCharged, OnDeleteStack;

  bool IsPushable(int treeIdx, int grade) const;
  bool PushTree(int treeIdx, int grade, int line);
  std::optional<TreeInfoData> PopTree(int grade);

  void fields(engine::Fields& f) override;

private:
  StorageData* storageData() const;
};
