// The day of everything that players get once a day. It begins when ProjectUtility::GetNextResetTime says.
// No day comes twice, however often the clock goes back and forth between some days.
//
//   RewardDay day("LatestShopDay");
//   if (day.isNew(shop.DailyFreeBoxResetTime)) shop.DailyFreeBoxCnt = 0;
#pragma once
#include "framework/GameTime.hpp"

#include <string>

class RewardDay {
public:
  // Under this name the player's record keeps the latest days of its owner.
  explicit RewardDay(const std::string& record);

  const GameTime end;                  // when the next day begins
  bool isNew(GameTime& stored) const;  // nothing was given yet on this day; the time becomes now then

private:
  GameTime began() const;
  bool hadIt_ = false;
};
