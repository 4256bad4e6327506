/*
 * Runs the working spells of three vehicle groups with one set of functions: group() bundles
 * references to a group's members, count() advances its clock and automate() hands it to its
 * manager or back. Create() loads the durations and decides who drives alone, so it has to run
 * before Update(). Apart from that, the class queues felled trees by forest and derives the income
 * factor from the stages reached.
 */
#include "production/VehicleSystem.hpp"

#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/InGameTree.hpp"
#include "stage/NavigatorSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <cmath>

using Driver = Config::ManagerAutoType;

// Earlier versions took it for a wish, too, when a driver wasn't good enough to drive alone.
static void forgetOldWishes() {
  static constexpr const char* areTrue = "DriverWishes";
  auto& preferences = engine::App::current().preferences();
  // This marker limits the clearing to one run; without it, each Create() would discard the
  // player's choices.
  if (preferences.has(areTrue)) return;
  // A missing key reads as 1 in drivesAlone(), so removing a wish lets the driver work alone again
  // if the card allows it.
  for (auto* driver : {"12", "13", "15", "1012", "1013"}) preferences.remove(driver);
  preferences.set(areTrue, 1);
}

void VehicleSystem::Create() {
  CompleteTreeDic.clear();
  forklift_load_time = DefineExtention::value("forklift_load_time");
  forklift_load_time_2 = DefineExtention::value("forklift_load_time_2");
  // The clock counts whole seconds, so a fraction would prolong the spell: 90.7 would end at 91,
  // the truncated 90 ends at 90.
  TruckOnTime = std::trunc(DefineExtention::value("tree_truck_on_time"));
  DeliveryOnTime = std::trunc(DefineExtention::value("package_forklift_on_time"));
  DeliveryWorkspaceOnTime = std::trunc(DefineExtention::value("workshop_forklift_on_time"));

  // Has to precede begin(), which already reads the wishes.
  forgetOldWishes();
  // Calls automate(), not wish(): what the card forbids for now must not be stored as the player's
  // choice.
  auto begin = [this](int driver) { automate(driver, drivesAlone(driver)); };
  begin(Driver::Truck);
  begin(Driver::DeliveryVehicle);
  if (!GameRoot::isEvent()) begin(Driver::DeliveryWorkspaceVehicle);
}

// --- automation ---

static std::string wishOf(int manager) {
  // wish() and drivesAlone() both build their key here, so what one stores the other finds.
  return std::to_string(ManagerCardSystem::GetGameTypeChangeManagerIdx(manager));
}

// The manager's card must allow it, and the player may have switched it off.
bool VehicleSystem::drivesAlone(int manager) {
  int card = ManagerCardSystem::GetGameTypeChangeManagerIdx(manager);
  return GameRoot::ManagerCardSystem().IsManagerStageAutoCheck(card) &&
         engine::App::current().preferences().number(wishOf(manager), 1) != 0;
}

// The references let callers change the system through the returned value; only the duration is a
// copy. Any driver other than the first two gets the workshop's group.
VehicleSystem::Group VehicleSystem::group(int driver) {
  if (driver == Driver::Truck)
    return {IsTruckOnProperty, IsTruckAutoProperty, TruckTimeProperty, TruckOnTime, Truckdeltime};
  if (driver == Driver::DeliveryVehicle)
    return {DeliveryOnProperty, IsDeliveryAutoProperty, DeliveryTimeProperty, DeliveryOnTime, Deliverydeltime};
  return {DeliveryWorkspaceOnProperty, IsDeliveryWorkspaceAutoProperty, DeliveryWorkspaceTimeProperty,
          DeliveryWorkspaceOnTime, DeliveryWorkspacedeltime};
}

void VehicleSystem::automate(int driver, bool isauto) {
  auto vehicles = group(driver);
  vehicles.isAuto = isauto;
  if (isauto) GameRoot::NavigatorSystem().RemoveVehicleNavi(driver);
  // count() skips automatic groups, so a group that is still on when its manager stops begins a
  // full spell from zero.
  vehicles.seconds = 0;
}
void VehicleSystem::wish(int driver, bool isauto) {
  engine::App::current().preferences().set(wishOf(driver), int(isauto));
  automate(driver, isauto);
}
void VehicleSystem::TruckManagerAuto(bool isauto) { wish(Driver::Truck, isauto); }
// Stores nothing, unlike the other two; the next Create() decides anew from the card and the
// preferences.
void VehicleSystem::DeliveryManagerAuto(bool isauto) { automate(Driver::DeliveryVehicle, isauto); }
void VehicleSystem::WorkspaceDeliveryManagerAuto(bool isauto) { wish(Driver::DeliveryWorkspaceVehicle, isauto); }

// --- working spells ---

// At most one second a frame; what is left of a long frame follows in the next ones.
void VehicleSystem::count(const Group& group, float seconds) {
  if (!group.isOn || group.isAuto) return;
  group.fraction += seconds;
  if (group.fraction < 1) return;
  // Subtracting keeps the remainder: 0.98 and a frame of 0.05 leave 0.03 for the next second.
  group.fraction -= 1;
  group.seconds = group.seconds + 1;
  if (group.duration <= float(group.seconds)) group.isOn = false;
}

void VehicleSystem::Update(float seconds) {
  count(group(Driver::DeliveryVehicle), seconds);
  count(group(Driver::DeliveryWorkspaceVehicle), seconds);
  // The trucks' clock stands still during a tutorial, so their spell can't run out meanwhile.
  if (!GameRoot::TutorialSystem().IsActive()) count(group(Driver::Truck), seconds);
}

// --- felled trees ---

void VehicleSystem::WaitCompleteTreeAdd(InGameTree& tree, int forestidx) {
  CompleteTreeDic[forestidx].push_back(&tree);
}

InGameTree* VehicleSystem::WaitCompleteTreeRemove(int forestidx) {
  // A forest without an entry gets an empty queue here, which then gives null.
  auto& waiting = CompleteTreeDic[forestidx];
  if (waiting.empty()) return nullptr;
  // Read before pop_front(), which destroys the reference in the queue.
  InGameTree* oldest = waiting.front().get();
  waiting.pop_front();
  return oldest;
}

// Multiples are added, not multiplied: if stages 2 and 3 have 2 and 3, sawmill 3 gets 5. Stage 1
// is left out, so the first sawmill has a sum of 0, raised to 1.
int VehicleSystem::incomeFactorOf(int sawmill) {
  int sum = 0;
  for (auto& row : Tables::GetTable<Quenfel::StageData>().DataList())
    if (row.stage != 1 && row.stage <= sawmill) sum += row.stage_money_multiple;
  return std::max(1, sum);
}
int VehicleSystem::WorkStageClearBuffValue() {
  return GameRoot::isEvent() ? 100 : 100 * incomeFactorOf(currentStage().StageIdx);
}
