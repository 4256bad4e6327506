/*
 * Hands the members of the shop, item, currency, package and piggy bank rows to engine::Fields,
 * one compile-time list for each struct. The row passes itself along, so the alias R has to name
 * the struct that the function belongs to.
 */
#include "framework/tables/ShopTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void CurrencyData::fields(engine::Fields& f) {
  using R = CurrencyData;
  f.add<&R::index, &R::cost, &R::currency_name, &R::currency_image>(this);
}

void ItemDataData::fields(engine::Fields& f) {
  using R = ItemDataData;
  // TableValidator::needReward compares reward_type with the type of a box or time travel reward
  // that names this item.
  f.add<&R::index, &R::reward_type, &R::name, &R::des1, &R::des2, &R::icon>(this);
}

void ShopDataData::fields(engine::Fields& f) {
  using R = ShopDataData;
  f.add<&R::idx, &R::name, &R::shop_category, &R::category_index, &R::reward_value, &R::price_type, &R::price,
        &R::product_id, &R::image, &R::daily_limit, &R::show_cost_value, &R::show_discount>(this);
}

void PackageDataData::fields(engine::Fields& f) {
  using R = PackageDataData;
  f.add<&R::idx, &R::type_idx, &R::reward_type, &R::reward_idx, &R::reward_value, &R::condition_idx,
        &R::condition_first_value, &R::condition_second_value, &R::prefab, &R::name, &R::desc, &R::time>(this);
}

void PiggyBankData::fields(engine::Fields& f) {
  using R = PiggyBankData;
  f.add<&R::level, &R::max_value_nomal, &R::max_value_noads, &R::new_max_value_nomal, &R::new_max_value_noads,
        &R::max_value_village>(this);
}

}  // namespace Quenfel
