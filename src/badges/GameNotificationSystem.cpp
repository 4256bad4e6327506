#include "badges/GameNotificationSystem.hpp"

#include "badges/BadgeRules.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"

std::vector<std::string_view> names(GameNotificationSystem::NotificationCategory) {
  return {"HudTotalManagerVehicle",
          "HudTotalManagerMachine",
          "MissionClear",
          "ManagerUpgrade",
          "NextStageOpen",
          "FreeBox",
          "FreeCash",
          "EnableWorkSpaceBuild",
          "CompleteWorkSpaceBuild",
          "LumberPass",
          "EnableMachineLvUp",
          "EnableForestOpen",
          "EnableForestWorkerBuy",
          "EnableTreeUpgrade",
          "EnableForestPurchase",
          "EnableWorkSpaceOrderSelect",
          "EnableWorkSpaceStepBuild",
          "EnableManagerUpgradeGroup",
          "SpecialDeliveryFreeBox",
          "PiggyBankFull",
          "StarterPack",
          "EnableSeasonalMiniGame",
          "DisableAdsBooster",
          "ShopUsableItem",
          "EnableBlueprintUnlock",
          "WorkspaceBuildComplete",
          "VillageEnableHouseBuild",
          "VillageMaxOfflineReward",
          "VillageCompleteArea",
          "VillageEnableHouseCoin",
          "WorkOrderError",
          "Invite",
          "SeasonalOfflineReward",
          "WorkerSkin",
          "VillageDisableAdsBooster",
          "OneTimeGetReward",
          "HavePost",
          "ReservationReward",
          "InviteDaily",
          "WorkerSkinFirstHudIcon",
          "WorkerSkinFirstPopup",
          "WorkerSkinFirstTab"};
}

void GameNotificationSystem::Create() {
  disposables_.clear();
  for (auto& rule : badgeRules()) UpdateNotification(rule.category);

  // What was bought is added to the records after it is paid, so both are followed.
  auto& mode = *GameRoot::UserData().CurMode;
  mode.Money.onChange(disposables_, [this](auto&) { updateAfterMoney(); });
  for (auto& [index, machine] : mode.StageData.FacilityDataDic) followMachine(machine);
  mode.StageData.FacilityDataDic.onAdd(disposables_, [this](int, auto& machine) {
    followMachine(machine);
    updateAfterMoney();
  });
  mode.StageData.PurchaseForestList.onAdd(disposables_, [this](auto&) { updateAfterMoney(); });
  auto& cats = mode.StageData.StageUnitData;  // the first of them are free
  for (auto* number : {&cats.Worker.level, &cats.Worker.count, &cats.Planter.level, &cats.Planter.count})
    number->onChange(disposables_, [this](int) { updateAfterMoney(); });

  mode.Material.onChange(disposables_, [this](int) { updateManagers(); });
  for (auto& card : mode.ManagerCardData) followManager(card);
  mode.ManagerCardData.onAdd(disposables_, [this](auto& card) {
    followManager(card);
    updateManagers();
  });

  GameRoot::UserData().BuildCoin.onChange(disposables_, [this](int) { UpdateNotification(EnableTreeUpgrade); });
  for (auto& card : mode.TreeSkinData) followTree(card);
  mode.TreeSkinData.onAdd(disposables_, [this](auto& card) {
    followTree(card);
    UpdateNotification(EnableTreeUpgrade);
  });
  ClearMissionNoti();
}

void GameNotificationSystem::followMachine(FacilityData& machine) {
  machine.Level.onChange(disposables_, [this](int) { updateAfterMoney(); });
}
void GameNotificationSystem::followManager(ManagerCardData& card) {
  card.CardCountProperty.onChange(disposables_, [this](int) { updateManagers(); });
  card.LevelProperty.onChange(disposables_, [this](int) { updateManagers(); });
}
void GameNotificationSystem::updateManagers() {
  UpdateNotification(ManagerUpgrade);
  UpdateNotification(EnableManagerUpgradeGroup);
}

void GameNotificationSystem::followTree(TreeSkinData& card) {
  for (auto* number : {&card.CardCount, &card.Level})
    number->onChange(disposables_, [this](int) { UpdateNotification(EnableTreeUpgrade); });
}

void GameNotificationSystem::ClearMissionNoti() {
  missiondisposables_.clear();
  UpdateNotification(MissionClear);
  for (int mission : GameRoot::UserData().CurMode->MissionOrderArray)
    if (auto* progress = GameRoot::MissionSystem().FindMission(mission))
      progress->MissionValueProperty.onChange(missiondisposables_, [this](auto&) { UpdateNotification(MissionClear); });
}

void GameNotificationSystem::updateAfterMoney() {
  for (auto& rule : badgeRules())
    if (rule.followsMoney) UpdateNotification(rule.category);
}

GameNotificationSystem::NotificationData& GameNotificationSystem::GetData(NotificationCategory category, int targetIdx,
                                                                          int targetSubIdx) {
  return notifications_[{category, targetIdx, targetSubIdx}];
}

std::vector<GameNotificationSystem::NotificationData*> GameNotificationSystem::GetAll(NotificationCategory category) {
  if (auto* rule = badgeRule(category); rule && rule->targets)
    for (int target : rule->targets()) GetData(category, target);
  std::vector<NotificationData*> all;
  for (auto& [key, badge] : notifications_)
    if (std::get<NotificationCategory>(key) == category) all.push_back(&badge);
  return all;
}

void GameNotificationSystem::UpdateNotification(NotificationCategory category, int subIdx) {
  const BadgeRule* rule = badgeRule(category);
  if (!rule) return;
  if (subIdx != -1 || !rule->targets) {
    GetData(category, subIdx).on = rule->isOn(subIdx);
    return;
  }
  for (int target : rule->targets()) GetData(category, target).on = rule->isOn(target);
}

void GameNotificationSystem::ChangeOnceNotification(NotificationCategory category, bool value, int targetIdx) {
  GetData(category, targetIdx).on = value;
}
