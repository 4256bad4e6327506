// The player's progress in the seasonal event. The event's sawmill is a data set of its own, UserDataEvent.
#pragma once
#include "engine/RecordList.hpp"
#include "framework/BigInteger.hpp"
#include "framework/TimeSystem.hpp"
#include "game/ItemData.hpp"

#include <algorithm>
#include <string>

// One row of the ranking: a simulated rival or the player.
class RankBotData : public engine::Tracked {
public:
  int botId = 0;
  int group = 0;  // row of SeasonalRankBot
  int moneyMultiple = 0;
  BigInteger curMoney, lastUserMoney;
  std::string name;
  GameTime playEndTime, lastCheckTime;
  bool isUserRank = false;

  // Not saved; a rival takes them from its group again.
  int ranking = -1;
  int multiplePer = -1, checkInterval = -1, offlineMultiPer = -1;
  int offlineMultiple = 1;
};

class EventData {
public:
  int EventIdx = -1;  // row of SeasonalInfo
  int EventTheme = 0;
  int LastMileStoneOrder = 0;  // the last one shown; -1 once the rewards are paid
  int LastPlaySeasonalIdx = -1;
  engine::Property<int> MileStoneOrderProperty;
  engine::Property<BigInteger> MileStoneMoneyProperty;
  engine::Property<int> MinigameTicket;
  engine::Property<int> MinigameLuckyPoint;
  GameTime MinigameLastResetTime;
  bool IsMinigameResetEnable() {  // once a day
    GameTime now = TimeSystem::GetCurTime();
    MinigameLastResetTime = std::min(MinigameLastResetTime, now);  // the clock may have been wrong then
    return !MinigameLastResetTime || now >= ProjectUtility::GetNextResetTime(MinigameLastResetTime);
  }
  bool isWeekInit = true;
  engine::RecordList<::ItemData> ItemData;
  void AddSeasonalItem(int item, int count) {
    if (auto* held = ItemData.find([item](auto& one) { return one.ItemIdx == item; }))
      held->AddCount(count);
    else if (count > 0)
      ItemData.add(item, count);
  }
  GameTime NextLuckyWoodTicketTime;
  engine::RecordList<RankBotData> rankBotList;
  engine::Maybe<RankBotData> UserRank;  // the player's row
  std::string myName = "-1";

  // Not saved.
  bool buyContinue = false;
  int LastEnterStageMapEventIdx = -1;
  bool lastEventClearPopup = false, weekFirstEventRemaining = false;
  int myRanking = -1;
  bool IsShowNoads = false;
};
