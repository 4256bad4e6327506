// What tutorials can point at. An object says who it is, and steps find it by that name:
//
//   BuyButton btnUpgrade with=TutorialRegister index=Debarker_1_Upgrade
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"

// Several objects may carry the same value; GetRegister takes the first of them that is shown.
enum class TutorialIdent {
  // On a register it means that created leaves the object off the list; on a pointing step, that
  // the target comes straight from the tutorial's file.
  None,
  Forest,
  EmployWorker,
  ForestStorage,
  PurchaseTruck,
  PurchaseTruckBtn,
  Debarker_1,
  Debarker_1_Upgrade,
  FirstLoggingTruck,
  FirstLoggingTruckSleep,
  Sawmill_1_Purchase,
  Sawmill_1,
  EmployPlanter,
  VipHUD,
  FirstOrder,
  Office_0,
  ManagerPurchase,
  FirstDeliveryForkliftSleep,
  NextStageHudBtn,
  NextStageBtn,
  DebarkerStorage,
  WakeUpHUD,
  VipBtn,
  ForceOrderBtn,
  WorkplaceRoot,
  WorkplaceBtn,
  WorkplaceOrderBtn,
  WorkplaceSleepBtn,
  MissionHUD,
  MissionBtn,
  SleepOffBtn,
  ManagerShopBtn,
  LeftBottom,
  RightBottom,
  HideOrderPage,
  VipObject,
  DeliveryWorkSpaceForkliftSleep,
  ManagerArea,
  WorkplaceBuildCompBtn,
  ForkliftSaveWood,
  ForkliftCutting,
  ForkliftSaveRoom,
  ForkliftPackaging,
  DeliveryTruck,
  ForkliftDebarker,
  OrderDeliveryAsceptBtn,
  WorkspaceInstallBtn,
  FirstManager,
  ManagerUnlockBtn,
  HUDMissonShortcut,
  InGameCheddar,
  WorkplaceBuildStartBtn,
  SeasonalMissionProgress,
  SeasonalMissionMission,
  SeasonalMinigameBtn,
  SeasonalMinigameBoard,
  SeasonalMinigameBoardStart,
  SeasonalMissionTargetReward,
  VillageBtn,
  VillageBuildFirstHouse,
  VillageClickUpgrade,
  VillageHouseCoin,
  VillageHouseSaleBtn,
  VillageHouseUpgradeBg,
  VillageHouseSaleBg,
  VillageFirstHouseBody,
  VillageFirstManagerBtn,
  VillageManagerUnlock,
  VillageManagerGradeUp,
  VillageAreaPlusBtn,
  VillageAreaOpenBtn,
  VillageObjectPlusBtn,
  VillageObjectBuyBtn,
  VillageObjectBuyBg,
  VillageSecondArea,
  MissionGetRewardBtn,
  MissionBackBtn,
  PiggyBankBtn,
  HelpInfoOk
};

// TutorialSystem holds these by reference and drops dead ones when the next is added. One counts
// as shown while this component works and its Target is active.
class TutorialRegister : public engine::Component {
public:
  TutorialIdent index = TutorialIdent::None;
  // Filled in by created at the latest, before the register joins the list.
  engine::Maybe<engine::Object> Target;  // its own object unless the file says otherwise

  // Points Target at its own object, whatever it was before. It doesn't look for an earlier entry,
  // so a second call lists the object twice.
  void AddData(TutorialIdent ident);  // for what is made while the game runs

  void fields(engine::Fields& f) override;
  void created() override;
};
