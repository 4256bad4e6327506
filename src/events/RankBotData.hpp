// One row of a season's ranking: a simulated rival, or the player. A rival only notes the time of the last look, and
// earns what was missed at the next one, so nothing runs meanwhile.
#pragma once
#include "engine/Ref.hpp"
#include "framework/BigInteger.hpp"
#include "framework/GameTime.hpp"

#include <string>

namespace Quenfel {
struct SeasonalRankBotData;
}

class RankBotData : public engine::Tracked {
public:
  int botId = 0;
  int group = 0;          // row of SeasonalRankBot
  int moneyMultiple = 0;  // percent
  BigInteger curMoney, lastUserMoney;
  std::string name;
  GameTime playEndTime, lastCheckTime;
  bool isUserRank = false;

  // Not saved; a rival takes them from its group again.
  int ranking = -1;
  int multiplePer = -1, checkInterval = -1, offlineMultiPer = -1;
  int offlineMultiple = 1;

  // A new rival, who plays for a part of the seconds that are left.
  void Set(int id, const std::string& name, const Quenfel::SeasonalRankBotData& row, const BigInteger& userMoney,
           int secondsLeft);
  void CreateRefresh();
  // Grows to the present. `userMoney` is what the player has earned in this event.
  void Refresh(const BigInteger& userMoney);

private:
  void SetTableData(const Quenfel::SeasonalRankBotData& row);
  void earn(int checks, const BigInteger& userMoney);
};
