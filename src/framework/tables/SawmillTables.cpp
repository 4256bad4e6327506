/*
 * Tells engine::Fields which members make up a row of each sawmill table. Each fields() passes
 * pointers to members as template arguments, so the list is fixed at compile time, and hands over
 * the row itself as the object they apply to. The functions share no state and do not call each
 * other. A member added to a struct in the header reaches Fields only once it is listed here too.
 */
#include "framework/tables/SawmillTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void StageDataData::fields(engine::Fields& f) {
  using R = StageDataData;
  f.add<&R::stage, &R::name, &R::desc, &R::stage_money_multiple, &R::currency_type_1, &R::stage_build_cost_1,
        &R::currency_type_2, &R::stage_build_cost_2, &R::entrance_reward, &R::entrance_reward_count,
        &R::stage_start_money, &R::unlock_machine, &R::unlock_manager, &R::stage_icon_image, &R::unlock_image,
        &R::stage_machine_show>(this);
}

void MachineInfoData::fields(engine::Fields& f) {
  using R = MachineInfoData;
  // Times in one row have three units: 2 in base_progressing is two seconds, 500 in
  // progressing_decrease_value is half a second, and 50 in progressing_limit is half a second as
  // well. Convert before comparing them.
  f.add<&R::index, &R::machine_name, &R::machine_subname, &R::group_index, &R::base_income, &R::income_add_value,
        &R::income_max_level, &R::base_income_cost, &R::upgrade_income_cost_increase, &R::base_progressing,
        &R::progressing_decrease_value, &R::progressing_limit, &R::progressing_max_level, &R::base_progressing_cost,
        &R::upgrade_progressing_cost_increase, &R::evolve_progressing, &R::machine_cat_speed, &R::require_stage,
        &R::require_machine_index, &R::require_machine_upgrade_level, &R::require_build_cost, &R::machine_manger_index,
        &R::lumber_cost_add_value, &R::machine_desc, &R::machine_level_1_image, &R::machine_level_2_image,
        &R::machine_level_3_image, &R::machine_level_1_big_image, &R::machine_level_2_big_image,
        &R::machine_level_3_big_image, &R::machine_progressing_icon_image>(this);
}

void MachineMultipleData::fields(engine::Fields& f) {
  using R = MachineMultipleData;
  // A value of 1500 is a factor of 1.5. Test for -1 before scaling, or a step without a factor
  // turns into -0.001.
  f.add<&R::machine_index, &R::level, &R::value>(this);
}

void TreeStorageData::fields(engine::Fields& f) {
  using R = TreeStorageData;
  f.add<&R::index, &R::tree_type, &R::row, &R::max_quantity>(this);
}

void ForestDataData::fields(engine::Fields& f) {
  using R = ForestDataData;
  f.add<&R::index, &R::max_quantity, &R::need_forest_idx, &R::purchase_cost, &R::name_string, &R::forest_image>(this);
}

void TreeTimeColorData::fields(engine::Fields& f) {
  using R = TreeTimeColorData;
  f.add<&R::theme_idx, &R::index, &R::name, &R::grade, &R::stat_name, &R::type1_growtime, &R::type2_growtime,
        &R::cut_time, &R::tree_base_value, &R::tree_stat_desc, &R::default_color, &R::after_debarker_color,
        &R::after_sanding_color, &R::tree_image, &R::forest_icon_image, &R::tree_stat_icon, &R::leaves_color>(this);
}

void TreeStatData::fields(engine::Fields& f) {
  using R = TreeStatData;
  f.add<&R::tree_index, &R::level, &R::type, &R::object_index, &R::plus_minus, &R::value, &R::need_card,
        &R::need_jelly>(this);
}

void ContentsOpenData::fields(engine::Fields& f) {
  using R = ContentsOpenData;
  f.add<&R::idx, &R::open_stage, &R::open_bed, &R::open_upgrade_order, &R::tutorial_whether>(this);
}

}  // namespace Quenfel
