/*
 * Works out a rival's money only when it is asked for. Set draws a pace and the moment at which
 * the rival stops, Refresh turns the time since the last look into whole checks, and earn rolls
 * the dice for each of them. The player's row skips all this and copies the real earnings.
 */
#include "events/RankBotData.hpp"

#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/NewStageRecords.hpp"

#include <algorithm>

static int drawn(int from, int to) { return Random::between(from, to + 1); }
static bool happens(int percent) { return drawn(1, 100) <= percent; }
// Multiplies first, since 5 / 100 in whole numbers is 0: 5 percent of 250 is 1250 / 100 = 12.
static BigInteger share(const BigInteger& money, int percent) { return money * percent / 100; }

void RankBotData::Set(int id, const std::string& text, const Quenfel::SeasonalRankBotData& row,
                      const BigInteger& userMoney, int secondsLeft) {
  botId = id;
  name = text;
  group = row.group;
  moneyMultiple = drawn(row.gold_multiple_min, row.gold_multiple_max);
  curMoney = startMoneyOfAnEvent;
  lastUserMoney = userMoney;
  lastCheckTime = TimeSystem::GetCurTime();
  // The draw is in percent: 60 with 1000 seconds left ends the play after 600.
  playEndTime = lastCheckTime.plusSeconds(float(drawn(row.time_per_min, row.time_per_max)) / 100 * float(secondsLeft));
  SetTableData(row);
}

void RankBotData::SetTableData(const Quenfel::SeasonalRankBotData& row) {
  multiplePer = row.multiple_per;
  checkInterval = row.multiple_time;
  offlineMultiPer = row.user_offline_multiple_per;
  offlineMultiple = row.user_offline_multiple;
}

void RankBotData::CreateRefresh() { curMoney += share(curMoney, moneyMultiple); }

void RankBotData::Refresh(const BigInteger& userMoney) {
  // Start money is added here because rivals began with it too, so both compare fairly.
  if (isUserRank) {
    curMoney = userMoney + startMoneyOfAnEvent;
    return;
  }
  if (lastCheckTime >= playEndTime) return;
  // -1 means that the table's values are not loaded yet. Without a row the rival stays as it is,
  // and so does its time.
  if (checkInterval == -1) {
    auto* row = Tables::GetTable<SeasonalRankBot>().GetData(group);
    if (!row) return;
    SetTableData(*row);
  }
  GameTime now = TimeSystem::GetCurTime();
  lastCheckTime = std::min(lastCheckTime, now);  // the clock may have been wrong then
  if (checkInterval < 1 || now < lastCheckTime.plusMinutes(checkInterval)) return;

  int interval = checkInterval * 60;
  int elapsed = std::min(now, playEndTime).wholeSecondsSince(lastCheckTime);
  // With checks every 10 minutes and 25 gone, two are earned and the time is set 5 minutes back.
  lastCheckTime = now.plusSeconds(-(elapsed % interval));  // the rest counts next time
  earn(elapsed / interval, userMoney);
}

// While the player earns, rivals keep up. Else they live on what they have.
void RankBotData::earn(int checks, const BigInteger& userMoney) {
  // Must be compared before the next line overwrites the old amount.
  bool isUserEarning = userMoney > lastUserMoney;
  lastUserMoney = userMoney;
  BigInteger gain = share(userMoney, moneyMultiple);
  for (; checks > 0; --checks) {
    if (!happens(multiplePer)) continue;
    if (isUserEarning) {
      curMoney += gain;
      continue;
    }
    curMoney += share(curMoney, moneyMultiple);
    if (happens(offlineMultiPer)) curMoney += share(curMoney, offlineMultiple);
  }
}
