// A place on the stage where wood lies: a pile in the forest, a machine's input or output, a wood room. It shows what
// the storage's record holds, and all wood on the stage moves through it, so that machines and vehicles hear of it.
// Forklifts load at PushWayTr and unload at PopWayTr.
//
//   Storage DebarkerInput pos="-7 -5" StorageType=9 InGameFacility=Debarker
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "production/StorageData.hpp"
#include "production/WoodHops.hpp"
#include "production/WoodPile.hpp"
#include "stage/InGameLumber.hpp"

#include <optional>
#include <vector>

class InGameFacilityBase;

class InGameTreeStorage : public engine::Component, public IResetStorage {
public:
  int StorageType = 0;               // Config::TreeStorageType
  engine::Ref<engine::Object> root;  // where the wood lies
  WoodPile storageTreeList;
  engine::Maybe<InGameFacilityBase> InGameFacility;  // whose output it is, or else whose input; closed while that is
  engine::Ref<engine::Object> PushWayTr, PopWayTr;

  engine::Hook<> OnCharged;      // a piece came, or a wood room has grown
  engine::Hook<> OnDeleteStack;  // a piece was taken

  // Whether it takes or gives wood now. PushTree and PopTree don't ask the facility.
  bool IsPushable(int treeIdx, int grade) const;
  bool IsPopable() const;
  bool IsPopable(int grade) const;
  std::optional<WoodSpot> PushTree(int treeIdx, int grade, int line);  // where it lies now; nothing: there is no room
  std::optional<TakenWood> PopTree(int grade);

  // What PopTree would take; null when there is nothing.
  const TreeInfoData* GetLastTreeInfo() const { return storageData ? storageData->GetLastTreeInfo() : nullptr; }
  const TreeInfoData* GetLastTreeInfo(int grade) const {
    return storageData ? storageData->GetLastTreeInfo(grade) : nullptr;
  }
  int GetStorageTreeCount() const { return storageData ? storageData->GetTreeCount() : 0; }
  int GetTreeCntByGrade(int grade) const { return storageData ? storageData->GetMaxTreeCnt(grade) : 0; }
  bool IsEmptyTree() const { return GetStorageTreeCount() == 0; }
  bool IsOpen() const;                                                 // its facility is built, or it needs none
  ::StorageData* GetStorageData() const { return storageData.get(); }  // Spare

  // --- what vehicles have agreed on ---
  int DecidedGetTreeCount = 0;              // pieces that forklifts are bringing
  double servedAt = 0, gotMoreAt = 0;       // when a forklift last brought something, and more than to others
  int LoggingTruckDecidedGetTreeCount = 0;  // pieces that no logging truck has claimed yet

  void Reset() override;
  void fields(engine::Fields& f) override;
  void created() override;

private:
  void followManager();
  void resize();

  engine::Ref<::StorageData> storageData;
  engine::Subscriptions disposables;
  bool LoadWood = false;  // the pictures are there; before that nothing comes or goes
};
