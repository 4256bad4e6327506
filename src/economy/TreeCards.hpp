// The tree cards that the player holds, and what they add to the sawmill. TreeSystem, which hands them out, is one of
// these too.
#pragma once
#include "framework/BigInteger.hpp"

namespace Quenfel {
struct TreeStatData;
}

class TreeSkinData;

class TreeCards {
public:
  enum class TreePassiveBuffType : int { MachineValue, OrderGetCurreny, OrderGetBuildCoin, TreeBaseValue };

  static TreeSkinData* FindTreeSkinData(int treeidx);  // null: no card of it
  // What the player's card does at its level, or that many levels above it; null: no card, or no such level.
  static const Quenfel::TreeStatData* statOf(int treeidx, int levelsAbove = 0);

  // The sum over all cards; idx -1 is any target. As a factor it is 1 when the cards add nothing.
  static BigInteger GetPassiveBuffValue(TreePassiveBuffType bufftype, bool ismultiple, int idx = -1,
                                        bool isdivision = true);
  static BigInteger GetPassiveBuffValue(int machineidx, bool ismultiple);
};
