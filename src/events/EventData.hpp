// The player's progress in the seasonal event. The event's sawmill is a data set of its own, UserDataEvent.
#pragma once
#include "engine/RecordList.hpp"
#include "events/RankBotData.hpp"
#include "game/ItemData.hpp"

#include <string>

class EventData {
public:
  int EventIdx = -1;  // whose sawmill this is, until the player enters another event; row of SeasonalInfo
  int EventTheme = 0;
  bool isWeekInit = true;  // the event's sawmill, missions and rivals are there
  // Another event than before; the next entry builds its sawmill anew. A theme below 1 leaves the old one.
  void SetEventIdx(int idx, int theme);

  int LastPlaySeasonalIdx = -1;
  int LastMileStoneOrder = 0;  // the last one shown; -1 once the rewards are paid
  // What that event has paid already: it goes on when the clock was ahead and is put right.
  int paidMilestones() const;  // so many
  int paidRank() const;        // 0: none
  void setPaidMilestones(int count);
  void setPaidRank(int rank);
  engine::Property<int> MileStoneOrderProperty;
  engine::Property<BigInteger> MileStoneMoneyProperty;

  engine::Property<int> MinigameTicket;
  engine::Property<int> MinigameLuckyPoint;
  GameTime MinigameLastResetTime;
  bool IsMinigameResetEnable();  // once a day

  engine::RecordList<::ItemData> ItemData;
  void AddSeasonalItem(int item, int count);  // unknown ones are ignored
  GameTime NextLuckyWoodTicketTime;

  engine::RecordList<RankBotData> rankBotList;
  engine::Maybe<RankBotData> UserRank;  // the player's row
  std::string myName = "-1";

  // Not saved.
  bool buyContinue = false, lastEventClearPopup = false, weekFirstEventRemaining = false;  // Spare
  int myRanking = -1;
  bool IsShowNoads = false;
};

EventData& eventRecord();  // the player's
