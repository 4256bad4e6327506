// The hub of a sawmill stage, on the root of its file. It knows every actor that stands there, ties them to the
// player's records, sends trucks and cats to their work, and is the one way by which logs enter the stage and finished
// wood leaves it.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Property.hpp"
#include "production/WoodHops.hpp"

#include <optional>
#include <string>
#include <vector>

class InGameAdsLoggingTruck;
class InGameAstar;
class InGameFacilityBase;
class InGameForest;
class InGameForestUnit;
class InGameDeliveryTruckManager;
class InGameForkliftBase;
class InGameForkliftDelivery;
class InGameForkliftDeliveryWorkSpace;
class InGameLoggingTruck;
class InGamePath;
class InGamePlanter;
class InGameTree;
class InGameTreeStorage;
class InGameWorker;
class LoggingRoute;

class InGameLumberStage : public engine::Component {
public:
  static InGameLumberStage* current();  // null while no sawmill is loaded

  // --- who stands there: found in the stage's file, in its order ---
  engine::Ref<InGameAstar> Astar;
  std::vector<engine::Ref<InGameForest>> ForestList;
  std::vector<engine::Ref<InGameFacilityBase>> FacilityList;
  std::vector<engine::Ref<InGameForkliftBase>> PeelerList;         // the yard's forklifts
  engine::Ref<InGameForkliftDelivery> ForkliftDelivery;            // takes finished wood to the packaging point
  engine::Ref<InGameForkliftDeliveryWorkSpace> ForkliftWorkSpace;  // and to the workshop
  engine::Ref<InGameDeliveryTruckManager> deliveryTrunkM;
  std::vector<engine::Ref<InGameLoggingTruck>> IngameTruckList;  // all that the player can own
  engine::Ref<InGameAdsLoggingTruck> adsLoggingTruck;
  std::vector<engine::Ref<LoggingRoute>> RouteList;              // to the forests, in their order
  std::vector<engine::Ref<InGameTreeStorage>> carryWoodStorage;  // where trucks unload, in this order
  engine::Ref<engine::Object> WorkerRoot;                        // new cats appear here
  float camOrthographicSize = 12, camMaxOrthographicSize = 20;   // what the camera shows at first, and at most
  engine::Vec2 cameraMin{-22, -29}, cameraMax{40, 15};           // where it may look

  std::vector<engine::Ref<InGameWorker>> workerList;  // the cats that are there
  std::vector<engine::Ref<InGamePlanter>> planterList;

  void Set();  // once, when the stage has been loaded
  void UnLoad();
  void AddTruck(int count);                                      // the player has that many now
  void AddForklift(int forkliftidx);                             // a second one of its kind, which has just been bought
  void StartAdsTruck(int treeCnt);                               // an ad brings that many logs
  void ResetPeeler();                                            // the yard's forklifts let go of their wood
  InGameFacilityBase* GetInGameFacility(int facilityidx) const;  // null when the stage has none of that number
  InGameForest* GetForest(int forestidx) const;
  InGameWorker* GetWorker(int idx) const;
  InGameLoggingTruck* GetFirstTruck() const;
  InGameLoggingTruck* GetFrontSleepingTruck() const;
  engine::Object* GetGemManagerTrans() const;         // the manager who brings gems, also before he is there
  engine::Object* GetForsetTransform(int idx) const;  // Spare; a tree of the first forest, null when it has fewer

  // --- wood: StageWood.cpp ---
  // Those that bring a piece say where it lies now, or nothing when there is no room.
  std::optional<WoodSpot> CreateWood(int treeidx, int forestidx);         // a felled tree, to its forest's pile
  std::optional<TakenWood> PopWood(int forestidx);                        // a log for a truck
  std::optional<WoodSpot> PopCarryWood(int treeidx, int treegrade);       // a truck's log, into the yard
  std::optional<WoodSpot> PushCarryWood() { return PopCarryWood(1, 1); }  // one of the truck that an ad brings
  void AddTreeToChangeStage(int count);                                   // for a stage that has just begun
  int GetStorageTreeCount() const;                         // logs on the piles of all forests that are open
  void WoodListCharged(engine::Callback<> chargedaction);  // after each log that comes onto any pile
  void WoodListDelete(engine::Callback<> deleteaction);    // after each one that leaves
  void CheatAddPushTree(int count);                        // so many logs onto each pile: StageJump.cpp
  void AddDeliveryWood(TreeInfoData piece);                // packed, and waiting for a delivery truck
  std::optional<TreeInfoData> GetDeliveryWood();
  bool IsDeliveryData() const;
  void ClearDeliveryTreeList();  // Spare
  engine::Hook<> OnAddDeliveryTree;

  // --- work: StageDispatch.cpp ---
  // Gives the truck a forest, -1: the one with the most logs that nobody comes for; null: none.
  InGameForest* FindForestLoggingTruckPath(InGameLoggingTruck& truck, int targetforestidx);
  void SetForestTargetTruck();                                                 // a parked truck sets out
  void TruckStopMoveCheck(InGameLoggingTruck& truck, const InGamePath& path);  // waits while another is on it
  void TruckMoveMoveCheck(InGameLoggingTruck& truck, const InGamePath& path);  // it is free again
  InGameTree* GetMiningTree(int curforestidx, engine::Vec2 position) const;    // to fell; null: none
  InGameTree* GetMinedTree(int curforestidx, engine::Vec2 position) const;     // to plant
  bool IsTaken(engine::Vec2 place, const InGameForestUnit& cat) const;         // another cat stands or will stand there
  void TreeGrowthComplete();
  void TreeMined();
  engine::Property<int> MindTreeCountProperty;  // stumps in the first forest
  engine::Hook<> OnMindTree;                    // once, when a tree has been felled

  // --- the guided tour: StageTutorials.cpp ---
  void SetStepObjectActive(const std::string& step, bool value);  // shows or hides a part of the first stage
  void SetTutorialCheddar(bool create);                           // the cat that explains it

  // --- taps ---
  void OnClickPutOnTruck();
  void OnClickPutOnDelivery();
  void OnClickPutOnWorkspaceDelivery();
  void OnClickOrder();        // the buyers' board
  void OnClickManagerArea();  // the office; not before the player knows managers
  static inline engine::Hook<> ManagerAreaClicked;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables_.clear(); }

private:
  void startTutorials();
  void addCats();
  template <class Cat>
  void addCat(const std::string& address, std::vector<engine::Ref<Cat>>& list, int index);
  void startForklifts();
  int GetRemainTreeCountToForest() const;

  int workerCnt = 0, planterCnt = 0;  // made or on their way
  engine::Subscriptions disposables_;
};
