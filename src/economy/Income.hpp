// What the sawmill earns in a minute and while the player is away, and what a buyer pays for a piece.
#pragma once
#include "framework/BigInteger.hpp"
#include "game/GameType.hpp"

namespace ProjectUtility {

// Money a minute from all facilities that are built, each working without a pause.
BigInteger GetFactoryValue();

// The longest time away that counts, in seconds. None stands for the game that is being played.
int GetOfflineMaxTime(GameType target = GameType::None);
// Money earned in this many seconds away.
BigInteger GetOfflineValue(int seconds);

// The factors of all stages up to this one.
BigInteger GetStageMoneyMulti(int stage);
// Of the facility's manager, in thousandths.
BigInteger GetMachineManagerMulti(int facility);
// The factors of the income steps that are reached, added up, in thousandths.
int GetMachineMultiValue(int facility, int level);
// What a piece is worth to a buyer that comes from production line 1 to 3.
BigInteger GetMachineOrderValue(int line, int stage);

// What a VIP pays for his visit: a share of what the facilities earn, drawn anew with each call.
BigInteger GetVipValue();

// The formulas themselves.
BigInteger incomePerMinute(const BigInteger& value, float seconds);            // a piece worth this, every `seconds`
BigInteger offlineMoney(const BigInteger& perMinute, int share, int seconds);  // the share in thousandths

}  // namespace ProjectUtility

// The factors of all stages up to one; -1: the present stage.
namespace StageBuffExtention {
int Get_MoneyMultiple_Machine(int facility, int stage = -1);  // 1 for a machine that was unlocked on the way
int Get_MoneyMultiple_Human(int stage = -1);
}  // namespace StageBuffExtention
