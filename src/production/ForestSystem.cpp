#include "production/ForestSystem.hpp"

#include "economy/Unlocks.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameTree.hpp"
#include "production/TreeSystem.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

static StageData& stageData() { return GameRoot::UserData().CurMode->StageData; }

// In the event's sawmill the second and the third forest have a kind of their own.
static int firstKindOf(int forestidx) {
  bool own = GameRoot::CurGameType != GameType::Main && (forestidx == 2 || forestidx == 3);
  return own ? forestidx : 1;
}

static int bestKind() {
  int best = 1;
  for (auto& card : GameRoot::UserData().CurMode->TreeSkinData) best = std::max(best, card.TreeIndex);
  return best;
}

void ForestSystem::AddForest(int forestidx) {
  if (FindPurchaseForestData(forestidx)) return;
  if (forestidx > 1 && GameRoot::CurGameType != GameType::Event)
    QfAnalyticsProp::AllEvent(
        "m_forest_buy",
        {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", forestidx}, {"grade", TreeSystem::gradeOf(bestKind())}});
  stageData().PurchaseForestList.add(forestidx, firstKindOf(forestidx));
}

PurchaseForestData* ForestSystem::FindPurchaseForestData(int forestidx) {
  return stageData().PurchaseForestList.find([&](auto& forest) { return forest.ForestIndex == forestidx; });
}

int ForestSystem::FindForestSelectTreeIdx(int forestidx) {
  auto* forest = FindPurchaseForestData(forestidx);
  return forest ? forest->SelectTreeIndex() : 1;
}

void ForestSystem::ChangeForestTree(int forestidx, int treeidx) {
  if (auto* forest = FindPurchaseForestData(forestidx)) forest->SelectTreeProperty = treeidx;
}

TreeData* ForestSystem::FindForestIngameTree(int order) { return stageData().ForestTreeData.find(order); }

int ForestSystem::FindForestStateCount(int forestidx, int state) {
  auto* lumber = GameRoot::InGameSystem().GetInGame<InGameLumber>();
  auto* forest = lumber && lumber->stage ? lumber->stage->GetForest(forestidx) : nullptr;
  if (!forest) return 0;
  return int(std::count_if(forest->InGameTreeList.begin(), forest->InGameTreeList.end(),
                           [&](auto& tree) { return int(tree->gState) == state; }));
}
