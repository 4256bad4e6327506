// Who works where: the trucks' forests and segments, the cats' trees, and what a tap wakes.
#include "economy/CardBoxes.hpp"
#include "framework/Config.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/Forklift.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "production/InGamePlanter.hpp"
#include "production/InGameTree.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/InGameWorker.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/NavigatorSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>
#include <cmath>

// --- trucks ---

InGameForest* InGameLumberStage::FindForestLoggingTruckPath(InGameLoggingTruck& truck, int targetforestidx) {
  // Picks the forest for the truck's next trip and sets it as the target. A given index wins, a
  // truck without room goes to forest 1, and otherwise the open forest with the highest count is
  // taken. The result can be null, for instance when no forest has logs to give and the truck is
  // empty.
  InGameForest* chosen = nullptr;
  if (targetforestidx != -1) {
    chosen = GetForest(targetforestidx);
  } else if (truck.GetLoadCarryCnt() <= 0) {
    chosen = GetForest(1);  // it is full and only unloads
  } else {
    // Read before the target is cleared, because the tie rule in the loop compares with the forest
    // of the last trip.
    InGameForest* last = truck.GetTargetForest();
    truck.SetTargetPath(nullptr, 0);  // what it gives back counts too
    for (auto& forest : ForestList) {
      int logs = forest->carryWoodStorage->LoggingTruckDecidedGetTreeCount;
      // While nothing is chosen the bar is 0, so a forest with a count of 0 is never taken.
      int most = chosen ? chosen->carryWoodStorage->LoggingTruckDecidedGetTreeCount : 0;
      // With counts of 4, 4 and 4 and the first forest as the last target, the first is chosen,
      // the second replaces it on the tie, and the third does not, since the chosen one is then no
      // longer the last.
      bool isNext = logs == most && chosen && chosen == last;  // so that no forest is left out
      if (forest->IsOpen && (logs > most || isNext)) chosen = forest.get();
    }
    // A truck with part of a load still gets a path when there is nothing to fetch; an empty one
    // is left without a target.
    if (!chosen && truck.GetCarryCnt() > 0) chosen = GetForest(1);
  }
  truck.SetTargetPath(chosen, truck.GetLoadCarryCnt());
  return chosen;
}

// Wakes at most one truck for each call, and only while the trucks are switched on and an open
// forest has a log to give.
void InGameLumberStage::SetForestTargetTruck() {
  bool hasLogs = std::any_of(ForestList.begin(), ForestList.end(),
                             [](auto& forest) { return forest->IsOpen && forest->carryWoodStorage->IsPopable(); });
  if (!GameRoot::VehicleSystem().IsTruckOnProperty || !hasLogs) return;
  InGameLoggingTruck* emptiest = nullptr;
  for (auto& truck : IngameTruckList) {
    bool parked = truck->object.active() && truck->GetState() == InGamePath::TruckState::IdleR;
    // Among equal loads the earlier truck in the list wins: with 3, 1 and 1 aboard, the second one
    // starts.
    if (parked && truck->IsWorkingCheck() && (!emptiest || truck->GetCarryCnt() < emptiest->GetCarryCnt()))
      emptiest = truck.get();
  }
  // For -1 FindForestLoggingTruckPath makes its own choice instead of taking a fixed forest.
  if (emptiest) emptiest->WorkStart(-1);
}

// One truck at a time on a path: this one waits if another has the same path object active.
// TruckMoveMoveCheck is the counterpart that lets a truck go on.
void InGameLumberStage::TruckStopMoveCheck(InGameLoggingTruck& truck, const InGamePath& path) {
  for (auto& other : IngameTruckList)
    if (other.get() != &truck && other->GetActivePath() == &path)
      return truck.SetMoveState(InGameLoggingTruck::MoveState::Wait);
}
// Sets only the first other truck found on this path to working and then stops, so that several
// waiting trucks do not start together.
void InGameLumberStage::TruckMoveMoveCheck(InGameLoggingTruck& truck, const InGamePath& path) {
  for (auto& other : IngameTruckList)
    if (other.get() != &truck && other->GetActivePath() == &path)
      return other->SetMoveState(InGameLoggingTruck::MoveState::Working);
}

// --- trees ---

static constexpr float farthest = 9999;  // squared

static float squared(engine::Vec2 way) { return way.x * way.x + way.y * way.y; }

