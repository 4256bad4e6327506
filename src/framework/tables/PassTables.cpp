/*
 * Lists the members of the pass, delivery, invite and notification rows for an engine::Fields
 * object, one method per row type. Most need only an add call with member pointers. The ratio row
 * also names twenty columns one by one, since its weights sit in an array.
 */
#include "framework/tables/PassTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void LumberPassData::fields(engine::Fields& f) {
  using R = LumberPassData;
  f.add<&R::index, &R::nomal_reward_type, &R::nomal_reward_idx, &R::nomal_reward_value, &R::nomal_is_special,
        &R::nomal_desc_title, &R::nomal_desc_0, &R::nomal_desc_1, &R::premium_reward_type, &R::premium_reward_idx,
        &R::premium_reward_value, &R::premium_is_special, &R::premium_desc_title, &R::premium_desc_0,
        &R::premium_desc_1>(this);
}

void LumberPassMissionData::fields(engine::Fields& f) {
  using R = LumberPassMissionData;
  f.add<&R::index, &R::clear_value, &R::clear_count, &R::mission_type, &R::desc, &R::reward_type, &R::reward_value>(
      this);
}

void SpecialDeliveryBoxData::fields(engine::Fields& f) {
  using R = SpecialDeliveryBoxData;
  f.add<&R::idx, &R::price_type, &R::box_cost, &R::box_count>(this);
}

void SpecialDeliveryLevelData::fields(engine::Fields& f) {
  using R = SpecialDeliveryLevelData;
  f.add<&R::level, &R::box_count, &R::reward_type, &R::reward_idx, &R::value, &R::icon_image>(this);
}

void SpecialDeliveryRatioData::fields(engine::Fields& f) {
  using R = SpecialDeliveryRatioData;
  f.add<&R::reward_index>(this);
  // Built once and shared by all rows. The 20 must match the size of level, because the loop below
  // takes its bound from names and not from the array.
  static const auto names = numberedColumns("level_", 20);
  // The columns count from 1 and the array from 0: level_1 lands in level[0] and level_20 in
  // level[19], so the weight for level n is level[n - 1].
  for (size_t i = 0; i < names.size(); ++i) f.named(names[i], level[i]);
}

void SpecialDeliveryRewardData::fields(engine::Fields& f) {
  using R = SpecialDeliveryRewardData;
  f.add<&R::idx, &R::reward_type, &R::reward_idx, &R::value, &R::icon_image, &R::desc>(this);
}

void InviteFriendData::fields(engine::Fields& f) {
  using R = InviteFriendData;
  f.add<&R::idx, &R::invite_count, &R::reward_type, &R::reward_index, &R::value, &R::localize, &R::image>(this);
}

void LocalPushData::fields(engine::Fields& f) {
  using R = LocalPushData;
  f.add<&R::index, &R::title, &R::desc>(this);
}

}  // namespace Quenfel
