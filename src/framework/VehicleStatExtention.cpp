/*
 * Builds a list of speeds and prices per vehicle from VehicleStat and answers both from it, while
 * capacity is read from the table on each call. Until CalculateUpgradeTable has run, speed and
 * price are 0.
 */
#include "framework/VehicleStatExtention.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"

#include <algorithm>

namespace {
struct VehicleLevel {
  float Speed;
  BigInteger UpgradePrice;
};
std::unordered_map<int, std::vector<VehicleLevel>> cachedMachineVehicleDatas;
}  // namespace

void VehicleStatExtention::CalculateUpgradeTable() {
  cachedMachineVehicleDatas.clear();
  for (auto& vehicle : Tables::GetTable<VehicleStat>().DataList()) {
    auto& levels = cachedMachineVehicleDatas[vehicle.index];
    // Level 1 goes in whatever max_level says, so the list is never empty for back() and for
    // levelOf. A price of 200 with a cost_add_value of 1150 grows to 230.
    levels.push_back({float(vehicle.base_speed) / 1000, vehicle.upgrade_base_cost});
    while (int(levels.size()) < vehicle.max_level)
      levels.push_back({levels.back().Speed + vehicle.speed_add_value / 1000,
                        levels.back().UpgradePrice * vehicle.cost_add_value / 1000});
  }
}

// The pointer holds until the next CalculateUpgradeTable clears the lists. Level 0 gives the first
// entry.
static const VehicleLevel* levelOf(int vehicle, int level) {
  auto found = cachedMachineVehicleDatas.find(vehicle);
  if (found == cachedMachineVehicleDatas.end()) return nullptr;
  return &found->second[size_t(std::clamp(level, 1, int(found->second.size())) - 1)];
}

float VehicleStatExtention::GetVehicleSpeed(int vehicle, int level) {
  auto* found = levelOf(vehicle, level);
  return found ? found->Speed : 0;
}

BigInteger VehicleStatExtention::GetVehiclePrice(int vehicle, int level) {
  auto* found = levelOf(vehicle, level);
  return found ? found->UpgradePrice : BigInteger(0);
}

int VehicleStatExtention::GetCapacity(int vehicle, int level) {
  auto* row = Tables::GetTable<VehicleStat>().GetData(vehicle);
  if (!row) return 0;
  int steps[] = {row->capacity_up_level1, row->capacity_up_level2, row->capacity_up_level3, row->capacity_up_level4};
  // Counts the steps reached, whatever their order: with steps 5, 10, 15 and 20, level 12 adds
  // capacity_up_value twice.
  auto reached = std::count_if(std::begin(steps), std::end(steps), [&](int step) { return level >= step; });
  return row->base_capacity + int(reached) * row->capacity_up_value;
}
