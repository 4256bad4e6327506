// The red dots that mark what needs attention. Each badge is one entry, on or off; screens show it by a
// GameNotificationRegister and never work it out themselves.
//
// Whether an entry is on is said by the rule of its category (BadgeRule). Some rules follow money or the clock; code
// that changes something else behind a badge calls UpdateNotification with its category.
#pragma once
#include "engine/Property.hpp"

#include <map>
#include <tuple>
#include <vector>

class FacilityData;
class ManagerCardData;
class TreeSkinData;

class GameNotificationSystem {
public:
  enum NotificationCategory : int {
    HudTotalManagerVehicle,
    HudTotalManagerMachine,
    MissionClear,
    ManagerUpgrade,
    NextStageOpen,
    FreeBox,
    FreeCash,
    EnableWorkSpaceBuild,
    CompleteWorkSpaceBuild,
    LumberPass,
    EnableMachineLvUp,
    EnableForestOpen,
    EnableForestWorkerBuy,
    EnableTreeUpgrade,
    EnableForestPurchase,
    EnableWorkSpaceOrderSelect,
    EnableWorkSpaceStepBuild,
    EnableManagerUpgradeGroup,
    SpecialDeliveryFreeBox,
    PiggyBankFull,
    StarterPack,
    EnableSeasonalMiniGame,
    DisableAdsBooster,
    ShopUsableItem,
    EnableBlueprintUnlock,
    WorkspaceBuildComplete,
    VillageEnableHouseBuild,
    VillageMaxOfflineReward,
    VillageCompleteArea,
    VillageEnableHouseCoin,
    WorkOrderError,
    Invite,
    SeasonalOfflineReward,
    WorkerSkin,
    VillageDisableAdsBooster,
    OneTimeGetReward,
    HavePost,
    ReservationReward,
    InviteDaily,
    WorkerSkinFirstHudIcon,
    WorkerSkinFirstPopup,
    WorkerSkinFirstTab
  };

  struct NotificationData {
    engine::Property<bool> on = false;
    engine::Property<int> onCount = 0;  // for badges with a number
  };

  // Whenever another stage or sawmill is played: looks at everything anew.
  void Create();
  void ClearMissionNoti();  // other missions are shown now
  void UpdateOneSeconds();

  // The entry of one thing, such as a facility; -1: of the category as a whole. Entries last for the whole run, so a
  // badge may be bound before anything is known about it.
  NotificationData& GetData(NotificationCategory category, int targetIdx = -1, int targetSubIdx = -1);

  std::vector<NotificationData*> GetAll(NotificationCategory category);

  void UpdateNotification(NotificationCategory category, int subIdx = -1);                // -1: all its entries
  void ChangeOnceNotification(NotificationCategory category, bool value, int targetIdx);  // where no rule decides

private:
  void updateAfterMoney();
  void updateThoseWho(int follow);  // BadgeRule::Follows
  void followMachine(FacilityData& machine);
  void followManager(ManagerCardData& card);
  void updateManagers();
  void followTree(TreeSkinData& card);

  std::map<std::tuple<NotificationCategory, int, int>, NotificationData> notifications_;
  engine::Subscriptions disposables_, missiondisposables_;
};
