// The season pass: its stars and rank, the steps with their rewards and the missions of the day.
#pragma once
#include "engine/Collections.hpp"
#include "engine/Ref.hpp"
#include "framework/BigInteger.hpp"
#include "framework/GameTime.hpp"
#include "game/SavedProperty.hpp"

class LumberPassData {
public:
  class LumberPassInfo : public engine::Tracked {  // one step
  public:
    enum EState : int { Lock = 0, UnLock = 1, Get = 2 };

    const int Index;
    engine::Property<int> StateProperty;         // of the free reward
    engine::Property<int> PremiumStateProperty;  // of the paid one

    LumberPassInfo(int index, int state, int premiumState);
  };

  class LumberMissionInfo : public engine::Tracked {
  public:
    const int Index;
    SavedProperty<BigInteger> LumberMissionValueProperty;
    SavedProperty<bool> IsLumberMissionClearProperty;
    engine::Property<int> clearCountProperty;

    LumberMissionInfo(int index, BigInteger value, int clearCount, bool isClear)
        : Index(index),
          LumberMissionValueProperty(std::move(value)),
          IsLumberMissionClearProperty(isClear),
          clearCountProperty(clearCount) {}

    const BigInteger& MissionValue() const { return LumberMissionValueProperty; }
    bool IsMissionClear() const { return IsLumberMissionClearProperty; }
  };

  engine::ObservableMap<int, LumberPassInfo> LumberPassInfoDic;
  engine::ObservableMap<int, LumberMissionInfo> LumberMissionInfoDic;
  engine::Property<int> LumberStarProperty;
  engine::Property<int> LumberPassRankPreperty = 1;
  GameTime MissionResetRemindTime;
  int LumberStarPurchaseCount = 0;  // stars bought with gems in this season
  engine::Property<bool> IsPremiumProperty;
  GameTime StartAccessTime;  // of the season
  int LegendManagerIdx = -1;
};

LumberPassData& passRecord();  // the player's
