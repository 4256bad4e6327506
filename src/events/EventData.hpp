// The player's progress in the seasonal event. The event's sawmill is a data set of its own, UserDataEvent.
#pragma once
#include "engine/RecordList.hpp"
#include "events/RankBotData.hpp"
#include "framework/TimeSystem.hpp"
#include "game/ItemData.hpp"

#include <algorithm>
#include <string>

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
  bool isWeekInit = true;  // the event's sawmill, missions and rivals are there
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

  // Another event than before; the next entry builds its sawmill anew. A theme below 1 leaves the old one.
  void SetEventIdx(int idx, int theme) {
    EventIdx = idx;
    if (theme > 0) EventTheme = theme;
    isWeekInit = buyContinue = lastEventClearPopup = weekFirstEventRemaining = false;
  }

  // Not saved.
  bool buyContinue = false;
  int LastEnterStageMapEventIdx = -1;
  bool lastEventClearPopup = false, weekFirstEventRemaining = false;
  int myRanking = -1;
  bool IsShowNoads = false;
};
