// The sawmill of a seasonal event: built when the player enters an event for the first time, kept until it is over.
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/NewStageRecords.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "shop/ShopData.hpp"
#include "stage/InGameSystem.hpp"

static constexpr int eventOffers = 1;  // the type of such packages

static void beginRecord(EventData& record) {
  auto& events = GameRoot::EventSystem();
  record.SetEventIdx(events.CurOpenedEventIdx, events.CurOpenedEventTheme());
  record.MileStoneOrderProperty = 0;
  record.MileStoneMoneyProperty = 0;
  record.ItemData.clear();
  // A new event grants one ticket at once, while points and milestones start at zero.
  record.MinigameTicket = 1;
  record.MinigameLuckyPoint = 0;
  record.rankBotList.clear();
}

// What was bought for the last event can be bought again.
static void endOldOffers(ShopData& shop) {
  for (auto& package : Tables::GetTable<Quenfel::PackageData>().DataList()) {
    // Packages of other types keep their offers and purchases.
    if (package.type_idx != eventOffers) continue;
    shop.forgetOffer(package.idx);
    shop.PurchasePackages.remove(package.idx);
  }
}

static void countJoining(UserDataSystem& user) {
  using Counts = Config::RecordCountKeys;
  using Values = Config::RecordKeys;
  user.SetRecordValue(Values::OpenSeasonalTruckFull, -1);
  user.SetRecordValue(Values::OpenSeasonalForkLiftFull, -1);
  for (auto key : {Counts::EventJoinOnceCnt, Counts::SeasonalOrderClearCnt, Counts::SeasonalTreeCarryCnt,
                   Counts::SeasonalProductionClearCnt})
    user.ResetRecordCount(key);
  // Not among the counts reset above, so it adds up over events, while EventJoinOnceCnt starts
  // over with each.
  user.AddRecordCount(Counts::EventJoinCnt, 1);
  user.SetRecordValue(Values::EventNonContinuityFailed, 0);
}

// Starts the event's sawmill afresh and wipes what the last event left in it. prepareEventStage
// comes here only while the record is not marked with isWeekInit.
void InGameSystem::NewEventStage() {
  auto& user = GameRoot::UserData();
  auto& sawmill = *user.eventData;
  sawmill.UpdatedData.clear();
  sawmill.Money = startMoneyOfAnEvent;
  beginRecord(eventRecord());  // after the money, which is not earned
  sawmill.Material = 0;
  sawmill.StageData.setStagePlayTime(0);
  sawmill.ManagerCardData.clear();
  user.SyncHUDCurrency(-1);
  shopRecord().ResetBoost(GameType::Event);
  endOldOffers(shopRecord());

  // Every truck in the list loses its load, also those beyond the single one that the new stage
  // starts with.
  for (auto& truck : sawmill.InGameTruckDataList) truck.TreeList.clear();
  sawmill.StageData.TruckCount = 1;
  beginSawmill(sawmill.StageData, false);
  sawmill.StageData.StageUnitData.Worker.AddUnit();
  IsNextGameStageStorageTree = true;

  GameRoot::MissionSystem().EventStartMissionOrder(GameRoot::EventSystem().CurOpenedEventTheme());
  countJoining(user);
  sawmill.LastLoginTime = TimeSystem::GetCurTime();
  // Saved last, so that the record holds the finished stage with its orders and counts.
  user.Save(true);
}

void InGameSystem::prepareEventStage() {
  auto& user = GameRoot::UserData();
  // The theme may differ from the last event's, so it is set on both paths, before a new stage is
  // built on this data.
  user.eventData->StageData.SetStageIdx(GameRoot::EventSystem().CurOpenedEventTheme());
  // Coming back to a running event must not reset its money and trucks, so a stage that is marked
  // as begun is only validated.
  if (eventRecord().isWeekInit)
    ProjectUtility::ValidateEventData();
  else
    NewEventStage();
}
