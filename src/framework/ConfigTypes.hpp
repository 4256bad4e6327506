// The enumerations that the whole game shares, always named through Config: Config::CurrencyID::Cash. They are plain
// numbers: tables and saves hold them as int, so they convert to int by themselves. Each one sits in a struct of its
// own because many share names such as "Currency".
#pragma once
#include "engine/Names.hpp"
#include "framework/BigInteger.hpp"
#include "framework/RecordTypes.hpp"

struct ConfigTypes : RecordTypes {
  // --- rewards and currencies ---
  // The compiler asks for what a new kind needs: what granting it does, its name and its picture. Those of a currency
  // are in its row of Currency.

  struct RewardTypes {
    enum Type : int {
      Currency = 1,    // index: CurrencyID
      Box = 2,         // ItemId
      Manager = 3,     // manager card
      Card = 4,        // manager card
      TimeTrevel = 5,  // ItemId
      TreeCard = 6,    // tree kind
      Package = 7,     // granted by the shop only
      WorkerSkin = 8,  // worker skin
      NoAds = 99,
      MultiRevenue = 100,
      ChapterPass = 101
    };
  };
  using RewardType = RewardTypes::Type;

  struct CurrencyIDs {
    enum Type : int {
      Money = 1,
      Cash = 2,      // gems
      Material = 3,  // biz points, for manager cards
      Nail = 4,
      Paint = 5,
      BuildCoin = 6,  // called jelly in the tables
      AdsTicket = 7,
      LumberStar = 8,
      MiniGameTicket = 9,
      VillageCoin = 10,
      OneTimeCoin = 201
    };
  };
  using CurrencyID = CurrencyIDs::Type;

  struct ItemIds {
    enum Type : int {
      FreeBox = 1,
      PremiumBox = 2,
      FishBox = 3,
      RareWoodBox = 4,
      EpicWoodBox = 5,
      WorkspaceBox = 6,
      TimeTravel10 = 7,
      TimeTravel30 = 8,
      TimeTravel60 = 9,
      LegendBox = 10,
      VillageManagerBox = 11
    };
  };
  using ItemId = ItemIds::Type;

  struct BoxRewards {
    enum Type : int { Rare = 1, Epic, Legend, Material, Cash };
  };
  using BoxReward = BoxRewards::Type;

  struct EventPassRewardTypes {
    enum Type : int { Card = 1 };
  };
  using EventPassRewardType = EventPassRewardTypes::Type;

  // One reward, granted or offered. A negative amount of a currency charges it.
  struct RewardItemData {
    int rewardType;
    int rewardIdx;
    BigInteger rewardValue;
    bool operator==(const RewardItemData&) const = default;
  };

  // --- shop, boxes and cards ---

  struct ShopCategories {
    enum Type : int { Currency = 1, Box, Package, Timetravel, SeasonalPackage };
  };
  using ShopCategory = ShopCategories::Type;

  struct ShopProducts {
    enum Type : int {
      GetToGem5 = 1,
      GetToGem50,
      GetToGem150,
      GetToGem400,
      GetToGem900,
      GetToGem2600,
      GetToFish100 = 101,
      GetToFish400,
      TimeTravel10 = 201,
      TimeTravel30,
      TimeTravel60,
      GetToMiniGame01 = 301,
      GetToMiniGame05,
      GetToMiniGame30,
      AdTicket15 = 1001,
      AdTicket30,
      AdTicket70,
      FreeBox = 10001,
      PremiumBox,
      FishBox,
      WorkspaceBox,
      RareWoodBox,
      EpicWoodBox,
      LegendBox,
      VillageBox,
      softNoAds = 100001,
      vipClub,
      PiggyBankBreak = 100009,
      PiggyBankUpgrade,
      ManagementExpert,
      StarterPackage,
      VillagePiggyBreak = 100021,
      VillagePiggyUpgrade,
      NewPiggyBankBreak = 100027,
      NewPiggyBankUpgrade
    };
  };
  using ShopProductIdx = ShopProducts::Type;

  // Rows of PackageData: offers of the sawmill and the village, and of events.
  struct PackageIdxs {
    enum Type : int {
      None = 0,
      PackageNoadsOrigin = 100002,
      PackagePremiumPass = 100003,
      PackageSpecialOffer = 100004,
      PackageUltimateOffer = 100005,
      PackageWorkSpaceOffer = 100006,  // nails and paint
      PackageNoads52 = 100007,         // no ads, for less
      PackageNoads34 = 100008,
      PackageManagementExpert = 100011,  // doubles the income
      PackageStarterPack = 100012,
      MainOfflineCash = 100023,  // longer naps, for money
      MainOfflineGem = 100024,   // and for gems
      VillageStarter = 100025,
      VillageAuto = 100026,
      MainTruckAutoPack = 100033,
      MainForkLiftAutoPack = 100034,
      MainContractAutoPack = 100035,
      MainSpecialAutoPack = 100036
    };
  };
  using PackageIdx = PackageIdxs::Type;

