#include "tutorial/TutorialRegister.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

static engine::Known<TutorialRegister> known{"TutorialRegister"};

std::vector<std::string_view> names(TutorialIdent) {
  return {"None",
          "Forest",
          "EmployWorker",
          "ForestStorage",
          "PurchaseTruck",
          "PurchaseTruckBtn",
          "Debarker_1",
          "Debarker_1_Upgrade",
          "FirstLoggingTruck",
          "FirstLoggingTruckSleep",
          "Sawmill_1_Purchase",
          "Sawmill_1",
          "EmployPlanter",
          "VipHUD",
          "FirstOrder",
          "Office_0",
          "ManagerPurchase",
          "FirstDeliveryForkliftSleep",
          "NextStageHudBtn",
          "NextStageBtn",
          "DebarkerStorage",
          "WakeUpHUD",
          "VipBtn",
          "ForceOrderBtn",
          "WorkplaceRoot",
          "WorkplaceBtn",
          "WorkplaceOrderBtn",
          "WorkplaceSleepBtn",
          "MissionHUD",
          "MissionBtn",
          "SleepOffBtn",
          "ManagerShopBtn",
          "LeftBottom",
          "RightBottom",
          "HideOrderPage",
          "VipObject",
          "DeliveryWorkSpaceForkliftSleep",
          "ManagerArea",
          "WorkplaceBuildCompBtn",
          "ForkliftSaveWood",
          "ForkliftCutting",
          "ForkliftSaveRoom",
          "ForkliftPackaging",
          "DeliveryTruck",
          "ForkliftDebarker",
          "OrderDeliveryAsceptBtn",
          "WorkspaceInstallBtn",
          "FirstManager",
          "ManagerUnlockBtn",
          "HUDMissonShortcut",
          "InGameCheddar",
          "WorkplaceBuildStartBtn",
          "SeasonalMissionProgress",
          "SeasonalMissionMission",
          "SeasonalMinigameBtn",
          "SeasonalMinigameBoard",
          "SeasonalMinigameBoardStart",
          "SeasonalMissionTargetReward",
          "VillageBtn",
          "VillageBuildFirstHouse",
          "VillageClickUpgrade",
          "VillageHouseCoin",
          "VillageHouseSaleBtn",
          "VillageHouseUpgradeBg",
          "VillageHouseSaleBg",
          "VillageFirstHouseBody",
          "VillageFirstManagerBtn",
          "VillageManagerUnlock",
          "VillageManagerGradeUp",
          "VillageAreaPlusBtn",
          "VillageAreaOpenBtn",
          "VillageObjectPlusBtn",
          "VillageObjectBuyBtn",
          "VillageObjectBuyBg",
          "VillageSecondArea",
          "MissionGetRewardBtn",
          "MissionBackBtn",
          "PiggyBankBtn",
          "HelpInfoOk"};
}

void TutorialRegister::fields(engine::Fields& f) { f.add<&TutorialRegister::index, &TutorialRegister::Target>(this); }

void TutorialRegister::created() {
  if (!Target) Target = &object;
  if (index != TutorialIdent::None) GameRoot::TutorialSystem().AddRegister(*this);
}

void TutorialRegister::AddData(TutorialIdent ident) {
  index = ident;
  Target = &object;
  GameRoot::TutorialSystem().AddRegister(*this);
}
