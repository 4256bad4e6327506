// What the player's file remembers by name: single numbers that belong to no system's record, such as whether an offer
// was shown. Named through Config, like all enumerations: Config::RecordKeys::OpenSeller.
#pragma once
#include <string_view>

struct RecordTypes {
  struct RecordValueKeys {  // set and read; -1 until set
    enum Type : int {
      HalfPriceUser,
      SeasonalMissionClear,
      SeasonalMapOpen,
      OpenSeller,
      HasLogined,
      EventNonContinuityFailed,
      ShowSewingPackage,
      StagePlayTime,
      EventStagePlayTime,
      PlayRenovatableTuto,
      NewAbility,
      OpenMaterialPackStage,
      UltimatePackage,
      SpecialOfferPackage,
      FirstLoadToOption,
      DailyLumberPassFirstMission,
      StartPackShow,
      StarterPackFirstReward,
      StarterPackSecondReward,
      StarterPackThirdReward,
      PiggyBackDailyNoti,
      SeasonalManagerCardIdx,
      EventStartPackShow,
      FriendCount,
      FriendRewardBigCount,
      FirendRewardSmallCount,
      VillagePiggyBackDailyNoti,
      OpenSeasonalTruckFull,
      OpenSeasonalForkLiftFull,
      MainTruckAutoOpenCount,
      MainForkLiftAutoOpenCount,
      MainContractAutoOpenCount,
      MainSpecialAutoOpenCount,
      IsMainSpecialAutoOpen,
      MaterialPackOpenCount,
      OpenOneTimeEvent,
      OpenOneTimePageFirst,
      ForceShowSpecialPackage,
      WorkserSkinReddot
    };
  };
  using RecordKeys = RecordValueKeys::Type;

  struct RecordCounters {  // added to and read; 0 until then
    enum Type : int {
      BuyInAppCountTotal = 95,
      EventJoinCnt,
      AdWatchCount,
      BuyInAppCash,
      InterstitialWatchCount,
      HeartBeartCount,
      TreeCarryCnt,
      OrderClearCnt,
      ProductionClearCnt,
      PurchaseNoAdsRefundAbility7,
      LumberPassPurchaseCtn,
      LumberPremiumPassPurchaseCtn,
      SeasonalTreeCarryCnt,
      SeasonalProductionClearCnt,
      SeasonalOrderClearCnt,
      EventJoinOnceCnt,
      EventJoinCurCnt,
      EventFirstEnterCnt,
      VillageGetHoseCoinCount,
      InviteCount,
      InviteBonusGem,
      GetSkinADCount,
      ShowVillageStarterPack,
      VillageAutoPackCount,
      ShowVillageAutoPack,
      LumberPassResetCount,
      WorkerSkinSet,
      GameShareCount
    };
  };
  using RecordCountKeys = RecordCounters::Type;

  // The words under which the save keeps them.
  static std::string_view recordName(RecordKeys key);
  static std::string_view recordName(RecordCountKeys key);
};
