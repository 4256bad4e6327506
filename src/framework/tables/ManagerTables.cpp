/*
 * Lists the members of the manager and card box rows for an engine::Fields object, so one method
 * per row type ties a struct to its table. The calls to add get member pointers and the row
 * itself, without column names as text. Only the production row also calls named, because its
 * eleven factors sit in one array and have no member names of their own. The one method with a
 * rule of its own tells whether boxes can hand out a card. A member that a struct gains stays out
 * of f until it is listed here as well.
 */
#include "framework/tables/ManagerTables.hpp"

#include "engine/Fields.hpp"

#include <algorithm>

namespace Quenfel {

void ManagerCardData::fields(engine::Fields& f) {
  using R = ManagerCardData;
  f.add<&R::index, &R::name, &R::desc, &R::ui_avater, &R::stat_desc, &R::manager_gametype, &R::grade, &R::category,
        &R::manager_type, &R::manager_machine, &R::max_level, &R::stat_type, &R::manager_house, &R::unlock_type,
        &R::unlock_value, &R::purchase_possible, &R::ui_target_img, &R::ui_character, &R::ingame_character,
        &R::legend_manager_background>(this);
}

// Cards count as box cards unless their index is listed, so a new card that boxes must not hand
// out has to be added here: 21 gives false, 22 gives true. The whole index is compared, so the
// listed 21 does not cover a copy numbered 1021.
bool ManagerCardData::isInBoxes() const {
  static constexpr int others[] = {21, 33, 36, 38, 39, 40, 41, 10015};
  return std::ranges::find(others, index) == std::end(others);
}

void ManagerUpgradeData::fields(engine::Fields& f) {
  using R = ManagerUpgradeData;
  f.add<&R::level, &R::production_need_card, &R::production_need_biz, &R::sales_need_card, &R::sales_need_biz,
        &R::super_need_card, &R::super_need_biz, &R::workshop_need_card, &R::workshop_need_biz, &R::village_need_card,
        &R::village_need_biz>(this);
}

void ManagerAutoData::fields(engine::Fields& f) {
  using R = ManagerAutoData;
  f.add<&R::manager_index, &R::stage, &R::need_level>(this);
}

void MachineManagerStageData::fields(engine::Fields& f) {
  using R = MachineManagerStageData;
  f.add<&R::stage, &R::machine_index, &R::evolve_level_1, &R::need_level_1, &R::evolve_level_2, &R::need_level_2>(this);
}

void ProductionManagerStatData::fields(engine::Fields& f) {
  using R = ProductionManagerStatData;
  f.add<&R::gametype_idx, &R::level>(this);
  // Built on the first call and shared by all rows after that. The 11 must match the size of
  // mutiple, since the loop below runs by the number of names and would otherwise index past the
  // array.
  static const auto names = numberedColumns("index", 11, "_mutiple");
  // names[0] is index1_mutiple and fills mutiple[0], for facility 101; names[10] is
  // index11_mutiple and fills mutiple[10], for 403.
  for (size_t i = 0; i < names.size(); ++i) f.named(names[i], mutiple[i]);
}

void DriveManagerStatData::fields(engine::Fields& f) {
  using R = DriveManagerStatData;
  f.add<&R::gametype_idx, &R::level, &R::index12_speed_UI, &R::index12_speed, &R::index12_capacity, &R::index13_speed,
        &R::index13_capacity>(this);
}

void StorageManagerStatData::fields(engine::Fields& f) {
  using R = StorageManagerStatData;
  f.add<&R::gametype_idx, &R::level, &R::index14_storage_capacity1, &R::index14_storage_capacity2,
        &R::index14_storage_capacity3, &R::index14_storage_max, &R::index14_storage_add_value, &R::index14_max_quantity,
        &R::index14_value, &R::index14_frequency>(this);
}

void SalesManagerStatData::fields(engine::Fields& f) {
  using R = SalesManagerStatData;
  f.add<&R::gametype_idx, &R::level, &R::index15_value, &R::index16_value, &R::index17_value, &R::index18_value,
        &R::index19_value>(this);
}

void LegendManagerStatData::fields(engine::Fields& f) {
  using R = LegendManagerStatData;
  f.add<&R::manger_index, &R::level, &R::stat_1, &R::stat_2>(this);
}

void WorkShopManagerStatData::fields(engine::Fields& f) {
  using R = WorkShopManagerStatData;
  f.add<&R::level, &R::index22_value, &R::index23_value, &R::index24_value, &R::workshop_wood_capacity,
        &R::workshop_nail_capacity, &R::workshop_paint_capacity, &R::index15_speed, &R::index15_capacity>(this);
}

void VillageManagerStatData::fields(engine::Fields& f) {
  using R = VillageManagerStatData;
  f.add<&R::manager_index, &R::level, &R::income_stat, &R::time_stat>(this);
}

void VillageManagerAutoData::fields(engine::Fields& f) {
  using R = VillageManagerAutoData;
  f.add<&R::village_manager_index, &R::auto_level>(this);
}

void RandomBoxData::fields(engine::Fields& f) {
  using R = RandomBoxData;
  f.add<&R::idx, &R::item_idx, &R::box_ratio_idx, &R::max_quantity, &R::reward_count_max>(this);
}

void RandomBoxRatioData::fields(engine::Fields& f) {
  using R = RandomBoxRatioData;
  // idx repeats over the rows of a group, the one that box_ratio_idx of RandomBoxData names, and
  // order tells these rows apart.
  f.add<&R::idx, &R::order, &R::reward_type, &R::reward_idx, &R::reward_count_min, &R::reward_count_max, &R::ratio>(
      this);
}

}  // namespace Quenfel