// The nearest of those that fit; null when there is none.
template <class T, class Question>
static T* nearest(const std::vector<engine::Ref<T>>& all, engine::Vec2 position, Question fits) {
  // The limit is a squared distance, so whatever is about 100 units away or more counts as not
  // found.
  T* best = nullptr;
  float least = farthest;
  for (auto& one : all) {
    float away = squared(one->object.place.worldPosition() - position);
    // The distance is compared first, so the question is put only to candidates that would improve
    // the result. At equal distances the earlier one stays.
    if (away >= least || !fits(*one)) continue;
    best = one.get();
    least = away;
  }
  return best;
}

// Looks for a tree to fell in the cat's own forest first and then in one other forest. A forest
// whose pile has no room is passed over, since the log could not be put down there.
InGameTree* InGameLumberStage::GetMiningTree(int curforestidx, engine::Vec2 position) const {
  auto grown = [](const InGameTree& tree) { return tree.IsMining(); };
  auto hasRoom = [](const InGameForest& forest) { return forest.carryWoodStorage->IsPushable(1, 1); };
  auto* own = GetForest(curforestidx);
  if (own && GameRoot::ForestSystem().FindPurchaseForestData(curforestidx) && hasRoom(*own))
    if (auto* tree = nearest(own->InGameTreeList, position, grown)) return tree;
  // The distance here is to the forest itself and not to its trees. Only the nearest forest that
  // fits is searched; if it yields no tree, the result is null.
  auto* other = nearest(ForestList, position, [&](const InGameForest& forest) {
    return forest.ForestIndex != curforestidx && forest.IsOpen && forest.IsCompleteMiningTree() && hasRoom(forest);
  });
  return other ? nearest(other->InGameTreeList, position, grown) : nullptr;
}

// Works like GetMiningTree but for stumps, and without asking for room on the pile, since planting
// adds no log.
InGameTree* InGameLumberStage::GetMinedTree(int curforestidx, engine::Vec2 position) const {
  auto stump = [](const InGameTree& tree) { return tree.IsGrowthing(); };
  if (auto* own = GetForest(curforestidx))
    if (auto* tree = nearest(own->InGameTreeList, position, stump)) return tree;
  auto* other = nearest(ForestList, position, [&](const InGameForest& forest) {
    return forest.ForestIndex != curforestidx && forest.IsOpen && forest.IsCompleteGrowthTree();
  });
  return other ? nearest(other->InGameTreeList, position, stump) : nullptr;
}

// Compares with where the other cats are heading and not with where they stand, so two cats do not
// choose the same spot while both are still walking.
bool InGameLumberStage::IsTaken(engine::Vec2 place, const InGameForestUnit& cat) const {
  constexpr engine::Vec2 size{0.7f, 0.5f};
  auto isThere = [&](auto& other) {
    engine::Vec2 gap = other->goal() - place;
    // Both gaps must be smaller than the limits: a goal 0.6 across and 0.4 up from the place takes
    // it, one 0.6 across and 0.5 up does not. The cat's own goal is left out, or it would block
    // itself.
    return other.get() != &cat && std::abs(gap.x) < size.x && std::abs(gap.y) < size.y;
  };
  return std::ranges::any_of(workerList, isThere) || std::ranges::any_of(planterList, isThere);
}

// Counts stumps, by the same question as GetMinedTree, and only in the first forest of the list.
int InGameLumberStage::GetRemainTreeCountToForest() const {
  if (ForestList.empty()) return 0;
  auto& trees = ForestList[0]->InGameTreeList;
  return int(std::count_if(trees.begin(), trees.end(), [](auto& tree) { return tree->IsGrowthing(); }));
}

// Sends only the first resting cat to look for a tree, so that one grown tree does not set all of
// them going.
void InGameLumberStage::TreeGrowthComplete() {
  MindTreeCountProperty = GetRemainTreeCountToForest();
  for (auto& cat : workerList)
    if (cat->isResting()) return cat->SearchToTree();
}
void InGameLumberStage::TreeMined() {
  // Counted before the event fires, so listeners already find the new number.
  MindTreeCountProperty = GetRemainTreeCountToForest();
  OnMindTree.fire();
}

// --- taps ---

