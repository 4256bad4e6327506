/*
 * Records which forests the current stage has and which kind each one plants, and makes the offers
 * for forests, cats and their training. It holds no data of its own: the functions read and change
 * currentStage(), and only the count by growth state needs the loaded stage with its trees. An
 * offer changes nothing when it is made; its callback adds the forest, the cat or the level.
 * Bought and free forests both go through AddForest, which does nothing for one that is already
 * owned.
 */
#include "production/ForestSystem.hpp"

#include "economy/Unlocks.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameTree.hpp"
#include "production/TreeSystem.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

// In the event's sawmill the second and the third forest have a kind of their own.
static int firstKindOf(int forestidx) {
  bool own = GameRoot::isEvent() && (forestidx == 2 || forestidx == 3);
  return own ? forestidx : 1;
}

// The highest TreeIndex among the cards of the current mode; starting from 1 gives a valid kind
// even without a card.
static int bestKind() {
  int best = 1;
  for (auto& card : GameRoot::UserData().CurMode->TreeSkinData) best = std::max(best, card.TreeIndex);
  return best;
}

void ForestSystem::AddForest(int forestidx) {
  // Leaving here keeps a repeated call from adding a second record and from reporting the purchase
  // again.
  if (FindPurchaseForestData(forestidx)) return;
  // Forest 1 is given by Create and not bought, so it isn't reported; nor are those of the event.
  if (forestidx > 1 && !GameRoot::isEvent())
    QfAnalyticsProp::AllEvent(
        "m_forest_buy",
        {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", forestidx}, {"grade", TreeSystem::gradeOf(bestKind())}});
  currentStage().PurchaseForestList.add(forestidx, firstKindOf(forestidx));
}

PurchaseForestData* ForestSystem::FindPurchaseForestData(int forestidx) {
  return currentStage().PurchaseForestList.find([&](auto& forest) { return forest.ForestIndex == forestidx; });
}

int ForestSystem::FindForestSelectTreeIdx(int forestidx) {
  auto* forest = FindPurchaseForestData(forestidx);
  // A forest that isn't owned is answered with kind 1, so the result doesn't tell whether it is
  // owned.
  return forest ? forest->SelectTreeIndex() : 1;
}

void ForestSystem::ChangeForestTree(int forestidx, int treeidx) {
  if (auto* forest = FindPurchaseForestData(forestidx)) forest->SelectTreeProperty = treeidx;
}

TreeData* ForestSystem::FindForestIngameTree(int order) { return currentStage().ForestTreeData.find(order); }

int ForestSystem::FindForestStateCount(int forestidx, int state) {
  auto* lumber = GameRoot::InGameSystem().GetInGame<InGameLumber>();
  // Gives 0 as well when no lumber stage is loaded or the forest isn't on it, so 0 doesn't prove
  // that the trees are in other states.
  auto* forest = lumber && lumber->stage ? lumber->stage->GetForest(forestidx) : nullptr;
  if (!forest) return 0;
  return int(std::count_if(forest->InGameTreeList.begin(), forest->InGameTreeList.end(),
                           [&](auto& tree) { return int(tree->gState) == state; }));
}

// --- what the player buys ---

static Offer forMoney(const BigInteger& amount, std::function<void()> handOver) {
  return {{Config::CurrencyID::Money, amount}, "", std::move(handOver)};
}

Offer ForestSystem::OfferForest(int forestidx) {
  auto* forest = Tables::GetTable<Quenfel::ForestData>().GetData(forestidx);
  if (!forest || FindPurchaseForestData(forestidx)) return {};
  // The quest is advanced here and not in AddForest, so forests given for free don't count towards
  // it. The callback holds this, which must outlive the offer.
  Offer offer = forMoney(forest->purchase_cost, [this, forestidx] {
    AddForest(forestidx);
    GameRoot::MissionSystem().AddPassiveQuestTypeValueToForest(1, forestidx);
  });
  auto* before = Tables::GetTable<Quenfel::ForestData>().GetData(forest->need_forest_idx);
  // The offer keeps its price beside the obstacle. A needed index without a row, as for a forest
  // that needs none, leaves the obstacle empty.
  if (before && !FindPurchaseForestData(before->index))
    offer.obstacle = localized("str_forest_need_unlock", localized(before->name_string));
  return offer;
}

// A reference into the stage's records, not a copy: the callbacks of the offers keep it and change
// the record through it, so the record must outlive them.
static StageUnitData::UnitData& catsOf(StageUnitData::UnitTypes kind) {
  auto& cats = currentStage().StageUnitData;
  return kind == StageUnitData::WorkerType ? cats.Worker : cats.Planter;
}

Offer ForestSystem::OfferCat(StageUnitData::UnitTypes kind) {
  auto& cats = catsOf(kind);
  // The row is that of the cat to come: with 3 cats, row 4 has the price. When that row is
  // missing, no more can be hired.
  auto* next = Tables::GetTable<WorkcatHire>().GetData(cats.count + 1);
  if (!next) return {};
  bool isLumberjack = kind == StageUnitData::WorkerType;
  return forMoney(isLumberjack ? next->lumber_hire_need_cost : next->treeplant_hire_need_cost,
                  [&cats] { cats.AddUnit(); });
}

// The last level has no price, since none follows it.
template <class Levels>
static Offer offerLevel(StageUnitData::UnitData& cats) {
  auto& levels = Tables::GetTable<Levels>();
  auto* now = levels.GetData(cats.level);
  // Unlike hiring, training is paid by the row of the present level: from 4 to 5 the price is in
  // row 4, and row 5 only has to exist.
  if (!now || !levels.GetData(cats.level + 1)) return {};
  return forMoney(now->train_need_cost, [&cats] { cats.AddLevel(); });
}
Offer ForestSystem::OfferCatLevel(StageUnitData::UnitTypes kind) {
  auto& cats = catsOf(kind);
  return kind == StageUnitData::WorkerType ? offerLevel<BarkmoorUpgrade>(cats) : offerLevel<TreeplantcatUpgrade>(cats);
}
