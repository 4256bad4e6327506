#include "stage/InGameLumberStage.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/InGameAstar.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameForkliftBase.hpp"
#include "production/InGamePlanter.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/InGameWorker.hpp"
#include "production/TreeSystem.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

static engine::Known<InGameLumberStage> known{"InGameLumberStage"};

static constexpr float entryAfter = 1;

void InGameLumberStage::fields(engine::Fields& f) {
  f.add<&InGameLumberStage::WorkerRoot, &InGameLumberStage::ForestList, &InGameLumberStage::Astar,
        &InGameLumberStage::FacilityList, &InGameLumberStage::PeelerList>(this);
}

InGameLumberStage* InGameLumberStage::current() {
  auto* lumber = GameRoot::InGameSystem().GetInGame<InGameLumber>();
  return lumber ? lumber->stage.get() : nullptr;
}

void InGameLumberStage::Set() {
  int order = 0;
  for (auto& forest : ForestList) {
    forest->Init();
    for (auto& tree : forest->InGameTreeList) tree->Init(forest->ForestIndex, order++);
  }
  addCats();
  startForklifts();
  GameRoot::WaitTimeAndCallback(entryAfter, {this, [] { GameRoot::InGameSystem().InitPopups(); }});
}
void InGameLumberStage::UnLoad() {}

// --- cats ---

template <class Cat>
void InGameLumberStage::addCat(const std::string& address, std::vector<engine::Ref<Cat>>& list, int index) {
  engine::instantiateLater(address, *WorkerRoot, [alive = engine::AnyRef(this), &list, index](engine::Object* cat) {
    if (!alive || !cat) return;
    cat->setActive(true);
    list.push_back(cat->get<Cat>());
    list.back()->Set(index);
  });
}

void InGameLumberStage::addCats() {
  auto& units = GameRoot::UserData().CurMode->StageData.StageUnitData;
  units.Worker.count.subscribe(disposables_, [this](int count) {
    while (workerCnt < count) addCat("Actor/Lumberjack", workerList, workerCnt++);
  });
  units.Planter.count.subscribe(disposables_, [this](int count) {
    while (planterCnt < count) addCat("Actor/Planter", planterList, planterCnt++);
  });
}

// --- forests ---

InGameForest* InGameLumberStage::GetForest(int forestidx) const {
  for (auto& forest : ForestList)
    if (forest->ForestIndex == forestidx) return forest.get();
  return nullptr;
}

bool InGameLumberStage::CreateWood(int treeidx, int forestidx) {
  auto* forest = GetForest(forestidx);
  bool known = Tables::GetTable<TreeTimeColor>().GetData({TreeSystem::GetTreeTableFirstKey(), treeidx}) != nullptr;
  return forest && known && forest->carryWoodStorage->PushTree(treeidx, 1, 1);
}
void InGameLumberStage::WoodListCharged(engine::Callback<> chargedaction) {
  for (auto& forest : ForestList) forest->carryWoodStorage->OnCharged.add(chargedaction);
}
void InGameLumberStage::WoodListDelete(engine::Callback<> deleteaction) {
  for (auto& forest : ForestList) forest->carryWoodStorage->OnDeleteStack.add(deleteaction);
}

static constexpr float farthest = 9999;  // squared

static float squared(engine::Vec2 way) { return way.x * way.x + way.y * way.y; }

// The nearest of those that fit; null when there is none.
template <class T, class Question>
static T* nearest(const std::vector<engine::Ref<T>>& all, engine::Vec2 position, Question fits) {
  T* best = nullptr;
  float least = farthest;
  for (auto& one : all) {
    float away = squared(one->object.place.worldPosition() - position);
    if (away >= least || !fits(*one)) continue;
    best = one.get();
    least = away;
  }
  return best;
}

InGameTree* InGameLumberStage::GetMiningTree(int curforestidx, engine::Vec2 position) const {
  auto grown = [](const InGameTree& tree) { return tree.IsMining(); };
  auto hasRoom = [](const InGameForest& forest) { return forest.carryWoodStorage->IsPushable(1, 1); };
  auto* own = GetForest(curforestidx);
  if (own && GameRoot::ForestSystem().FindPurchaseForestData(curforestidx) && hasRoom(*own))
    if (auto* tree = nearest(own->InGameTreeList, position, grown)) return tree;
  auto* other = nearest(ForestList, position, [&](const InGameForest& forest) {
    return forest.ForestIndex != curforestidx && forest.IsOpen && forest.IsCompleteMiningTree() && hasRoom(forest);
  });
  return other ? nearest(other->InGameTreeList, position, grown) : nullptr;
}

InGameTree* InGameLumberStage::GetMinedTree(int curforestidx, engine::Vec2 position) const {
  auto stump = [](const InGameTree& tree) { return tree.IsGrowthing(); };
  if (auto* own = GetForest(curforestidx))
    if (auto* tree = nearest(own->InGameTreeList, position, stump)) return tree;
  auto* other = nearest(ForestList, position, [&](const InGameForest& forest) {
    return forest.ForestIndex != curforestidx && forest.IsOpen && forest.IsCompleteGrowthTree();
  });
  return other ? nearest(other->InGameTreeList, position, stump) : nullptr;
}

int InGameLumberStage::GetRemainTreeCountToForest() const {
  if (ForestList.empty()) return 0;
  auto& trees = ForestList[0]->InGameTreeList;
  return int(std::count_if(trees.begin(), trees.end(), [](auto& tree) { return tree->IsGrowthing(); }));
}

void InGameLumberStage::TreeGrowthComplete() {
  MindTreeCountProperty = GetRemainTreeCountToForest();
  for (auto& cat : workerList)
    if (cat->isResting()) return cat->SearchToTree();
}
void InGameLumberStage::TreeMined() {
  MindTreeCountProperty = GetRemainTreeCountToForest();
  OnMindTree.fire();
}
// The second forklift of a kind stands there from the start, hidden until it is bought.
void InGameLumberStage::startForklifts() {
  for (auto& forklift : PeelerList) {
    bool owned = forklift->IsOwned();
    forklift->object.setActive(owned);
    if (owned) forklift->Init(*this);
  }
}
void InGameLumberStage::AddForklift(int forkliftidx) {
  for (auto& forklift : PeelerList) {
    if (forklift->PeelerIdx != forkliftidx || forklift->object.activeSelf()) continue;
    forklift->object.setActive(true);
    forklift->Init(*this);
  }
}
void InGameLumberStage::ResetPeeler() {
  for (auto& forklift : PeelerList) forklift->ClearStorage();
}

InGameFacilityBase* InGameLumberStage::GetInGameFacility(int facilityidx) const {
  for (auto& facility : FacilityList)
    if (facility && facility->FacilityIdx == facilityidx) return facility.get();
  return nullptr;
}
