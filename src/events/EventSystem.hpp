// Seasonal events: each is played in a sawmill of its own for twelve days. This system knows the calendar, ends what is
// over and ranks the player among the rivals; EventData is what the player has reached. Ask here what is on, or when:
//
//   if (GameRoot::EventSystem().isEnableEnter()) ProjectUtility::EnterEvent();
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "events/PairsGame.hpp"
#include "framework/BigInteger.hpp"
#include "framework/GameTime.hpp"

namespace Quenfel {
struct SeasonalInfoData;
struct SeasonalRankRewardData;
}  // namespace Quenfel

class EventSystem : public engine::Tracked {
public:
  void Init();  // whenever another sawmill is played
  void UpdateOneSeconds();

  // --- the calendar: an event is open as soon as the one before it is over. First its start counts down ---
  engine::Property<int> CurOpenedEventIdx = -1;           // its number in the calendar; -1: none is left
  int CurOpenedEventTheme() const { return openTheme_; }  // -1: none
  engine::Property<bool> EventOpenProperty;               // it has begun
  engine::Property<int> SeasonalStartEventTimeProperty;   // seconds until then; -1 a moment later
  engine::Property<int> EventTimeProperty;                // seconds until it ends
  int seasonal_open_stage = 0;  // of the main sawmill: from there on events are for the player
  bool isEnableEnter() const;   // now, whatever the player's stage
  bool IsStageReached() const;
  static const Quenfel::SeasonalInfoData* eventOf(int number);  // null: the calendar has no such event
  void UpdateOpendEvent();                                      // looks at the clock anew

  // --- what is over ---
  // An event is over when its own end has passed. Its sawmill stays until the player enters another one: the clock may
  // have been wrong.
  bool IsJoined() const;       // the player has a sawmill in the open event
  void EndEvent();             // forgets the player's sawmill
  bool HasLastReward() const;  // the last event is over, and its rewards wait for the player
  int LastTheme() const;       // of the event whose rewards wait, or else of the open one
  // The player stands in the sawmill of an event that is over. The page that says so leads them home.
  static inline engine::Hook<> OnEventOver;

  // --- milestones ---
  void MileStoneOrderUp();  // the HUD's bar is full: looks how far the money goes

  // --- the ranking: SeasonalRanking.cpp ---
  void SetRankBot();  // new rivals
  void RefreshBot();  // lets them earn up to now
  bool IsOnRank() const;
  static const Quenfel::SeasonalRankRewardData* rankReward(int theme, int rank);  // null: that rank gets nothing
  void AddEditorTime(int seconds) { rankCheckTime_ += seconds; }                  // the next look comes sooner

  // --- the game of pairs: its page may be gone between two games, the cards of the next one stay ---
  PairsGame Pairs;

  // --- gifts ---
  void SetLuckyWoodTicket();  // tickets for the game of pairs, daily, for owners of the lucky wood
  void SetReward(int type, int idx, int grade, const BigInteger& count);

private:
  void followClock(GameTime now);
  void followMoney();
  static void countLast();
  void logEnd() const;
  void SetRanking();

  int openTheme_ = -1;
  GameTime startDate_, endDate_;  // of the open event
  bool isInit_ = false;
  int rankCheckTime_ = 0;  // seconds since the last look
  engine::Subscriptions moneyDisposable_;
};

namespace ProjectUtility {
void EnterEvent();  // nothing while none can be entered
}
