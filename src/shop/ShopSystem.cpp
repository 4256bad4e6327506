/*
 * Runs the shop's day. Once a second it refills whatever a new day has made available, then works
 * out the countdowns that pages and badges read, then ends offers whose time is up. Counts and
 * times of the last use live in ShopData; this class holds the seconds derived from them. Init()
 * also ties the list of bought packages to the running offers, so that a purchase updates them.
 */
#include "shop/ShopSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/RewardDay.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ShopData.hpp"
#include "village/WorkSpaceSystem.hpp"

using Product = Config::ShopProductIdx;

// A product without a row has a limit of 0, so its refill gives nothing.
static int dailyLimit(int product) {
  auto* row = Tables::GetTable<Quenfel::ShopData>().GetData(product);
  return row ? row->daily_limit : 0;
}

void ShopSystem::Init() {
  // Drops the subscriptions of an earlier call; otherwise a second Init() would run
  // AssignPackage() twice for one purchase.
  disposables.clear();
  GameRoot::UserData().grantThrough(Config::RewardType::NoAds, [](int, int, GameType) { ProjectUtility::SetNoAds(); });
  ResetTimer();
  NoAds = ProjectUtility::hasNoAds();
  AssignPackage();
  shopRecord().PurchasePackages.onAdd(disposables, [this](int) { AssignPackage(); });
  SubscribeToOpenPackage();
}

static void allowInviteGift() {
  auto& user = GameRoot::UserData();
  // The record is raised just when nothing is left in it, so unused invitations don't pile up over
  // several days.
  if (user.GetRecordCount(Config::RecordCountKeys::InviteBonusGem) > 0) return;
  user.AddRecordCount(Config::RecordCountKeys::InviteBonusGem, 1);
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::Invite);
}

// Every limited thing has its own stored time and is checked by itself, so one can be renewed
// while another is not due. Main and event boxes are both refilled here, whichever sawmill is
// being played.
void ShopSystem::ResetTimer() {
  RewardDay day("LatestShopDay");
  ResetTime = day.end;
  auto& shop = shopRecord();
  if (day.isNew(shop.VillageBoostRewardResetTime)) shop.ResetBoost(GameType::Village);
  if (day.isNew(shop.AdBoxChargeTime)) {
    shop.ResetADCnt(dailyLimit(Product::FreeBox), 0);
    shop.ResetBoost(GameType::Main);
  }
  if (day.isNew(shop.SeasonalAdBoxChargeTime)) {
    shop.ResetADCnt(dailyLimit(Product::FreeBox), 1);
    shop.ResetBoost(GameType::Event);
  }
  if (day.isNew(shop.DailyFreeBoxResetTime)) shop.DailyFreeBoxCnt = 0;
  if (day.isNew(shop.SeasonalDailyFreeBoxResetTime)) shop.SeasonalDailyFreeBoxCnt = 0;
  if (day.isNew(shop.FreeGemResetTime)) {
    shop.ResetFreeGemCnt(dailyLimit(Product::GetToGem5));
    allowInviteGift();
  }
  if (day.isNew(shop.AdMiniGameCoinChargeTime)) shop.ReSetMiniGameAdCnt(dailyLimit(Product::GetToMiniGame01));
  if (day.isNew(shop.DailyMiniGameCoinResetTime)) shop.DailyMiniGameCnt = 0;
  bool isWorkshopOpen = GameRoot::WorkSpaceSystem().isBuilt();
  // The order of the condition matters: isNew() isn't asked while the workshop is closed, so the
  // managers are not drawn before it is built.
  if (isWorkshopOpen && day.isNew(shop.VillageManagerResetTime)) shop.SetVillageReset();
}

void ShopSystem::UpdateOneSecond() {
  // Comes first because it sets ResetTime and the counts from which updateTimes() computes.
  ResetTimer();
  updateTimes();
  endOffers();
}

// Seconds until the next one of a few a day, between which there are pauses.
static int untilNext(int left, int product, GameTime lastOne, int untilTomorrow) {
  if (left < 1) return untilTomorrow;
  // A full count means that none was taken today, so there is no pause to wait for.
  if (left >= dailyLimit(product)) return 0;
  // Falls below 0 once the pause is over, which readers take as ready. With a pause of 300 seconds
  // and the last one taken 100 seconds ago it gives 200; after 400 seconds it gives -100.
  return DefineExtention::whole("shop_free_box_cooltime") - TimeSystem::GetCurTime().wholeSecondsSince(lastOne);
}

void ShopSystem::updateTimes() {
  auto& shop = shopRecord();
  int untilTomorrow = ResetTime.wholeSecondsSince(TimeSystem::GetCurTime());
  AdBoxTimeProperty = untilNext(shop.boxesForTickets(), Product::FreeBox, shop.boxChargeTime(), untilTomorrow);
  AdMiniGameTimeProperty =
      untilNext(shop.AdMiniGameCoinCount, Product::GetToMiniGame01, shop.AdMiniGameCoinChargeTime, untilTomorrow);
  for (auto* daily : {&FreeBoxRemindTime, &FreeMiniGameTimeProperty, &FreeGemRemindTime}) *daily = untilTomorrow;
  if (GameRoot::WorkSpaceSystem().isBuilt()) VillageRemindResetTime = untilTomorrow;
}

bool ShopSystem::isFreeBoxLeft() const { return shopRecord().freeBoxesTaken() == 0; }
// The time alone won't do: it starts at -1, and with no box left it drops below 1 in the last
// second of the day.
bool ShopSystem::isAdBoxReady() const { return shopRecord().boxesForTickets() > 0 && AdBoxTimeProperty < 1; }
