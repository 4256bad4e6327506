#include "production/InGameTreeStorage.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

static engine::Known<InGameTreeStorage> known{"InGameTreeStorage"};

void InGameTreeStorage::fields(engine::Fields& f) { f.add<&InGameTreeStorage::StorageType>(this); }

StorageData* InGameTreeStorage::storageData() const {
  return GameRoot::UserData().CurMode->StageData.StorageData.find(StorageType);
}
bool InGameTreeStorage::IsPushable(int treeIdx, int grade) const {
  auto* record = storageData();
  return record && record->IsPushable(treeIdx, grade);
}
bool InGameTreeStorage::PushTree(int treeIdx, int grade, int line) {
  int row;
  auto* record = storageData();
  if (!record || !record->PushTree(treeIdx, grade, line, row)) return false;
  OnCharged.run();
  return true;
}
std::optional<TreeInfoData> InGameTreeStorage::PopTree(int grade) {
  int row;
  auto* record = storageData();
  auto piece = record ? record->PopTree(row, grade) : std::nullopt;
  if (piece) OnDeleteStack.run();
  return piece;
}
