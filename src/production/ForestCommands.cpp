// What developers may do to the forests, and what the state tells of them.
#include "engine/driver/Commands.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/ForestSystem.hpp"
#include "production/InGameForest.hpp"
#include "production/InGamePlanter.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameWorker.hpp"
#include "stage/InGameLumberStage.hpp"

#include <fmt/core.h>
#include <nlohmann/json.hpp>

// Only ever adds: with 5 cats and a count of 3 the loop doesn't run. Going through AddUnit one by
// one takes the same step as a purchase.
static void hire(StageUnitData::UnitData& cats, int count) {
  // The last row of the hiring table sets the limit, so the table must not be empty.
  int most = Tables::GetTable<WorkcatHire>().DataList().back().barkmoor_quantity;
  if (count > most) throw engine::CommandError(fmt::format("there are no more than {} of them", most));
  while (cats.count < count) cats.AddUnit();
}

// The lumberjacks are hired before the second number is looked at, so they stay even if the
// planters are refused.
static engine::Command workers{"workers", "LUMBERJACKS PLANTERS", [](const engine::Words& words) {
                                 auto& units = currentStage().StageUnitData;
                                 hire(units.Worker, words.whole(0));
                                 hire(units.Planter, words.whole(1));
                               }};

static engine::Command forest{"forest", "ID", [](const engine::Words& words) {
                                // AddForest doesn't look into the table itself, so an unknown
                                // number has to be stopped here. A forest that is already owned
                                // passes and changes nothing.
                                if (!Tables::GetTable<Quenfel::ForestData>().GetData(words.whole(0)))
                                  throw engine::CommandError("there is no forest " + words.text(0));
                                GameRoot::ForestSystem().AddForest(words.whole(0));
                              }};

// Counts the trees of each forest by a word that says something of them. One that is not bought is left out.
static void countTrees(nlohmann::ordered_json& into, std::string (*wordOf)(const InGameTree&)) {
  auto* stage = InGameLumberStage::current();
  // Without a loaded stage the report stays as it was handed in.
  if (!stage) return;
  for (auto& forest : stage->ForestList) {
    if (!forest->IsOpen) continue;
    auto& counts = into[std::to_string(forest->ForestIndex)];
    for (auto& tree : forest->InGameTreeList) {
      auto& count = counts[wordOf(*tree)];
      // Asking for a word that isn't there yet creates a null entry, which counts as 0 before the
      // tree is added.
      count = (count.is_null() ? 0 : count.get<int>()) + 1;
    }
  }
}

// {"1": {"CompleteGrowth": 15, "Seedlings": 3}}
static engine::StateReport forests{
    "forests", [](nlohmann::ordered_json& into) {
      countTrees(into, [](const InGameTree& tree) { return std::string(engine::nameOf(tree.gState)); });
    }};
// {"1": {"1": 15, "2": 3}}
static engine::StateReport kinds{"treeKinds", [](nlohmann::ordered_json& into) {
                                   countTrees(into,
                                              [](const InGameTree& tree) { return std::to_string(tree.TreeIdx); });
                                 }};

// Begins with an explicit array, so that a stage without cats reports [] and not null. The order
// is that of the stage's list.
template <class Cat>
static nlohmann::ordered_json statesOf(const std::vector<engine::Ref<Cat>>& cats) {
  auto list = nlohmann::ordered_json::array();
  for (auto& cat : cats) list.push_back(std::string(engine::nameOf(cat->state)));
  return list;
}

static engine::StateReport cats{"workers", [](nlohmann::ordered_json& into) {
                                  auto* stage = InGameLumberStage::current();
                                  // With no stage loaded both keys are left out, which differs
                                  // from two empty lists.
                                  if (!stage) return;
                                  into["lumberjacks"] = statesOf(stage->workerList);
                                  into["planters"] = statesOf(stage->planterList);
                                }};
