#include "production/TreeSystem.hpp"

#include "economy/Unlocks.hpp"
#include "events/EventSystem.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

void TreeSystem::Create() {
  for (int kind = 1; kind <= 3; ++kind)
    if (!FindTreeSkinData(kind)) GameRoot::UserData().CurMode->TreeSkinData.add(kind, 1, 1);
  GameRoot::UserData().grantThrough(Config::RewardType::TreeCard,
                                    [this](int kind, int count) { AddTreeSkinData(kind, count); });
}

TreeSkinData* TreeSystem::FindTreeSkinData(int treeidx) {
  return GameRoot::UserData().CurMode->TreeSkinData.find([&](auto& card) { return card.TreeIndex == treeidx; });
}

void TreeSystem::AddTreeSkinData(int treeidx, int cardcount) {
  auto& mode = *GameRoot::UserData().CurMode;
  if (auto* owned = FindTreeSkinData(treeidx)) {
    owned->CardCount = owned->CardCount + cardcount;
    return;
  }
  if (GameRoot::CurGameType != GameType::Event)
    QfAnalyticsProp::AllEvent("m_tree", {{"stage", ProjectUtility::GetLogStageIdx()},
                                         {"idx", treeidx},
                                         {"grade", gradeOf(treeidx)},
                                         {"forest_cnt", mode.StageData.PurchaseForestList.size()}});
  mode.TreeSkinData.add(treeidx, 1, cardcount);
}

void TreeSystem::LevelUpSkinData(int treeidx) {
  if (auto* owned = FindTreeSkinData(treeidx)) owned->Level = owned->Level + 1;
}

const Quenfel::TreeStatData* TreeSystem::statOf(int treeidx, int levelsAbove) {
  auto* owned = FindTreeSkinData(treeidx);
  return owned ? Tables::GetTable<TreeStat>().GetData({treeidx, owned->Level + levelsAbove}) : nullptr;
}

bool TreeSystem::TreeSkinUpgradeCheck(int treeidx) {
  auto* now = statOf(treeidx);
  return now && statOf(treeidx, 1) && FindTreeSkinData(treeidx)->CardCount >= now->need_card &&
         GameRoot::UserData().BuildCoin >= now->need_jelly;
}

int TreeSystem::GetTreeTableFirstKey() {
  return GameRoot::CurGameType == GameType::Event ? GameRoot::EventSystem().CurOpenedEventTheme() : 0;
}

const Quenfel::TreeTimeColorData* TreeSystem::rowOf(int treeidx) {
  return Tables::GetTable<TreeTimeColor>().GetData({GetTreeTableFirstKey(), treeidx});
}

int TreeSystem::gradeOf(int treeidx) {
  auto* kind = rowOf(treeidx);
  return kind && kind->grade > 0 ? kind->grade : 1;
}

int TreeSystem::GetBaseBuffValue(int treeidx, bool ismultiple) {
  auto* tree = rowOf(treeidx);
  return tree ? tree->tree_base_value : int(ismultiple);
}

// Adds up the values, in thousandths, of all cards at their level for which the question is answered with yes.
template <class Question>
static BigInteger sumOfCards(Question counts) {
  BigInteger sum;
  for (auto& card : GameRoot::UserData().CurMode->TreeSkinData) {
    auto* stat = Tables::GetTable<TreeStat>().GetData({card.TreeIndex, card.Level});
    if (stat && counts(*stat)) sum += stat->value;
  }
  return sum;
}

BigInteger TreeSystem::GetPassiveBuffValue(TreePassiveBuffType bufftype, bool ismultiple, int idx, bool isdivision) {
  BigInteger sum = sumOfCards([&](auto& stat) {
    bool isTarget = idx == -1 || (!stat.object_index.empty() && stat.object_index[0] == idx);
    return stat.type == int(bufftype) && isTarget;
  });
  if (sum == 0 && ismultiple) return 1;
  return isdivision ? sum / 1000 : sum;
}

BigInteger TreeSystem::GetPassiveBuffValue(int machineidx, bool ismultiple) {
  BigInteger sum = sumOfCards([&](auto& stat) {
    auto& targets = stat.object_index;
    return stat.type == int(TreePassiveBuffType::MachineValue) &&
           std::find(targets.begin(), targets.end(), machineidx) != targets.end();
  });
  return sum == 0 && ismultiple ? BigInteger(1) : sum / 1000;
}