namespace {

// What players are offered who still wake a driver themselves: once on each stage, and once in an event.
struct DriverOffer {
  int manager, package;
  // A record of -1 means not shown yet; 1 is written once the offer has been made.
  Config::RecordKeys shown, shownInEvent;
  // A pointer to the member function, so that both offers can share the code below and still open
  // their own package.
  void (ShopSystem::*openInEvent)();
};
constexpr DriverOffer truckOffer{Config::ManagerAutoType::Truck, Config::PackageIdx::MainTruckAutoPack,
                                 Config::RecordKeys::MainTruckAutoOpenCount, Config::RecordKeys::OpenSeasonalTruckFull,
                                 &ShopSystem::OpenEventPackageTruckFull};
constexpr DriverOffer forkliftOffer{Config::ManagerAutoType::DeliveryVehicle, Config::PackageIdx::MainForkLiftAutoPack,
                                    Config::RecordKeys::MainForkLiftAutoOpenCount,
                                    Config::RecordKeys::OpenSeasonalForkLiftFull,
                                    &ShopSystem::OpenEventPackageForkLiftFull};

// Makes the offer once, and only if the event has a card for this manager and that card is
// unlocked.
void offerHelpInEvent(const DriverOffer& offer) {
  constexpr int eventCards = 1000;
  auto& user = GameRoot::UserData();
  // The event's cards are numbered 1000 above the manager types, so type 3 would be looked up as
  // row 1003.
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(eventCards + offer.manager);
  if (user.GetRecordValue(offer.shownInEvent) != -1 || !card || !ProjectUtility::IsUnLockManager(*card)) return;
  user.SetRecordValue(offer.shownInEvent, 1);
  (GameRoot::ShopSystem().*offer.openInEvent)();
}

// Events go their own way before the stage number is looked at. Elsewhere nothing is offered on
// stage 1, and from stage 2 on the package opens only for a manager who is hired but does not yet
// work by himself.
void offerHelp(const DriverOffer& offer) {
  constexpr int firstStage = 2;
  auto& user = GameRoot::UserData();
  if (GameRoot::isEvent()) return offerHelpInEvent(offer);
  if (currentStage().StageIdx < firstStage) return;
  // Once the package has been shown, later taps lead to the check for the special bundle instead.
  if (user.GetRecordValue(offer.shown) >= 0) return GameRoot::ShopSystem().CheckBundleSpecialPack();
  bool isHired = ManagerCardSystem::FindManagerCardData(offer.manager);
  if (!isHired || GameRoot::ManagerCardSystem().CheckManagerAuto(offer.manager, 0)) return;
  GameRoot::ShopSystem().OpenBundlePackage(offer.package);
  user.SetRecordValue(offer.shown, 1);
}

}  // namespace

void InGameLumberStage::OnClickPutOnTruck() {
  auto& vehicles = GameRoot::VehicleSystem();
  // When the trucks are already on, the tap is passed on as a click for the truck upgrade, and
  // neither the time nor the offer is touched.
  if (vehicles.IsTruckOnProperty) return Forklift::Clicked.run(Config::VehicleUpgradeType::Truck_Upgrade);
  vehicles.IsTruckOnProperty = true;
  GameRoot::NavigatorSystem().RemoveVehicleNavi(Config::ManagerAutoType::Truck);
  vehicles.TruckTimeProperty = 0;
  for (auto& truck : IngameTruckList)
    if (truck->object.active()) truck->SleepOff();
  // The sound comes from the first truck in the list, hence the check for an empty list.
  if (!IngameTruckList.empty()) SoundPlayer::Instance()->SpacePlaySound("effect_truck_on", IngameTruckList[0]->object);
  offerHelp(truckOffer);
}
// Does not ask whether delivery was on already, so each tap sets its time back to 0 and goes
// through the offer again.
void InGameLumberStage::OnClickPutOnDelivery() {
  GameRoot::NavigatorSystem().RemoveVehicleNavi(Config::ManagerAutoType::DeliveryVehicle);
  GameRoot::VehicleSystem().DeliveryOnProperty = true;
  GameRoot::VehicleSystem().DeliveryTimeProperty = 0;
  offerHelp(forkliftOffer);
}
// The same for the workspace vehicle, for which there is no offer.
void InGameLumberStage::OnClickPutOnWorkspaceDelivery() {
  GameRoot::NavigatorSystem().RemoveVehicleNavi(Config::ManagerAutoType::DeliveryWorkspaceVehicle);
  GameRoot::VehicleSystem().DeliveryWorkspaceOnProperty = true;
  GameRoot::VehicleSystem().DeliveryWorkspaceTimeProperty = 0;
}
void InGameLumberStage::OnClickOrder() { GameRoot::UISystem().openNamed("PageOrder"); }
void InGameLumberStage::OnClickManagerArea() {
  // Taps on the area do nothing until this tutorial is cleared.
  if (GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9)) ManagerAreaClicked.run();
}
