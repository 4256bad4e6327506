// The sawmill's vehicles and its lumberjack and planter cats.
#pragma once
#include "framework/BigInteger.hpp"
#include "framework/Table.hpp"

namespace Quenfel {

struct VehicleStatData {
  int index = 0;  // yard forklift 1001 to 1004
  std::string name;
  int max_level = 0;
  int base_speed = 0;         // thousandths
  float speed_add_value = 0;  // thousandths for each level
  int base_capacity = 0;      // units
  int capacity_up_value = 0;  // units for each step
  int capacity_up_level1 = 0, capacity_up_level2 = 0, capacity_up_level3 = 0, capacity_up_level4 = 0;  // the steps
  int max_capacity = 0;       // units after all four steps
  int upgrade_base_cost = 0;  // money
  int cost_add_value = 0;     // thousandths: how the price grows from level to level

  void fields(engine::Fields& f);
};
class VehicleStat : public Table<VehicleStatData, int> {};

struct VehiclePurchaseData {
  int index = 0;       // 1 logging trucks, 2 the second forklift 1003, 3 the second forklift 1004
  int max_amount = 0;  // trucks
  BigInteger need_cost, need_cost2, need_cost3, need_cost4;  // money for truck 1 to 4

  void fields(engine::Fields& f);
};
class VehiclePurchase : public Table<VehiclePurchaseData, int> {};

struct BarkmoorUpgradeData {  // lumberjacks
  int level = 0;
  BigInteger train_need_cost;  // money for the next level
  int productivity = 0;        // thousandths of a second for a working period
  BigInteger income;           // thousandths of money for each tree
  BigInteger income_show;      // the same in money, for the page

  void fields(engine::Fields& f);
};
class BarkmoorUpgrade : public Table<BarkmoorUpgradeData, int> {};

struct TreeplantcatUpgradeData {  // planters
  int level = 0;
  BigInteger train_need_cost;  // money for the next level
  BigInteger income;           // thousandths of money for each planting
  int plant_time = 0;          // seconds

  void fields(engine::Fields& f);
};
class TreeplantcatUpgrade : public Table<TreeplantcatUpgradeData, int> {};

struct WorkcatHireData {  // one row for the n-th lumberjack and the n-th planter
  int barkmoor_quantity = 0;
  BigInteger lumber_hire_need_cost;
  int treeplantcat_quantity = 0;
  BigInteger treeplant_hire_need_cost;

  void fields(engine::Fields& f);
};
class WorkcatHire : public Table<WorkcatHireData, int> {};

}  // namespace Quenfel

using Quenfel::BarkmoorUpgrade;
using Quenfel::TreeplantcatUpgrade;
using Quenfel::VehiclePurchase;
using Quenfel::VehicleStat;
using Quenfel::WorkcatHire;