  struct EventPackageIdxs {
    enum Type : int {
      None = 0,
      PackageEventLuckyWoodSpecialOffer = 100013,
      PackageEventSpecialOffer = 100014,
      PackageEventStarterPack = 100015,
      PackageEventBoostPack = 100016,
      PackageEventProPack = 100017,
      PackageEventPowerPack = 100018,
      PackageEventUltimatePack = 100019,
      PackageEventSuperPackage = 100020,
      PackageEventTruckPackFull = 100029,
      PackageEventTruckPackHot = 100030,
      PackageEventForkliftPackFull = 100031,
      PackageEventForkliftPackHot = 100032
    };
  };
  using EventPackageIdx = EventPackageIdxs::Type;

  struct ShopCardBoxTypes {
    enum Type : int { NormalBox = 1, SpecialBox = 2, DutyBox = 16, AdsBox = 101 };
  };
  using ShopCardBoxType = ShopCardBoxTypes::Type;

  struct CardTypes {
    enum Type : int {
      ADPack = 100001,
      SilverPack,
      GoldPack,
      DeliveryPack,
      nocturnalPack,
      diurnalPack,
      EventADPack = 1100001,
      EventSilverPack,
      EventGoldPack,
      EventDeliveryPack,
      EventNocturnalPack,
      EventDiurnalPack
    };
  };
  using CardType = CardTypes::Type;

  struct CardIdxs {
    enum Type : int { RareCard = 1, EpicCard, LegendCard };
  };
  using CardIdx = CardIdxs::Type;

  // --- the production chain ---

  static constexpr int TreeCapacity = 4;     // units that a log takes (wood grades 1 to 3)
  static constexpr int TreeCutCapacity = 1;  // units that a cut piece takes (grades 4 and 5)

  struct TreeGrades {
    enum Type : int { Unboxing = 1, Peeling, Sawmill, Cut, Sending };  // as felled, debarked, canted, cut, finished
  };
  using TreeGrade = TreeGrades::Type;

  struct TreeStorageTypes {
    enum Type : int {
      Forest_1 = 1,
      Forest_2,
      Forest_3,
      Forest_4,
      Forest_5,
      YardWareHouse_1,
      YardWareHouse_2,
      YardWareHouse_3,
      PeelingMachine_1_Wait,
      PeelingMachine_2_Wait,
      PeelingMachine_1_Complete,
      PeelingMachine_2_Complete,
      LogSaveRoom_1,
      LogSaveRoom_2,
      LogSaveRoom_3,
      WoodCanting_1_Wait,
      WoodCanting_2_Wait,
      WoodCanting_3_Wait,
      WoodCanting_1_Complete,
      WoodCanting_2_Complete,
      WoodCanting_3_Complete,
      WoodCutter_1,
      WoodCutter_2,
      WoodCutter_3,
      WoodSanding_1,
      WoodSanding_2,
      WoodSanding_3,
      WoodSaveRoom_1,
      WoodSaveRoom_2,
      WoodSaveRoom_3
    };
  };
  using TreeStorageType = TreeStorageTypes::Type;

  struct FacilityTypes {
    enum Type : int {
      Debarker_1 = 101,
      Debarker_2,
      Canting_1 = 201,
      Canting_2,
      Canting_3,
      Cutting_1 = 301,
      Cutting_2,
      Cutting_3,
      Sanding_1 = 401,
      Sanding_2,
      Sanding_3,
      Seasonal_Debarker_1 = 10101,
      Seasonal_Debarker_2,
      Seasonal_Canting_1 = 10201,
      Seasonal_Canting_2,
      Seasonal_Canting_3,
      Seasonal_Cutting_1 = 10301,
      Seasonal_Cutting_2,
      Seasonal_Cutting_3,
      Seasonal_Sanding_1 = 10401,
      Seasonal_Sanding_2,
      Seasonal_Sanding_3
    };
  };
  using FacilityType = FacilityTypes::Type;
  // What the number of a machine says:
  static constexpr bool isEventMachine(int facility) { return facility > 10000; }
  static constexpr int machineKind(int facility) { return facility / 100 % 10; }  // 1 to 4, in the order of the work
  static constexpr int machineLine(int facility) { return facility % 100; }       // 1 to 3

  struct FacilityGroups {
    enum Type : int { PeelingGroup = 100, CantingGroup = 200, CuttingGroup = 300, SendingGroup = 400 };
  };
  using FacilityGroup = FacilityGroups::Type;
  struct EventFacilityGroups {
    enum Type : int { PeelingGroup = 10100, CantingGroup = 10200, CuttingGroup = 10300, SendingGroup = 10400 };
  };
  using EventFacilityGroup = EventFacilityGroups::Type;

  struct VehicleUpgradeTypes {  // the rows of the vehicle page
    enum Type : int {
      Truck_Upgrade,
      Truck_Purchase,
      ForkLift_1001_Upgrade,
      ForkLift_1002_Upgrade,
      ForkLift_1003_Upgrade,
      ForkLift_1003_Add,
      ForkLift_1004_Upgrade,
      ForkLift_1004_Add,
      ForkLift_Delivery_Upgrade,
      End
    };
  };
  using VehicleUpgradeType = VehicleUpgradeTypes::Type;
  static VehicleUpgradeType GetUpgradeType(int vehicleidx, bool isuppgrade);  // the row of a yard forklift

