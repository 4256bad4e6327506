// How a cleared stage gives way to the next one.
#include "badges/BadgeRule.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "economy/Price.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Loading.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/Moment.hpp"
#include "game/NewStageRecords.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameSystem.hpp"

static constexpr int startMoneyOfANewPlayer = 1500;
static constexpr int startMoneyOfLaterStages = 100000;

void InGameSystem::InitStageData(int stage) {
  auto& user = GameRoot::UserData();
  auto& data = user.CurMode->StageData;
  data.SetStageIdx(stage);
  beginSawmill(data, true);
  addFirstSkins(user);
  if (stage == 1) return;  // the tutorials bring the first truck and the first cat
  data.TruckCount = 1;
  data.StageUnitData.Worker.AddUnit();
}

// Asks for the next stage's price by `canPay`, or charges it by `pay`.
static bool settle(const Quenfel::StageDataData& stage, bool (*how)(std::initializer_list<Price>)) {
  return how({{Config::CurrencyID::Money, stage.stage_build_cost_1},
              {Config::CurrencyID::BuildCoin, stage.stage_build_cost_2}});
}

// Here and not beside the record, which knows no prices.
bool StageData::TryGetUnlockStage(int& targetStageIdx) const {
  auto& user = GameRoot::UserData();
  int next = user.mainData->StageData.StageIdx + 1;
  auto* stage = Tables::GetTable<Quenfel::StageData>().GetData(next);
  bool isPayable = stage && settle(*stage, canPay);
  targetStageIdx = !stage ? -1 : isPayable ? next : StageIdx;
  return isPayable;
}

// Nothing is saved from the payment until the new stage's records are complete, so a crash in between gives back the
// old stage with its money, never the new number with the old machines.
bool InGameSystem::ClearStage() {
  auto& user = GameRoot::UserData();
  auto& mode = *user.CurMode;
  int next = 0;
  if (!mode.StageData.TryGetUnlockStage(next)) return false;
  auto& stage = *Tables::GetTable<Quenfel::StageData>().GetData(next);
  user.holdSaves(true);
  if (!settle(stage, pay)) {
    user.holdSaves(false);
    return false;
  }
  if (GameRoot::NextStageLoading) GameRoot::NextStageLoading->Show(true);
  GameRoot::MissionSystem().StageClearMissionInit();
  mode.StageData.SetStageIdx(next);
  NextGameStage(false, true);
  return true;
}

void InGameSystem::NextGameStage(bool Init, bool next) {
  GameRoot::UserData().holdSaves(true);
  leaveScene([this, alive = engine::AnyRef(this), Init, next] {
    if (alive) buildNextStage(Init, next);
  });
}

void InGameSystem::buildNextStage(bool Init, bool next) {
  auto& user = GameRoot::UserData();
  auto& mode = *user.CurMode;
  VehicleStatExtention::CalculateUpgradeTable();
  MachineInfoExtention::CalculateUpgradeTable();
  for (auto& truck : mode.InGameTruckDataList) truck.TreeList.clear();
  InitStageData(mode.StageData.StageIdx);
  engine::App::current().preferences().set("save_stage_clear_time", std::to_string(TimeSystem::GetCurTime().ticks));
  mode.StageData.setStagePlayTime(0);
  forgetStageOffers(user);
  mode.UpdatedData.clear();
  user.ShopData->ResetBoost(GameType::Main);
  if (Init) wearFirstSkins(user);
  GameRoot::callSystems(Moment::NewStage);

  mode.Money = Init ? startMoneyOfANewPlayer : startMoneyOfLaterStages;  // missions count it as earned
  user.SyncHUDCurrency(-1);
  IsNextGameStageStorageTree = mode.StageData.StageIdx > 1;
  user.holdSaves(false);
  user.Save(true);
  if (Init) return;
  nextStage = next;
  StartGame(GameRoot::CurGameType, {});
}

static bool canOpenNextStage(int) {
  int next = 0;
  return GameRoot::UserData().CurMode->StageData.TryGetUnlockStage(next);
}
static BadgeRule nextStage{GameNotificationSystem::NextStageOpen, BadgeRule::Money, canOpenNextStage};
