#include "shop/ShopSystem.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ShopData.hpp"

#include <algorithm>

using Product = Config::ShopProductIdx;

static ShopData& shopData() { return *GameRoot::UserData().ShopData; }
static int dailyLimit(int product) {
  auto* row = Tables::GetTable<Quenfel::ShopData>().GetData(product);
  return row ? row->daily_limit : 0;
}

void ShopSystem::Init() {
  GameRoot::UserData().grantThrough(Config::RewardType::NoAds, [](int, int) { ProjectUtility::SetNoAds(); });
  ResetTimer();
}

// No day's gifts come twice, however often the clock goes back and forth between days.
static bool hadThisDay(GameTime dayBegan) {
  int day = int(dayBegan.secondsSince({}) / StoredTime::oneDay);
  int& latest = GameRoot::UserData().RecordValue.add("LatestShopDay");
  if (day == latest) return true;
  latest = std::max(latest, day);
  return false;
}

void ShopSystem::ResetTimer() {
  GameTime now = TimeSystem::GetCurTime();
  auto date = now.calendar();
  GameTime today = GameTime::of(date.year, date.month, date.day, DefineExtention::whole("daily_reward_reset_time"));
  ResetTime = now < today ? today : today.plusSeconds(StoredTime::oneDay);

  GameTime dayBegan = ResetTime.plusSeconds(-StoredTime::oneDay);
  bool hadIt = hadThisDay(dayBegan);
  auto isNewDay = [&](GameTime& stored) {
    bool isFirst = !stored;
    return StoredTime::isNewDay(stored, dayBegan) && (isFirst || !hadIt);
  };
  auto& shop = shopData();
  if (isNewDay(shop.VillageBoostRewardResetTime)) shop.ResetBoost(GameType::Village);
  if (isNewDay(shop.AdBoxChargeTime)) {
    shop.ResetADCnt(dailyLimit(Product::FreeBox), 0);
    shop.ResetBoost(GameType::Main);
  }
  if (isNewDay(shop.SeasonalAdBoxChargeTime)) {
    shop.ResetADCnt(dailyLimit(Product::FreeBox), 1);
    shop.ResetBoost(GameType::Event);
  }
  if (isNewDay(shop.DailyFreeBoxResetTime)) shop.DailyFreeBoxCnt = 0;
  if (isNewDay(shop.SeasonalDailyFreeBoxResetTime)) shop.SeasonalDailyFreeBoxCnt = 0;
  if (isNewDay(shop.FreeGemResetTime)) shop.ResetFreeGemCnt(dailyLimit(Product::GetToGem5));
}

void ShopSystem::UpdateOneSecond() {
  ResetTimer();
  updateTimes();
  using Badges = GameNotificationSystem;
  for (auto badge : {Badges::FreeBox, Badges::FreeCash, Badges::ShopUsableItem})
    GameRoot::GameNotification().UpdateNotification(badge);
}

void ShopSystem::updateTimes() {
  GameTime now = TimeSystem::GetCurTime();
  int untilTomorrow = int(ResetTime.secondsSince(now));
  int sinceLastBox = int(now.secondsSince(shopData().boxChargeTime()));
  int left = shopData().boxesForTickets();
  if (left < 1)
    AdBoxTimeProperty = untilTomorrow;
  else if (left >= dailyLimit(Product::FreeBox))
    AdBoxTimeProperty = 0;
  else
    AdBoxTimeProperty = DefineExtention::whole("shop_free_box_cooltime") - sinceLastBox;
  FreeGemRemindTime = untilTomorrow;
}

bool ShopSystem::isFreeBoxLeft() const { return shopData().freeBoxesTaken() == 0; }
bool ShopSystem::isTicketBoxReady() const { return shopData().boxesForTickets() > 0 && AdBoxTimeProperty < 1; }
