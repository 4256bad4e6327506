// What the developers' panel does to a sawmill.
#include "economy/MachineInfoExtention.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/Moment.hpp"
#include "game/NewStageRecords.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "production/InGameTreeStorage.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

// The move to the next stage, cut down: any stage, free of charge, and with nothing.
void InGameSystem::CheatGoToGameStage(int stage) {
  // Needs a running sawmill of the main game and a stage that the table knows; otherwise nothing
  // changes.
  if (!CurInGame || GameRoot::CurGameType != GameType::Main || !Tables::GetTable<Quenfel::StageData>().GetData(stage))
    return;
  // Held until the new records are complete, so that no save catches the new stage number with the
  // old stage's machines.
  GameRoot::UserData().holdSaves(true);
  // The rest runs as a callback of leaveScene, by which time this object may be gone; hence the
  // reference that is checked first.
  leaveScene([this, alive = engine::AnyRef(this), stage] {
    if (!alive) return;
    auto& user = GameRoot::UserData();
    auto& mode = *user.CurMode;
    mode.StageData.SetStageIdx(stage);
    VehicleStatExtention::CalculateUpgradeTable();
    MachineInfoExtention::CalculateUpgradeTable();
    InitStageData(stage);
    nextStage = false;
    for (auto& truck : mode.InGameTruckDataList) truck.TreeList.clear();
    mode.UpdatedData.clear();
    shopRecord().ResetBoost(GameType::Main);
    GameRoot::callSystems(Moment::NewStage);
    mode.Money = 0;
    GameRoot::MissionSystem().StageClearMissionInit();
    user.SyncHUDCurrency(-1);
    forgetStageOffers(user);
    user.holdSaves(false);
    user.Save(true);
    IsNextGameStageStorageTree = stage > 1;
    StartGame(GameRoot::CurGameType, {});
  });
}

void InGameLumberStage::CheatAddPushTree(int count) {
  // Each storage is offered the full count and stops at the first log it refuses: with a count of
  // 5 and room for 3, it takes 3, and the next storage is offered 5 again.
  for (auto& storage : carryWoodStorage)
    for (int left = count; left > 0 && storage->PushTree(1, 1, 1); --left) {
    }
}
