/*
 * Fills a UserDataSystem with random values, to give save tests a state worth writing. play()
 * hands both sawmills and the other records to helpers, whose values all come from upTo() and so
 * from one seeded generator. The draws form a single sequence: one more draw in a helper changes
 * everything after it for the same seed. List entries are made by some(), whose running index
 * serves to build distinct keys. The Tables must have been created before play(), because the
 * storages and vehicles are made from their rows.
 */
#pragma once
#include "events/EventData.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "platform/AskedLetterData.hpp"
#include "shop/ShopData.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"

#include <random>

// Plays the game badly but thoroughly: every record gets values that the game could have given it. "much" is how many
// entries the lists get at most.
class RandomPlayer {
public:
  explicit RandomPlayer(unsigned seed, int much = 8) : random_(seed), much_(much) {}

  void play(UserDataSystem& user) {
    playSawmill(*user.mainData, true);
    playSawmill(*user.eventData, false);
    user.mainData->StageData.StageIdx = upTo(5) + 1;
    playPass(*user.mainData);
    playPossessions(user);
    playWorkshop(*user.WorkSpaceData);
    playVillage(*user.VillageData);
    playEvent(*user.userEventData);
    playShop(*user.ShopData);
  }

private:
  // Both ends are included: upTo(2) gives 0, 1 or 2. Hence the + 1 below where a value starts at
  // 1, and the - 1 where it may also be -1.
  int upTo(int most) { return std::uniform_int_distribution(0, most)(random_); }
  bool coin() { return upTo(1) == 1; }
  // Half of the times stay at their default. The others lie up to 997 * 10^9 ticks after a fixed
  // start, a product that needs the cast to int64_t before the multiplication.
  GameTime time() {
    return coin() ? GameTime{} : GameTime{638'000'000'000'000'000 + int64_t(upTo(1'000'000'000)) * 997};
  }
  BigInteger money() {
    BigInteger value = upTo(1'000'000);
    // Each round multiplies by about a million: 5 with one round that draws 7 becomes 5 *
    // 1'000'003 + 7 = 5'000'022. From the largest start, two rounds reach about 10^18 and a third
    // no longer fits into 64 bits, so large numbers are covered too.
    for (int i = upTo(8); i > 0; --i) value = value * 1'000'003 + upTo(1000);
    return coin() ? value : 0;
  }
  template <class Do>
  void some(Do act) {
    // The count is drawn once, before the first entry, and may be 0, so empty lists occur as well.
    // With much_ = 3 the index runs at most from 0 to 2.
    for (int i = 0, count = upTo(much_); i < count; ++i) act(i);
  }

  // The values in braces are drawn from left to right, an order that the language fixes.
  TreeInfoData piece() { return {upTo(9) + 1, upTo(4) + 1, upTo(2) + 1}; }
  template <class Wood>
  void fill(Wood& wood) {
    // PushTree takes this as its fourth argument; the value is not used here.
    int row;
    some([&](int) {
      auto p = piece();
      wood.PushTree(p.treeIdx, p.treeGrade, p.lineIdx, row);
    });
  }

  void playSawmill(IUserDataMode& sawmill, bool isMain) {
    StageData& stage = sawmill.StageData;
    sawmill.Money = money();
    sawmill.Material = upTo(100'000);
    sawmill.LastLoginTime = time();
    sawmill.BoostEndTime = time();
    // The two sawmills get separate key ranges, from 10 and from 1010 upwards.
    some([&](int i) { sawmill.ManagerCardData.add((isMain ? 10 : 1010) + i, upTo(50), upTo(9), coin()); });
    some([&](int i) { sawmill.TreeSkinData.add(i + 1, upTo(20), upTo(20)); });
    some([&](int i) {
      auto& truck = sawmill.InGameTruckDataList.add(i + 1);
      some([&](int) { truck.TreeList.push_back(piece()); });
    });
    // 7 and 101 have no common factor, so the keys differ for the first 101 entries. From the
    // sixteenth entry on they are no longer ascending: 14 gives 98, then 15 gives 105 % 101 = 4.
    some([&](int i) { sawmill.MissionDataDic.add(i * 7 % 101, i * 7 % 101, money(), coin()); });
    sawmill.MissionOrderArray = {upTo(30), upTo(30), upTo(30)};

    for (auto& row : Tables::GetTable<TreeStorage>().DataList()) {
      auto& storage = stage.StorageData.add(row.index);
      // The storage is created by its kind before fill() pushes wood into it.
      StorageData::isSaveRoom(row.index) ? storage.SaveRoomCreate(row.index, isMain) : storage.Create(row.index);
      fill(storage);
    }
    // Each row gets one or two vehicles. With two, order 1 is added before order 0, and the order
    // is part of the key, so they do not collide.
    for (auto& row : Tables::GetTable<VehicleStat>().DataList())
      for (int order = upTo(1); order >= 0; --order) {
        auto& vehicle = stage.VehicleData.add(StageData::VehicleJoinKey(row.index, order));
        vehicle.Create(row.index, upTo(30), order);
        fill(vehicle);
      }
    // The keys fall, 403, 392, 381 and so on, so the order of adding is not the sorted order.
    some([&](int i) { stage.FacilityDataDic.add(403 - i * 11, 403 - i * 11, upTo(300), upTo(30)); });
    some([&](int i) {
      auto& tree = stage.ForestTreeData.add(i);
      tree.Order = i;
      tree.State = upTo(6);
      tree.ForestIdx = upTo(4) + 1;
      tree.TreeIdx = upTo(4) + 1;
      tree.growTime = upTo(60);
    });
    some([&](int i) { stage.PurchaseForestList.add(i + 1, upTo(5) + 1); });
    some([&](int i) { stage.VehicleUpgradeList.add(1001 + i, upTo(30), upTo(2)); });
    stage.TruckCount = upTo(3) + 1;
    stage.AdLogs = upTo(50);
    playCats(stage.StageUnitData.Worker, stage.StageUnitData.WorkerInGameUnitList);
    playCats(stage.StageUnitData.Planter, stage.StageUnitData.PlanterInGameUnitList);
    playOrders(stage.OrderData);
  }

  void playCats(StageUnitData::UnitData& unit, std::vector<StageUnitData::InGameUnitData>& cats) {
    unit.level = upTo(30) + 1;
    // The conversion to float comes before the division and keeps the fraction: 10 / 7 gives about
    // 1.43, not 1. The second coordinate is zero or negative.
    some([&](int i) { cats.push_back({float(upTo(900)) / 7, -float(upTo(900)) / 3, upTo(4) + 1, i}); });
    // Taken from the list instead of drawn, so that the count and the entries agree.
    unit.count = int(cats.size());
  }

  void playOrders(OrderData& orders) {
    orders.OrderSystemState = upTo(7);
    orders.AutoOrderState = upTo(7);
    orders.WorkspaceOrderState = upTo(7);
    // About half of the orders keep what they had, so untouched and filled orders are saved side
    // by side.
    for (auto* order : {&orders.DeliveryOrderInfo1, &orders.DeliveryOrderInfo2, &orders.DeliveryOrderInfo3,
                        &orders.AutoOrderInfo, &orders.WorkspaceOrderInfo})
      if (coin())
        *order = {upTo(2),  upTo(1), upTo(9), upTo(4), upTo(90), money(), upTo(9),
                  upTo(90), upTo(9), upTo(1), upTo(1), upTo(90), upTo(1)};
    some([&](int) { orders.PackagingStorageTreeList.push_back(piece()); });
  }

  void playPass(UserDataMain& sawmill) {
    auto& pass = sawmill.LumberPassData;
    some([&](int i) { pass.LumberPassInfoDic.add(i + 1, i + 1, upTo(2), upTo(2)); });
    some([&](int i) { pass.LumberMissionInfoDic.add(i + 1, i + 1, money(), upTo(9), coin()); });
    pass.LumberStarProperty = upTo(100);
    pass.LumberPassRankPreperty = upTo(30);
    pass.MissionResetRemindTime = time();
    pass.LumberStarPurchaseCount = upTo(3);
    pass.IsPremiumProperty = coin();
    pass.StartAccessTime = time();
    // From -1 to 35.
    pass.LegendManagerIdx = upTo(36) - 1;
    auto& delivery = sawmill.SpecialDeliveryData;
    delivery.DailyFreeBoxCtn = upTo(2);
    delivery.DailyAds_1_BoxCtn = upTo(2);
    delivery.DailyAds_2_BoxCtn = upTo(2);
    delivery.DailyGem_1_BoxCtn = upTo(2);
    delivery.DailyGem_2_BoxCtn = upTo(2);
    delivery.DailyGem_3_BoxCtn = upTo(2);
    delivery.ResetRemindTime = time();
    delivery.DeliveryLevelProperty = upTo(9) + 1;
    delivery.DeliveryExperienceProperty = upTo(90);
    auto& bank = sawmill.PiggyBankData;
    bank.PiggyBankLevelProperty = upTo(5) + 1;
    bank.PiggyBankSaveGemProperty = upTo(900);
    bank.ResetRemindTime = time();
    bank.PiggyBankVersion = upTo(2) - 1;
    // Falling keys again, which stay above 0 as long as much_ is at most 36.
    some([&](int i) { sawmill.LegendManagerCoolTimeDict.add(36 - i) = time(); });
  }

  void playPossessions(UserDataSystem& user) {
    user.Cash = upTo(1'000'000);
    user.AdsTicket = upTo(100);
    user.BuildCoin = upTo(10'000);
    some([&](int i) { user.BuyInappIds.add("product_" + std::to_string(i)); });
    some([&](int i) { user.Tutorial.push_back(std::to_string(i + 1)); });
    some([&](int i) { user.ItemData.add(i + 1, upTo(9)); });
    some([&](int i) { user.AskedLetters.push_back({"someone", std::to_string(i), {{1, i, money()}}}); });
    some([&](int i) { user.InviteUserReward.push_back(i); });
    some([&](int i) { user.HasSkinIdxs.add(i * 3); });
    some([&](int i) { user.WorkerSkinData.add(101 + i, 101 + i, upTo(20)); });
    some([&](int i) { user.AddRecordCount(Config::RecordCountKeys::GetSkinADCount, upTo(9), std::to_string(i)); });
    // The keys run from 11 to 37. With more than 27 entries they start over, and index 27 sets key
    // 11 a second time.
    some([&](int i) { user.SetRecordValue(Config::RecordKeys(i % 27 + 11), upTo(9)); });
    some([&](int i) {
      auto& event = user.OneTimeEvents.add();
      // Comes before the assignments, so the drawn values stand whatever it sets.
      event.CreateNew(i + 1);
      event.Level = upTo(6);
      event.Point = upTo(6);
      event.SavePoint = upTo(60);
      event.isFirstOpen = coin();
      event.enterCount = upTo(9);
    });
    user.Bgm = coin();
    user.Effect = coin();
    user.Vib = coin();
    user.SlowGraphic = coin();
    user.AutoFelling = coin();
    user.SubscribeOrder = coin();
    // Takes ua as the highest value of the enumeration and includes it.
    user.Language = Config::Language(upTo(Config::Language::ua));
    // The + 1 keeps the number from being 0.
    user.UUID = upTo(1'000'000) + 1;
    user.SkinAdTime = time();
    user.NextReservationTime = time();
    user.NextReservationRedDotTime = time();
    user.NextInviteRedDotTime = time();
  }

  void playWorkshop(WorkSpaceData& workshop) {
    workshop.ConstructionCntProerty = upTo(2);
    workshop.TreeCntProperty = upTo(900);
    workshop.NailProperty = upTo(900);
    workshop.PaintProperty = upTo(900);
    workshop.StartBuildTime = time();
    workshop.SkipTime = time();
    workshop.OrderRefreshTime = time();
    // Always three orders, whatever much_ is, because the selection below counts on them.
    for (int i = 0; i < 3; ++i)
      workshop.OrderList.push_back({upTo(30), i, upTo(5), upTo(5), money(), coin(), time(), time(), upTo(9) - 1});
    // Either -1 or the position of one of the three orders above.
    workshop.SelectOrderIdx = upTo(3) - 1;
    workshop.CurBuildState = upTo(2);
    // Starts with 1 and goes on with 2, 3 and so on, so the list is never empty and holds no
    // number twice.
    workshop.UnLockOrderList = {1};
    some([&](int i) { workshop.UnLockOrderList.push_back(i + 2); });
    some([&](int) { workshop.OrderCompleteList.push_back(upTo(9)); });
    workshop.OrderBuildStep = upTo(9);
    workshop.TargetBuildStep = upTo(9);
  }

  void playVillage(VillageData& village) {
    village.VillageCoinProperty = money();
    some([&](int i) { village.ItemData.add(i + 1, upTo(9)); });
    // The key falls from 9 and is repeated inside the entry, so both have to be given the same
    // value.
    some([&](int i) { village.VillageAreaDict.add(9 - i, upTo(2), 9 - i, time()); });
    some([&](int i) { village.VillageHouseDict.add(i, i, time(), upTo(9), upTo(9), money(), upTo(3)); });
    some([&](int i) { village.VillageObjList.add(i * 2); });
    village.shopResetTime = time();
    village.LastLoginTime = time();
    // Half of the villages keep their name as it is. The others get plain ASCII or bytes outside
    // it, so both kinds of text go through the save.
    if (coin()) village.villageName = coin() ? "Katzenhausen" : "\xeb\xa7\x88\xec\x9d\x84";
    village.BoostEndTime = time();
    some([&](int i) { village.StatueList.add(i + 1, coin()); });
    some([&](int i) { village.VillageStatueDict.add(i, i, upTo(9)); });
  }

  void playEvent(EventData& event) {
    event.EventIdx = upTo(9);
    event.EventTheme = upTo(3);
    event.LastMileStoneOrder = upTo(20) - 1;
    event.LastPlaySeasonalIdx = upTo(9) - 1;
    event.MileStoneOrderProperty = upTo(20);
    event.MileStoneMoneyProperty = money();
    event.MinigameTicket = upTo(9);
    event.MinigameLuckyPoint = upTo(120);
    event.MinigameLastResetTime = time();
    event.isWeekInit = coin();
    event.NextLuckyWoodTicketTime = time();
    some([&](int i) { event.ItemData.add(i + 1, upTo(9)); });
    some([&](int i) {
      auto& row = event.rankBotList.add();
      row.botId = i;
      row.group = upTo(5);
      row.moneyMultiple = upTo(300);
      row.curMoney = money();
      row.lastUserMoney = money();
      row.name = "Rival " + std::to_string(i);
      row.playEndTime = time();
      row.lastCheckTime = time();
      // Just the first row is the user's, so there is one such row unless the list is empty.
      row.isUserRank = i == 0;
    });
    if (coin()) event.myName = "Mieze";
  }

  void playShop(ShopData& shop) {
    some([&](int i) { shop.activePackageDatas.add(100'001 + i, time()); });
    // Counts down where the line above counts up: with 30 entries, both cover 100'001 to 100'030
    // in opposite directions.
    some([&](int i) { shop.PurchasePackages.add(100'030 - i); });
    // The pointers in one braced list must have the same type, or the loop does not compile. A
    // field of another type needs a loop of its own.
    for (auto* counter : {&shop.AdBoxCount, &shop.AdMiniGameCoinCount, &shop.SeasonalAdBoxCount}) *counter = upTo(6);
    for (auto* at :
         {&shop.AdBoxChargeTime, &shop.AdMiniGameCoinChargeTime, &shop.SeasonalAdBoxChargeTime, &shop.FreeGemResetTime,
          &shop.VillageBoostRewardResetTime, &shop.DailyFreeBoxResetTime, &shop.DailyMiniGameCoinResetTime,
          &shop.SeasonalDailyFreeBoxResetTime, &shop.VillageManagerResetTime})
      *at = time();
    for (auto* count : {&shop.FreeGemCnt, &shop.BoostGiftCnt, &shop.SeasonalBoostGiftCnt, &shop.VillageBoostGiftCnt,
                        &shop.DailyFreeBoxCnt, &shop.SeasonalDailyFreeBoxCnt, &shop.DailyMiniGameCnt})
      *count = upTo(5);
    for (auto* flag : {&shop.BoostReward, &shop.SeasonalBoostReward, &shop.VillageBoostReward, &shop.NoAdsFirstSale})
      *flag = coin();
    for (int slot = 0; slot < 3; ++slot) {
      // From -1 to 19, and the count below from -1 to 4.
      shop.VillageManagerSlots[slot] = upTo(20) - 1;
      shop.VillageManagerPurchaseCnt[slot] = upTo(5) - 1;
    }
  }

  std::mt19937 random_;
  int much_;
};
