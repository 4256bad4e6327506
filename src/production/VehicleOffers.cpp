// What VehicleSystem sells: logging trucks, second forklifts and the levels of forklifts.
#include "economy/Unlocks.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

using Type = Config::VehicleUpgradeType;

// An empty offer means that there is nothing to buy. The price is that of the truck to come: with
// two trucks it is asked for number three. The action looks up the current stage when it runs, not
// when the offer is made.
static Offer nextTruck() {
  auto* trucks = Tables::GetTable<VehiclePurchase>().GetData(1);
  if (!trucks || currentStage().TruckCount >= trucks->max_amount) return {};
  return {{Config::CurrencyID::Money, ProjectUtility::GetTruckCost(currentStage().TruckCount + 1)}, "", [] {
            currentStage().AddTruck();
            GameRoot::UserData().Save(false);
            // Comes after AddTruck() on the stage's data because it passes on the count found
            // there.
            if (auto* hub = InGameLumberStage::current()) hub->AddTruck(currentStage().TruckCount);
          }};
}

static Offer secondForklift(int type, const ForkLiftData& owned, int vehicle) {
  static constexpr int most = 2;
  // Row 2 prices the second forklift of ForkLift_1003_Add, row 3 that of the other type.
  auto* row = Tables::GetTable<VehiclePurchase>().GetData(type == Type::ForkLift_1003_Add ? 2 : 3);
  if (!row || owned.ForkliftCount >= most) return {};
  return {{Config::CurrencyID::Money, row->need_cost}, "", [type, vehicle] {
            GameRoot::InGameSystem().AddForklift(type, vehicle);
          }};
}

static Offer nextLevel(ForkLiftData& owned, const Quenfel::VehicleStatData& vehicle) {
  if (owned.Level >= vehicle.max_level) return {};
  // The action keeps a reference to the owned entry, so that entry must outlive the offer. The
  // price is looked up by the level before the upgrade.
  return {{Config::CurrencyID::Money, VehicleStatExtention::GetVehiclePrice(vehicle.index, owned.Level)}, "", [&owned] {
            owned.LevelUp();
          }};
}

// Two upgrade types can lead to one forklift, so each row is tried with both values of the flag.
// The result points into the table's own list.
const Quenfel::VehicleStatData* VehicleSystem::forkliftOf(int upgradeType) {
  for (auto& row : Tables::GetTable<VehicleStat>().DataList())
    if (Config::GetUpgradeType(row.index, true) == upgradeType ||
        Config::GetUpgradeType(row.index, false) == upgradeType)
      return &row;
  return nullptr;
}

Offer VehicleSystem::OfferVehicle(int upgradeType) {
  // Trucks are answered before the lookups below, which deal with forklifts only.
  if (upgradeType == Type::Truck_Purchase) return nextTruck();
  auto* owned =
      currentStage().VehicleUpgradeList.find([upgradeType](auto& group) { return group.Index == upgradeType; });
  auto* vehicle = forkliftOf(upgradeType);
  // Both are needed: the entry holds the player's count and level, the table row the vehicle's
  // index and highest level.
  if (!owned || !vehicle) return {};
  bool isSecond = upgradeType == Type::ForkLift_1003_Add || upgradeType == Type::ForkLift_1004_Add;
  return isSecond ? secondForklift(upgradeType, *owned, vehicle->index) : nextLevel(*owned, *vehicle);
}
