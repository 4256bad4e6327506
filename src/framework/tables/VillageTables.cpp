/*
 * Hands the members of the village rows, from areas and houses to the shop and clothes, to
 * engine::Fields. Each fields() makes a single add() call with its member pointers as template
 * arguments and the row as the object. Nothing is kept between calls, so their order does not
 * matter.
 */
#include "framework/tables/VillageTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void VillageAreaData::fields(engine::Fields& f) {
  using R = VillageAreaData;
  f.add<&R::area_index, &R::currency_type, &R::buy_cost, &R::time, &R::unlock_target>(this);
}

void VillageHouseUpgradeData::fields(engine::Fields& f) {
  using R = VillageHouseUpgradeData;
  f.add<&R::house_index, &R::base_income, &R::income_add_value, &R::max_time, &R::upgrade_base_cost,
        &R::upgrade_per_cost, &R::max_level, &R::need_evolve_huddle_level, &R::need_evolve_house_cost, &R::sale_cost,
        &R::area_index>(this);
}

void VillageObjectData::fields(engine::Fields& f) {
  using R = VillageObjectData;
  f.add<&R::object_index, &R::name, &R::currency_type, &R::buy_cost, &R::value, &R::icon>(this);
}

void VillageStatueData::fields(engine::Fields& f) {
  using R = VillageStatueData;
  f.add<&R::index, &R::price_type, &R::price, &R::image, &R::icon, &R::button>(this);
}

void VillageShopData::fields(engine::Fields& f) {
  using R = VillageShopData;
  // The same twelve members in the same order as in ShopDataData, except that puchase_limit stands
  // where daily_limit does there. Code that reads the limit cannot be shared by member name.
  f.add<&R::idx, &R::name, &R::shop_category, &R::category_index, &R::reward_value, &R::price_type, &R::price,
        &R::product_id, &R::image, &R::puchase_limit, &R::show_cost_value, &R::show_discount>(this);
}

void VillageClothData::fields(engine::Fields& f) {
  using R = VillageClothData;
  f.add<&R::index, &R::name, &R::desc, &R::machine_index, &R::stat_type, &R::stat_value, &R::price_type, &R::price,
        &R::ad_price, &R::product_id, &R::image, &R::ingame_path>(this);
}

}  // namespace Quenfel
