// The kinds of trees that the player has cards of: hands the cards out, raises them and knows how each kind looks.
#pragma once
#include "economy/TreeCards.hpp"

namespace Quenfel {
struct TreeTimeColorData;
}

class TreeSystem : public TreeCards {
public:
  void Create();  // makes sure that the player has the first three kinds

  void AddTreeSkinData(int treeidx, int cardcount);
  void LevelUpSkinData(int treeidx);  // whoever calls it charges the price

  static bool TreeSkinUpgradeCheck(int treeidx);  // there is a next level, and the player can pay for it

  static int GetTreeTableFirstKey();                            // of TreeTimeColor: 0, or the theme of the event
  static const Quenfel::TreeTimeColorData* rowOf(int treeidx);  // in this game; null: no such kind
  static int gradeOf(int treeidx);                              // 1 for one that has none

  // In percent. Without such a kind: 1 as a factor, else 0.
  static int GetBaseBuffValue(int treeidx, bool ismultiple);
};