  // --- managers, costumes and skins ---

  struct ManagerTypes {  // what a manager card works on
    enum Type : int {
      none,
      Debarker,
      Sawmill,
      Cutting,
      Sanding,
      Drive,
      Storage,
      Sale,
      Super,
      Workspace,
      ForkLift,
      WorkspaceStorage,
      VillageEstate,
      VillageManage
    };
  };
  using ManagerType = ManagerTypes::Type;

  struct ManagerCategories {
    enum Type : int { All, Production, Sale, Super, Workspace, Village };
  };
  using ManagerCategory = ManagerCategories::Type;

  struct ManagerGrades {
    enum Type : int { Rare = 1, Epic, Legend, Length };
  };
  using ManagerGrade = ManagerGrades::Type;

  struct ManagerGameTypes {
    enum Type : int { Main, Event, Village };
  };
  using ManagerGameType = ManagerGameTypes::Type;

  struct ManagerAutoTypes {  // the cards that automate something
    enum Type : int { Truck = 12, DeliveryVehicle, SaveWoodRoom, DeliveryWorkspaceVehicle };
  };
  using ManagerAutoType = ManagerAutoTypes::Type;

  struct StaffTypes {
    enum Type : int { Cashier = 1, Chef, Manager, StaffRobot, StaffLegend };
  };
  using StaffType = StaffTypes::Type;
  static StaffType GetStaffType(int managerIdx);  // Spare; by its number of digits

  struct CostumePartsTypes {
    enum Type : int { Hair = 1, Body, Hand };
  };
  using CostumeParts = CostumePartsTypes::Type;

  struct CostumeGrades {
    enum Type : int { Common = 1, UnCommon = 2, Rare = 3, Epic = 4, Legendary = 7, Mystic = 11 };
  };
  using CostumeGrade = CostumeGrades::Type;

  struct SkinStatTypes {
    enum Type : int { None = 1, IncreaseIncome, OptimizeTime };
  };
  using SkinStatType = SkinStatTypes::Type;

  // --- events, contents, notifications and UI ---

  struct EventTypes {
    enum Type : int { None, StageMap, Sewing };
  };
  using EventType = EventTypes::Type;

  struct LocalPushTypes {
    enum Type : int { OfflineRewardMax = 1, FreeBox, DailyResetTime, SeasonalOpen, SeasonalEnd };
  };
  using LocalPushType = LocalPushTypes::Type;

  struct ContentsOpenTypes {  // what opens with progress
    enum Type : int {
      ability = 1,
      costume,
      hitmenu,
      boost,
      adsupply,
      shop,
      adsticket,
      helper,
      review,
      eventopen,
      eventmap,
      eventpackage,
      quickupgrade,
      attendance,
      seller,
      ability_gem_ratio,
      openslot_ad,
      chapterpass,
      treat,
      monthlypayment,
      interstitialad,
      navi = 25,
      package,
      ManagerCard,
      Option,
      StarReward,
      AdsCardBox,
      NormalCardBox,
      SpecialCardBox,
      DutyCardBox,
      AutoTuto,
      WorldMapHUD,
      UpgradeCurrencyHUD
    };
  };
  using ContentsOpenType = ContentsOpenTypes::Type;

  struct FloatingUIDepths {  // a higher one draws on top
    enum Type : int {
      DeskPlus = 1,
      ManagerSlotUI,
      OrderUI,
      ItemValue,
      PriceUp,
      Progress,
      RapidUI,
      SellerUI,
      ArrowUI,
      AddMachine,
      UpgradeUI,
      InGameManagerStatusUI,
      InGameQuickTreat,
      InGameAutoUI,
      InGameManagerUnLockUI,
      InGameSpeachBubble,
      InGameOpenSlotUI,
      InGameOpenSlotUI_Build,
      InGameVehicleCoolTimeUI,
      InGameBuildingSign,
      InGameLegendaryManagerGemUI
    };
  };
  using FloatingUIDepth = FloatingUIDepths::Type;

  struct AtlasTypes {
    enum Type : int { Stage, Common, Character };
  };
  using AtlasType = AtlasTypes::Type;

  struct ReservationGames {  // other games of the house that a player can share
    enum Type : int { VAZOROZIDER, ROOKWELL, MAX };
  };
  using INHOUSE_RESERVATION = ReservationGames::Type;

  struct Languages {  // the names are also the columns of the texts and the save's word for the language
    // clang-format off
    enum Type : int {
      en, ko, ja, es, ptbr, th, tw, vi, bg, cn, cs, da, nl, et, fi, fr, de, el, hu, id, it, lv, lt, no, pl, pt, ro, ru,
      sk, sl, sv, tr, ua
    };
    // clang-format on
  };
  using Language = Languages::Type;
  static constexpr auto& languageNames() { return engine::namesOf<Language>; }

  static constexpr const char* FernbiteLastVersion = "FernbiteLastVersion";  // preference: the version last seen
  static constexpr const char* ReplaceForceUpdateVersion = "version_aos";    // constant: the lowest version accepted
};
