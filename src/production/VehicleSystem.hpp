// The vehicles of the stage as groups: the logging trucks, the packaging forklift and the workshop's forklift. A group
// works for a spell after the player has woken it, then sleeps, unless its manager drives it all the time. It also
// knows the felled trees that wait for a truck to make room on their forest's pile.
#pragma once
#include "economy/Price.hpp"
#include "engine/Property.hpp"
#include "engine/Ref.hpp"

#include <deque>
#include <map>

class InGameTree;
namespace Quenfel {
struct VehicleStatData;
}

class VehicleSystem {
public:
  // --- working spells: seconds since the group was switched on, and how long it works ---
  engine::Property<bool> IsTruckOnProperty, IsTruckAutoProperty;
  engine::Property<int> TruckTimeProperty;
  float TruckOnTime = 0;
  engine::Property<bool> DeliveryOnProperty, IsDeliveryAutoProperty;
  engine::Property<int> DeliveryTimeProperty;
  float DeliveryOnTime = 0;
  engine::Property<bool> DeliveryWorkspaceOnProperty, IsDeliveryWorkspaceAutoProperty;
  engine::Property<int> DeliveryWorkspaceTimeProperty;
  float DeliveryWorkspaceOnTime = 0;

  // The player's choice. Whoever has a switch for it finds it on this device again.
  void TruckManagerAuto(bool isauto);
  void DeliveryManagerAuto(bool isauto);
  void WorkspaceDeliveryManagerAuto(bool isauto);

  // --- seconds that a forklift needs for one piece ---
  float forklift_load_time = 0;    // a log
  float forklift_load_time_2 = 0;  // cut wood

  // --- felled trees that wait for room on their forest's pile, the oldest first ---
  void WaitCompleteTreeAdd(InGameTree& tree, int forestidx);
  InGameTree* WaitCompleteTreeRemove(int forestidx);  // null when none waits

  // --- what the player buys: a row of the vehicle page, by Config::VehicleUpgradeType ---
  static Offer OfferVehicle(int upgradeType);
  static const Quenfel::VehicleStatData* forkliftOf(int upgradeType);  // null: it is about trucks or the delivery

  // --- the cats' income ---
  BigInteger InGameWorkerValue;            // money for a felled tree
  int WorkStageClearBuffValue();           // percent, for all stages of the main sawmill that were reached
  static int incomeFactorOf(int sawmill);  // how many times what the first one pays

  void Create();  // for each stage anew
  void Update(float seconds);

private:
  struct Group {  // what the three have in common
    engine::Property<bool>&isOn, &isAuto;
    engine::Property<int>& seconds;
    float duration;
    float& fraction;
  };
  static void count(const Group& group, float seconds);
  Group group(int driver);  // Config::ManagerAutoType
  void wish(int driver, bool isauto);
  void automate(int driver, bool isauto);
  static bool drivesAlone(int manager);

  std::map<int, std::deque<engine::Ref<InGameTree>>> CompleteTreeDic;
  float Truckdeltime = 0, Deliverydeltime = 0, DeliveryWorkspacedeltime = 0;
};
