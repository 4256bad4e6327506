/*
 * Maps id numbers to enumeration values by fixed cases and ranges, without any state.
 */
#include "framework/ConfigTypes.hpp"

// 1001 and 1002 have only an upgrade row, so the flag matters for 1003 and 1004 alone. Unlisted
// ids fall to Truck_Upgrade.
ConfigTypes::VehicleUpgradeType ConfigTypes::GetUpgradeType(int vehicleidx, bool isuppgrade) {
  switch (vehicleidx) {
    case 1001:
      return VehicleUpgradeType::ForkLift_1001_Upgrade;
    case 1002:
      return VehicleUpgradeType::ForkLift_1002_Upgrade;
    case 1003:
      return isuppgrade ? VehicleUpgradeType::ForkLift_1003_Upgrade : VehicleUpgradeType::ForkLift_1003_Add;
    case 1004:
      return isuppgrade ? VehicleUpgradeType::ForkLift_1004_Upgrade : VehicleUpgradeType::ForkLift_1004_Add;
    default:
      return VehicleUpgradeType::Truck_Upgrade;
  }
}

// 1500 gives StaffLegend and 150 StaffRobot; anything outside both ranges, such as 42 or 10000, is
// a Manager.
ConfigTypes::StaffType ConfigTypes::GetStaffType(int managerIdx) {
  if (managerIdx >= 1000 && managerIdx <= 9999) return StaffType::StaffLegend;
  if (managerIdx >= 100 && managerIdx <= 999) return StaffType::StaffRobot;
  return StaffType::Manager;
}
