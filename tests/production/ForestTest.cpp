// A forest at work: trees, lumberjacks and planters with a pile that somebody empties.
#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/DelayedCalls.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/UISystem.hpp"
#include "game/StageData.hpp"
#include "production/ForestSystem.hpp"
#include "production/InGameForest.hpp"
#include "production/InGamePlanter.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/InGameWorker.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

using namespace engine;
using State = InGameTree::GrowthState;

namespace {

// A world with one stage that can be rebuilt: the player's records live outside the scene, so
// build() can be called again on what an earlier scene left.
struct ForestTest : NewPlayer {
  World world;
  Object& ground = world.root().addChild("Ground");
  InGameLumberStage* stage = nullptr;
  InGameForest* forest = nullptr;

  ForestTest() {
    if (!Config::IsCreate()) Config::Create();
    world.root().add<DelayedCalls>();
    GameRoot::UISystem().WorldCanvas = &ground;
    // Made here and not in build(), so that a second build() finds the pile's record as it was.
    currentStage().StorageData.add(1).Create(1);
    build();
  }

  // The stage as it stands after the player has come back.
  void build() {
    Object& scene = Prefab::fromText("test", R"(
Group Scene
  Forest Grove pos="0 5"
)")
                        .instantiate(ground);
    forest = scene.find("Grove")->get<InGameForest>();
    stage = &scene.add<InGameLumberStage>();
    stage->ForestList.push_back(forest);
    Object& lumber = scene.addChild("Lumber");
    lumber.setActive(false);  // it would load a stage of its own
    lumber.add<InGameLumber>().stage = stage;
    GameRoot::InGameSystem().RegisteInGame(*lumber.get<InGameLumber>());
    // Switched on last, when stage, forest list and lumber are linked. The trees are then numbered
    // in list order, and their records go by the same numbers.
    scene.setActive(true);
    forest->Init();
    for (int order = 0; auto& tree : forest->InGameTreeList) tree->Init(1, order++);
    run(0.5);
  }

  template <class Cat>
  Cat& add(const char* address, std::vector<Ref<Cat>>& list, StageUnitData::UnitData& kind) {
    // A new cat needs a record, but one already on record must not be added twice. With one saved
    // lumberjack and an empty list, 1 <= 0 fails and the cat takes up record 0.
    if (kind.count <= int(list.size())) kind.AddUnit();
    Cat& cat = *Prefab::load(address).instantiate(ground).template get<Cat>();
    cat.object.setActive(true);
    list.push_back(&cat);
    cat.Set(int(list.size()) - 1);
    return cat;
  }
  StageUnitData& units() { return currentStage().StageUnitData; }
  InGameWorker& lumberjack() { return add("Actor/Lumberjack", stage->workerList, units().Worker); }
  InGamePlanter& planter() { return add("Actor/Planter", stage->planterList, units().Planter); }

  int takeLogs() {  // as trucks do: what waited for room comes onto the pile
    int logs = 0;
    // Each log taken makes room for one waiting tree, whose log joins the pile at once. So the
    // loop ends only when the pile is empty, and the result includes the trees that waited.
    while (forest->PopCarryWood()) {
      ++logs;
      auto* waiting = GameRoot::VehicleSystem().WaitCompleteTreeRemove(1);
      if (waiting) waiting->becomeLog();
    }
    return logs;
  }
  int count(State state) { return GameRoot::ForestSystem().FindForestStateCount(1, int(state)); }
  void run(double seconds) {
    for (double end = world.time() + seconds; world.time() < end;) world.frame(1 / 60.f);
  }
};

}  // namespace

