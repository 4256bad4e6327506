/*
 * Matches the cards in the current mode's player data with the stat table, by tree and level, and
 * adds up what they give. Both bonus questions share one summing function and differ in which rows
 * they count.
 */
#include "economy/TreeCards.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

TreeSkinData* TreeCards::FindTreeSkinData(int treeidx) {
  return GameRoot::UserData().CurMode->TreeSkinData.find([&](auto& card) { return card.TreeIndex == treeidx; });
}

const Quenfel::TreeStatData* TreeCards::statOf(int treeidx, int levelsAbove) {
  auto* owned = FindTreeSkinData(treeidx);
  return owned ? Tables::GetTable<TreeStat>().GetData({treeidx, owned->Level + levelsAbove}) : nullptr;
}

// Adds up the values, in thousandths, of all cards at their level that the condition holds for.
template <class Question>
static BigInteger sumOfCards(Question counts) {
  BigInteger sum;
  for (auto& card : GameRoot::UserData().CurMode->TreeSkinData) {
    auto* stat = Tables::GetTable<TreeStat>().GetData({card.TreeIndex, card.Level});
    // A card whose level has no row in the table adds nothing.
    if (stat && counts(*stat)) sum += stat->value;
  }
  return sum;
}

BigInteger TreeCards::GetPassiveBuffValue(TreePassiveBuffType bufftype, bool ismultiple, int idx, bool isdivision) {
  BigInteger sum = sumOfCards([&](auto& stat) {
    // For a given idx only the first target of a row counts; a row without targets answers only to
    // -1.
    bool isTarget = idx == -1 || (!stat.object_index.empty() && stat.object_index[0] == idx);
    return stat.type == int(bufftype) && isTarget;
  });
  // Without matching cards a factor is 1, divided or not. Otherwise 1500 and 2500 make 4000, and 4
  // after the division.
  if (sum == 0 && ismultiple) return 1;
  return isdivision ? sum / 1000 : sum;
}

BigInteger TreeCards::GetPassiveBuffValue(int machineidx, bool ismultiple) {
  BigInteger sum = sumOfCards([&](auto& stat) {
    auto& targets = stat.object_index;
    return stat.type == int(TreePassiveBuffType::MachineValue) &&
           std::find(targets.begin(), targets.end(), machineidx) != targets.end();
  });
  return sum == 0 && ismultiple ? BigInteger(1) : sum / 1000;
}
