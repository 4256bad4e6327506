// How a cleared stage gives way to the next one.
#include "badges/BadgeRule.hpp"
#include "economy/CardBoxes.hpp"
#include "economy/MachineInfoExtention.hpp"
#include "economy/NextStage.hpp"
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
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "managers/Gifts.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameSystem.hpp"

#include <utility>

void InGameSystem::InitStageData(int stage) {
  auto& user = GameRoot::UserData();
  auto& data = currentStage();
  data.SetStageIdx(stage);
  beginSawmill(data, true);
  addFirstSkins(user);
  if (stage == 1) return;  // the tutorials bring the first truck and the first cat
  data.TruckCount = 1;
  data.StageUnitData.Worker.AddUnit();
}

static void keep(OpenedBox box, std::vector<OpenedBox>& boxes) {
  if (box.product) boxes.push_back(std::move(box));
}

// The card box that this stage begins with; without a product where it has none.
static OpenedBox grantEntranceReward(int stage) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stage);
  if (!row || row->entrance_reward < 1 || row->entrance_reward > 3) return {};
  int box = Config::ShopProductIdx::FreeBox + row->entrance_reward - 1;
  return GrantCardBox(box, ProjectUtility::GetRandomGachaListByShopIdx(box));
}
void InGameSystem::Get_StageReward(engine::Callback<> hideaciton) {
  Gifts::showBoxes(std::exchange(stageRewards_, {}), std::move(hideaciton));
}

// Nothing is saved from the payment until the new stage's records are complete, so a crash in between gives back the
// old stage with its money, never the new number with the old machines.
bool InGameSystem::ClearStage() {
  auto& user = GameRoot::UserData();
  auto& mode = *user.CurMode;
  int next = 0;
  if (!TryGetUnlockStage(next)) return false;
  user.Save(true);
  user.holdSaves(true);
  if (!payForStage(next)) {
    user.holdSaves(false);
    return false;
  }
  if (GameRoot::NextStageLoading) GameRoot::NextStageLoading->Show(true);
  keep(GameRoot::OrderSystem().takeReward(), stageRewards_);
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
  shopRecord().ResetBoost(GameType::Main);
  if (Init) wearFirstSkins(user);
  GameRoot::callSystems(Moment::NewStage);

  mode.Money = Init ? startMoneyOfANewPlayer : startMoneyOfLaterStages;  // missions count it as earned
  if (!Init) keep(grantEntranceReward(mode.StageData.StageIdx), stageRewards_);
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
  return TryGetUnlockStage(next);
}
static BadgeRule nextStage{GameNotificationSystem::NextStageOpen, BadgeRule::Money, canOpenNextStage};