TEST_F(ForestTest, ThreeLumberjacksAndAPlanterKeepAForestGoing) {
  for (int i = 0; i < 3; ++i) lumberjack();
  InGamePlanter& cat = planter();
  std::vector<State> before(forest->InGameTreeList.size(), State::CompleteGrowth);
  int felled = 0, waited = 0, planted = 0, logs = 0, logsBeforeTheEnd = 0;
  for (int second = 0; second < 3600; ++second) {
    for (int frame = 0; frame < 60; ++frame) {
      world.frame(1 / 60.f);
      // States are compared in every frame, since one that begins and ends between two looks would
      // be missed. Leaving CompleteGrowthWaitWorker means felled, entering Full means that the
      // pile had no room, and entering Seedlings means planted.
      for (size_t i = 0; i < before.size(); ++i) {
        State now = forest->InGameTreeList[i]->gState;
        if (before[i] == State::CompleteGrowthWaitWorker && now != before[i]) ++felled;
        if (now == State::Full && now != before[i]) ++waited;
        if (now == State::Seedlings && now != before[i]) ++planted;
        before[i] = now;
      }
    }
    if (second % 80 == 0) logs += takeLogs();
    // Three collections follow this note, at 3440, at 3520 and after the loop. They must bring
    // more than 10 logs, or the work has come to a halt.
    if (second == 3400) logsBeforeTheEnd = logs;
  }
  logs += takeLogs();
  EXPECT_EQ(logs, felled);
  EXPECT_GT(waited, 0);
  EXPECT_GT(logs, 250);
  EXPECT_GT(logs, logsBeforeTheEnd + 10);
  BigInteger forFelled = GameRoot::VehicleSystem().InGameWorkerValue * felled;  // also for those that waited
  EXPECT_EQ(mode().Money.get(), forFelled + cat.ObjectValue * planted);
}

TEST_F(ForestTest, CatsWalkOnSlantedPathsWithoutJumps) {
  std::vector<InGameForestUnit*> cats{&lumberjack(), &lumberjack(), &planter()};
  std::vector<Vec2> before;
  for (auto* cat : cats) before.push_back(cat->position());
  int turns = 0, steps = 0;
  for (int frame = 0; frame < 60 * 60; ++frame) {
    world.frame(1 / 60.f);
    for (size_t i = 0; i < cats.size(); ++i) {
      Vec2 step = cats[i]->position() - std::exchange(before[i], cats[i]->position());
      // A full step is 1/60, about 0.0167 long. Standing cats are left out, because a step of zero
      // would make the slope 0/0, and so are very short steps, whose slope is inexact.
      if (step.length() < 0.01f) continue;
      ++steps;
      ASSERT_LE(step.length(), 1 / 60.f + 1e-4f);
      ASSERT_NEAR(std::abs(step.y / step.x), 0.5f, 0.01f);
      turns += cats[i]->state == InGameUnit::State::Walking &&
               cats[i]->dirState != InGameUnit::directionOf({}, step);  // it has just turned to the next path
    }
  }
  EXPECT_GT(steps, 1000);
  // A cat may face another way than it steps only in the frame in which it turns; more than one
  // step in twenty would mean that it walks sideways.
  EXPECT_LT(turns, steps / 20);
}

TEST_F(ForestTest, StumpsStayWithoutAPlanterAndAFullPileStopsTheWork) {
  lumberjack();
  run(300);
  EXPECT_EQ(forest->carryWoodStorage->IsPushable(1, 1), false);
  // Without a planter no stump turns into seedlings again, so this number can only grow until
  // planter() is called below.
  EXPECT_EQ(count(State::Mined), 10);
  EXPECT_EQ(stage->workerList[0]->state, InGameUnit::State::Idle);
  for (int i = 0; i < 5; ++i) takeLogs(), run(60);  // taking a log wakes the cat
  EXPECT_EQ(count(State::Mined), 18);
  run(60);
  EXPECT_EQ(count(State::Mined), 18);
  planter();
  run(20);
  EXPECT_LT(count(State::Mined), 18);
}

// No frame runs between the vain search and Mined(), so the planter must be told directly and not
// at some later look.
TEST_F(ForestTest, APlanterHearsOfAStumpInTheFrameInWhichItFoundNone) {
  InGamePlanter& cat = planter();
  cat.SearchToTree();
  EXPECT_EQ(cat.state, InGameUnit::State::Idle);
  InGameTree& tree = *forest->InGameTreeList[0];
  tree.Mined();
  EXPECT_EQ(cat.state, InGameUnit::State::Walking);

  while (cat.state == InGameUnit::State::Walking) world.frame(1 / 60.f);
  EXPECT_TRUE(cat.StumpImg->object.active());
  // The lengths of the x axes are the scales: the stump on the cat is as large as the tree it came
  // from.
  EXPECT_FLOAT_EQ(cat.StumpImg->object.place.world().x.length(), tree.object.place.world().x.length());
}

