// The hub of a sawmill stage, on the root of its file. It knows every actor that stands there, ties them to the
// player's records and adds the cats.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Property.hpp"

#include <string>
#include <vector>

class InGameAstar;
class InGameFacilityBase;
class InGameForest;
class InGameForkliftBase;
class InGamePlanter;
class InGameTree;
class InGameWorker;

class InGameLumberStage : public engine::Component {
public:
  static InGameLumberStage* current();  // null while no sawmill is loaded

  engine::Maybe<engine::Object> WorkerRoot;  // new cats appear here
  std::vector<engine::Ref<InGameForest>> ForestList;
  std::vector<engine::Ref<InGameWorker>> workerList;
  std::vector<engine::Ref<InGamePlanter>> planterList;
  int workerCnt = 0, planterCnt = 0;  // made or on their way
  engine::Ref<InGameAstar> Astar;
  std::vector<engine::Ref<InGameFacilityBase>> FacilityList;
  std::vector<engine::Ref<InGameForkliftBase>> PeelerList;  // the yard's forklifts

  void Set();  // once, when the stage has been loaded
  void UnLoad();
  void ResetPeeler();  // the yard's forklifts let go of their wood
  void AddTruck(int /*count*/) {}
  void AddForklift(int forkliftidx);  // a second one of its kind, which has just been bought
  void AddTreeToChangeStage(int /*count*/) {}

  // --- forests ---
  InGameForest* GetForest(int forestidx) const;
  bool CreateWood(int treeidx, int forestidx);             // a log on the forest's pile; false when it has no room
  void WoodListCharged(engine::Callback<> chargedaction);  // after each log that comes onto any pile
  void WoodListDelete(engine::Callback<> deleteaction);    // after each one that leaves
  InGameTree* GetMiningTree(int curforestidx, engine::Vec2 position) const;  // to fell; null: none
  InGameTree* GetMinedTree(int curforestidx, engine::Vec2 position) const;   // to plant
  void TreeGrowthComplete();
  void TreeMined();
  engine::Property<int> MindTreeCountProperty;                   // stumps in the first forest
  engine::Hook<> OnMindTree;                                     // once, when a tree has been felled
  InGameFacilityBase* GetInGameFacility(int facilityidx) const;  // null when the stage has none of that number

  void fields(engine::Fields& f) override;

private:
  void addCats();
  template <class Cat>
  void addCat(const std::string& address, std::vector<engine::Ref<Cat>>& list, int index);
  int GetRemainTreeCountToForest() const;
  engine::Subscriptions disposables_;
  void startForklifts();
};
