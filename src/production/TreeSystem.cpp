/*
 * Hands out tree cards, sells levels for them and finds the table row of a kind. Create adds the
 * starting kinds and sends card rewards to AddTreeSkinData, which raises the count of an owned
 * kind or adds a new one. OfferLevel joins price, obstacle and purchase, and TreeSkinUpgradeCheck
 * asks that same offer.
 */
#include "production/TreeSystem.hpp"

#include "economy/Unlocks.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

void TreeSystem::Create() {
  // Kinds that are already there keep their level and cards, so this can run on a save that has
  // been played.
  for (int kind = 1; kind <= 3; ++kind)
    if (!FindTreeSkinData(kind)) GameRoot::UserData().CurMode->TreeSkinData.add(kind, 1, 1);
  GameRoot::UserData().grantThrough(Config::RewardType::TreeCard,
                                    [this](int kind, int count, GameType mode) { AddTreeSkinData(kind, count, mode); });
}

void TreeSystem::AddTreeSkinData(int treeidx, int cardcount, GameType sawmill) {
  auto& mode = GameRoot::UserData().modeOf(sawmill);
  if (auto* owned = mode.TreeSkinData.find([treeidx](auto& tree) { return tree.TreeIndex == treeidx; })) {
    owned->CardCount = owned->CardCount + cardcount;
    return;
  }
  // Reached by a new kind alone, since an owned one has returned above. The event is sent before
  // the card is added.
  if (!GameRoot::isEvent())
    QfAnalyticsProp::AllEvent("m_tree", {{"stage", ProjectUtility::GetLogStageIdx()},
                                         {"idx", treeidx},
                                         {"grade", gradeOf(treeidx)},
                                         {"forest_cnt", mode.StageData.PurchaseForestList.size()}});
  mode.TreeSkinData.add(treeidx, 1, cardcount);
}

void TreeSystem::LevelUpSkinData(int treeidx) {
  if (auto* owned = FindTreeSkinData(treeidx)) owned->Level = owned->Level + 1;
}

Offer TreeSystem::OfferLevel(int treeidx) {
  auto *now = statOf(treeidx), *next = statOf(treeidx, 1);
  auto* owned = FindTreeSkinData(treeidx);
  if (!owned || !now || !next) return {};
  // Price and cards come from the row of the present level. With 10 needed and 7 owned, 3 are
  // missing and the text becomes the obstacle.
  int missing = now->need_card - owned->CardCount;
  std::string obstacle = missing > 0 ? localized("str_tree_cards_missing", missing) : "";
  // The number of cards is copied into the purchase, while the card itself is looked up again when
  // the player buys.
  return {{Config::CurrencyID::BuildCoin, now->need_jelly}, obstacle, [treeidx, cards = now->need_card] {
            auto& owned = *FindTreeSkinData(treeidx);
            owned.CardCount = owned.CardCount - cards;
            LevelUpSkinData(treeidx);
          }};
}
bool TreeSystem::TreeSkinUpgradeCheck(int treeidx) { return OfferLevel(treeidx).canBuy(); }

int TreeSystem::GetTreeTableFirstKey() {
  return GameRoot::isEvent() ? GameRoot::EventSystem().CurOpenedEventTheme() : 0;
}

const Quenfel::TreeTimeColorData* TreeSystem::rowOf(int treeidx) {
  // The first half of the key is 0 in the main game and the theme in an event, so one index can
  // look different in each.
  return Tables::GetTable<TreeTimeColor>().GetData({GetTreeTableFirstKey(), treeidx});
}

int TreeSystem::gradeOf(int treeidx) {
  auto* kind = rowOf(treeidx);
  return kind && kind->grade > 0 ? kind->grade : 1;
}

int TreeSystem::GetBaseBuffValue(int treeidx, bool ismultiple) {
  auto* tree = rowOf(treeidx);
  // The fallback is neutral for its use: 1 where the caller multiplies, 0 where it adds.
  return tree ? tree->tree_base_value : int(ismultiple);
}
