/*
 * Lists the members of the order, mission and workshop rows for an engine::Fields object, one
 * method per row type. Each method makes a single add call with member pointers and the row, and
 * keeps no state. Numbers, texts and lists of numbers go through the same call. Nothing is checked
 * here: TableValidator has the rules for buyer orders and missions.
 */
#include "framework/tables/OrderTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void OrderData::fields(engine::Fields& f) {
  using R = OrderData;
  f.add<&R::index, &R::need_wood_min_percent, &R::storage_percent, &R::biz_value, &R::nail_value, &R::paint_value>(
      this);
}

void OrderGemData::fields(engine::Fields& f) {
  using R = OrderGemData;
  f.add<&R::start_time, &R::gem_value, &R::noads_gem_value>(this);
}

void MissionData::fields(engine::Fields& f) {
  using R = MissionData;
  f.add<&R::index, &R::mission_type, &R::mission_object_idx, &R::value, &R::mission_reward_type,
        &R::mission_reward_index, &R::mission_reward, &R::back, &R::front>(this);
}

void MissionTypeData::fields(engine::Fields& f) {
  using R = MissionTypeData;
  f.add<&R::type, &R::text, &R::cumulative>(this);
}

void WorkshopOrderData::fields(engine::Fields& f) {
  using R = WorkshopOrderData;
  // The four reward_ members without a range, from reward_type to reward_percent, are lists, so
  // one row can carry several further rewards.
  f.add<&R::index, &R::image, &R::name, &R::prefab, &R::grade, &R::max_step, &R::required_wood, &R::required_nail,
        &R::required_paint, &R::build_time, &R::jelly_reward, &R::gold_reward_min, &R::gold_reward_max, &R::reward_type,
        &R::reward_index, &R::reward_count, &R::reward_percent, &R::lock_target_index, &R::lock_order_value,
        &R::lock_jelly_cost, &R::time_limit_percent, &R::accept_time_limit, &R::clear_limit_value,
        &R::time_limit_value>(this);
}

void WorkshopOrderRatioData::fields(engine::Fields& f) {
  using R = WorkshopOrderRatioData;
  f.add<&R::slot_index, &R::grade1, &R::grade2, &R::grade3, &R::grade4, &R::grade5>(this);
}

void WorkshopStepData::fields(engine::Fields& f) {
  using R = WorkshopStepData;
  // workshop_index repeats over the steps of a house, so a row is found only by the pair of house
  // and step.
  f.add<&R::workshop_index, &R::step, &R::required_wood, &R::required_nail, &R::required_paint, &R::build_time,
        &R::complete_percent>(this);
}

}  // namespace Quenfel
