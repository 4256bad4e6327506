// How a cleared stage gives way to the next one, and how the player changes between the sawmills.
#include "badges/GameNotificationSystem.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "economy/Price.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/Loading.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/NewStageRecords.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/AttendanceSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/SpecialDeliverySystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/BuffSystem.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/NavigatorSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceSystem.hpp"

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

// What was asked for later belongs to the scene that goes.
void InGameSystem::leaveScene(std::function<void()> then) {
  GameRoot::OnResetScene.run();
  GameRoot::stopDelayedCalls();
  disposables.clear();
  InGameMode* mode = CurInGame.get();
  CurInGame = nullptr;
  if (mode)
    mode->UnLoad(std::move(then));
  else
    then();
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
  if (!pay({{Config::CurrencyID::Money, stage.stage_build_cost_1},
            {Config::CurrencyID::BuildCoin, stage.stage_build_cost_2}})) {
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

static void recreateForNewStage() {
  GameRoot::EventSystem().InitRapid();
  GameRoot::BuffSystem().Create();
  GameRoot::FacilitySystem().Create();
  GameRoot::NavigatorSystem().Clear();
  GameRoot::ManagerCardSystem().Create();
  GameRoot::VehicleSystem().Create();
  GameRoot::MissionSystem().Create();
  GameRoot::AttendanceSystem().Init();
  GameRoot::TutorialSystem().ClearRegisiter();
  GameRoot::GameNotification().Create();
  GameRoot::ForestSystem().Create();
  GameRoot::LumberPassSystem().Init();
  GameRoot::TreeSystem().Create();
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
  for (auto key : {Config::RecordKeys::MainTruckAutoOpenCount, Config::RecordKeys::MainForkLiftAutoOpenCount,
                   Config::RecordKeys::MainContractAutoOpenCount, Config::RecordKeys::MainSpecialAutoOpenCount,
                   Config::RecordKeys::MaterialPackOpenCount})
    user.SetRecordValue(key, -1);
  mode.UpdatedData.clear();
  recreateForNewStage();

  mode.Money = Init ? startMoneyOfANewPlayer : startMoneyOfLaterStages;
  if (Init) wearFirstSkins(user);
  user.SyncHUDCurrency(-1);
  GameRoot::ShopSystem().AssignPackage();
  user.ShopData->ResetBoost(GameType::Main);
  GameRoot::AdsAbilitySystem().Init();
  GameRoot::WorkSpaceSystem().Init();
  GameRoot::OrderSystem().Init();
  GameRoot::MissionSystem().Init();
  GameRoot::SpecialDeliverySystem().Init();
  GameRoot::PiggyBankSystem().Init();
  GameRoot::OneTimeEventSystem().Init();

  IsNextGameStageStorageTree = mode.StageData.StageIdx > 1;
  user.holdSaves(false);
  user.Save(true);
  if (Init) return;
  nextStage = next;
  StartGame(GameRoot::CurGameType, {});
}

void InGameSystem::ChangeInGameMode(GameType type, bool isForce, std::function<void()> _callBack) {
  if (!isForce && (type == GameType::None || type == GameRoot::CurGameType)) return;
  auto& user = GameRoot::UserData();
  user.Save(true);
  if (!CurInGame) return;
  GameTime now = TimeSystem::GetCurTime();
  (GameRoot::CurGameType == GameType::Village ? user.VillageData->LastLoginTime : user.CurMode->LastLoginTime) = now;
  leaveScene([this, alive = engine::AnyRef(this), type, isForce, _callBack] {
    if (alive) enterMode(type, isForce, _callBack);
  });
}

// The other sawmill is there already.
static void recreateForOtherSawmill() {
  GameRoot::EventSystem().InitRapid();
  GameRoot::EventSystem().Init();
  GameRoot::BuffSystem().Create();
  GameRoot::FacilitySystem().Create();
  GameRoot::NavigatorSystem().Clear();
  GameRoot::GameNotification().Create();  // lets go of the old sawmill before its cards and vehicles change
  GameRoot::ManagerCardSystem().Create();
  GameRoot::VehicleSystem().Create();
  GameRoot::MissionSystem().Create();
  GameRoot::AttendanceSystem().Init();
  GameRoot::GameNotification().Create();
  GameRoot::LumberPassSystem().Init();
  GameRoot::TreeSystem().Create();
  GameRoot::TutorialSystem().ClearRegisiter();
  GameRoot::UserData().SyncHUDCurrency(-1);
  GameRoot::OrderSystem().Init();
  GameRoot::AdsAbilitySystem().Init();
  GameRoot::MissionSystem().EventCreate();
  GameRoot::ShopSystem().Init();
  GameRoot::OneTimeEventSystem().Init();
}

void InGameSystem::enterMode(GameType type, bool isForce, std::function<void()> _callBack) {
  auto& user = GameRoot::UserData();
  user.LastMode = type;
  user.ChangeDataMode(type == GameType::Main ? DataState::Main : DataState::Event);
  if (type == GameType::Event) prepareEventStage();
  VehicleStatExtention::CalculateUpgradeTable();
  GameRoot::ChangeGameType(
      type,
      [_callBack] {
        recreateForOtherSawmill();
        GameRoot::UserData().Save(false);
        if (_callBack) _callBack();
      },
      isForce);
  MachineInfoExtention::CalculateUpgradeTable();
}