TEST_F(ForestTest, TreesGrowInGameTimeAndTheirManagerShortensIt) {
  InGameTree& tree = *forest->InGameTreeList[0];
  // Starts over from the stump, so a new kind of tree or a manager counts from the next call on.
  // The limit of 100 seconds turns a tree that never ripens into a failed check instead of an
  // endless loop.
  auto secondsToGrow = [&] {
    tree.Mined();
    tree.StartGrowth();
    double begin = world.time();
    while (!tree.IsMining() && world.time() < begin + 100) world.frame(0.1f);
    return std::lround(world.time() - begin);
  };
  EXPECT_EQ(secondsToGrow(), 46);
  GameRoot::ForestSystem().ChangeForestTree(1, 6);
  EXPECT_EQ(secondsToGrow(), 70);
  mode().ManagerCardData.add(26, 1, 2, true);  // a tenth less, cut to whole seconds
  EXPECT_EQ(secondsToGrow(), 64);

  tree.Mined();
  tree.StartGrowth();
  world.speed = 0;
  // Frames worth 30 seconds pass, but at speed 0 the tree must not get on.
  for (int i = 0; i < 300; ++i) world.frame(0.1f);
  EXPECT_EQ(tree.gState, State::Seedlings);
}

TEST_F(ForestTest, TheForestComesBackAsItWasLeft) {
  auto& trees = currentStage().ForestTreeData;
  auto saved = {State::Mined, State::MinedWaitPlanter, State::MiddleGrowth, State::CompleteGrowthWaitWorker,
                State::Full};
  for (int i = 0; auto state : saved) trees.find(i++)->State = int(state);
  trees.find(2)->growTime = 22;
  units().Worker.AddUnit();
  units().WorkerInGameUnitList[0].ChangeForestIdx(3, 7.5f, 1);
  // The scene goes, the records stay. States that waited for a cat or for room fall back:
  // MinedWaitPlanter to Mined, CompleteGrowthWaitWorker and Full to CompleteGrowth.
  stage->object.destroy();
  build();
  auto stateOf = [&](size_t i) { return forest->InGameTreeList[i]->gState; };
  EXPECT_EQ(stateOf(0), State::Mined);
  EXPECT_EQ(stateOf(1), State::Mined);
  EXPECT_EQ(stateOf(2), State::MiddleGrowth);
  EXPECT_EQ(stateOf(3), State::CompleteGrowth);
  EXPECT_EQ(stateOf(4), State::CompleteGrowth);
  run(0.6);
  EXPECT_EQ(stateOf(2), State::CompleteGrowth);
  // The stage is new and its list empty, so this cat takes up record 0 with the place saved above.
  EXPECT_EQ(lumberjack().position(), (Vec2{3, 7.5f}));
}

TEST_F(ForestTest, ForestsAndCardsAreOwnedOnce) {
  auto& forests = GameRoot::ForestSystem();
  // Forest 2 is not owned yet, so this change is ignored; after AddForest the same call works.
  forests.ChangeForestTree(2, 3);
  EXPECT_EQ(forests.FindForestSelectTreeIdx(2), 1);
  forests.AddForest(2);
  forests.AddForest(2);
  forests.ChangeForestTree(2, 3);
  EXPECT_EQ(forests.FindForestSelectTreeIdx(2), 3);
  EXPECT_EQ(currentStage().PurchaseForestList.size(), 2u);

  auto& kinds = GameRoot::TreeSystem();
  kinds.Create();
  kinds.Create();
  kinds.AddTreeSkinData(2, 5);
  kinds.LevelUpSkinData(4);
  EXPECT_EQ(mode().TreeSkinData.size(), 3u);
  EXPECT_EQ(kinds.FindTreeSkinData(2)->CardCount, 6);
  EXPECT_EQ(kinds.FindTreeSkinData(2)->Level, 1);
}
