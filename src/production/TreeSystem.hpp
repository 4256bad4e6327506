// The kinds of trees that the player has cards of, and what they add to the sawmill.
#pragma once
#include "framework/BigInteger.hpp"

namespace Quenfel {
struct TreeStatData;
struct TreeTimeColorData;
}  // namespace Quenfel

class TreeSkinData;

class TreeSystem {
public:
  enum class TreePassiveBuffType : int { MachineValue, OrderGetCurreny, OrderGetBuildCoin, TreeBaseValue };

  void Create();  // makes sure that the player has the first three kinds

  static TreeSkinData* FindTreeSkinData(int treeidx);  // null: no card of it
  void AddTreeSkinData(int treeidx, int cardcount);
  void LevelUpSkinData(int treeidx);  // whoever calls it charges the price

  // What the player's card does at its level, or so many above it; null: no card, or no such level.
  static const Quenfel::TreeStatData* statOf(int treeidx, int levelsAbove = 0);
  static bool TreeSkinUpgradeCheck(int treeidx);  // there is a next level, and the player can pay for it

  static int GetTreeTableFirstKey();                            // of TreeTimeColor: 0, or the theme of the event
  static const Quenfel::TreeTimeColorData* rowOf(int treeidx);  // in this game; null: no such kind
  static int gradeOf(int treeidx);                              // 1 for one that has none

  // In percent. Without such a kind: 1 as a factor, else 0.
  static int GetBaseBuffValue(int treeidx, bool ismultiple);
  // The sum over all cards; idx -1 is any target. As a factor it is 1 when the cards add nothing.
  static BigInteger GetPassiveBuffValue(TreePassiveBuffType bufftype, bool ismultiple, int idx = -1,
                                        bool isdivision = true);
  static BigInteger GetPassiveBuffValue(int machineidx, bool ismultiple);
};
