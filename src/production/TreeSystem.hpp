// The kinds of trees that the player has cards of: hands the cards out, raises them and knows how each kind looks.
#pragma once
#include "economy/Price.hpp"
#include "economy/TreeCards.hpp"
#include "game/GameType.hpp"

namespace Quenfel {
struct TreeTimeColorData;
}

class TreeSystem : public TreeCards {
public:
  void Create();  // makes sure that the player has the first three kinds

  void AddTreeSkinData(int treeidx, int cardcount, GameType sawmill = GameType::None);
  static void LevelUpSkinData(int treeidx);  // charges nothing

  static Offer OfferLevel(int treeidx);           // nothing at the last level and while cards are missing
  static bool TreeSkinUpgradeCheck(int treeidx);  // the player can buy it

  static int GetTreeTableFirstKey();                            // of TreeTimeColor: 0, or the theme of the event
  static const Quenfel::TreeTimeColorData* rowOf(int treeidx);  // in this game; null: no such kind
  static int gradeOf(int treeidx);                              // 1 for one that has none

  // In percent. Without such a kind: 1 as a factor, else 0.
  static int GetBaseBuffValue(int treeidx, bool ismultiple);
};
