/*
 * Binds each row struct of the sawmill's workforce to its table columns: every fields() passes its
 * members to engine::Fields as a compile-time list of member pointers, along with the row itself.
 * A member that is missing from its list stays unknown to Fields and keeps its default.
 */
#include "framework/tables/WorkforceTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void VehicleStatData::fields(engine::Fields& f) {
  using R = VehicleStatData;
  // The highest capacity is a column of its own, not worked out from the base and the four steps,
  // so the table's values have to agree.
  f.add<&R::index, &R::name, &R::max_level, &R::base_speed, &R::speed_add_value, &R::base_capacity,
        &R::capacity_up_value, &R::capacity_up_level1, &R::capacity_up_level2, &R::capacity_up_level3,
        &R::capacity_up_level4, &R::max_capacity, &R::upgrade_base_cost, &R::cost_add_value>(this);
}

void VehiclePurchaseData::fields(engine::Fields& f) {
  using R = VehiclePurchaseData;
  f.add<&R::index, &R::max_amount, &R::need_cost, &R::need_cost2, &R::need_cost3, &R::need_cost4>(this);
}

void BarkmoorUpgradeData::fields(engine::Fields& f) {
  using R = BarkmoorUpgradeData;
  f.add<&R::level, &R::train_need_cost, &R::productivity, &R::income, &R::income_show>(this);
}

void TreeplantcatUpgradeData::fields(engine::Fields& f) {
  using R = TreeplantcatUpgradeData;
  f.add<&R::level, &R::train_need_cost, &R::income, &R::plant_time>(this);
}

void WorkcatHireData::fields(engine::Fields& f) {
  using R = WorkcatHireData;
  f.add<&R::barkmoor_quantity, &R::lumber_hire_need_cost, &R::treeplantcat_quantity, &R::treeplant_hire_need_cost>(
      this);
}

}  // namespace Quenfel
