/*
 * Answers what a shop product costs, what it is called and whether it is offered here, searching
 * the ShopData table from the top. Prices found by a product_id are kept in hundredths and shown
 * as dollars; others show the plain number. isSoldHere narrows isOpenedHere by the player's
 * progress.
 */
#include "shop/ProductCatalogue.hpp"

#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>

#include <fmt/core.h>

using Row = Quenfel::ShopDataData;

// The pointer leads into the table's own list; it is null if no row fits.
static const Row* first(auto fits) {
  auto& rows = Tables::GetTable<Quenfel::ShopData>().DataList();
  auto at = std::ranges::find_if(rows, fits);
  return at == rows.end() ? nullptr : &*at;
}

std::string ProductCatalogue::amountOf(const std::string& product_id) {
  // An empty id is not searched for, as it would match a row that has none. A price of 1005
  // becomes 10.05.
  auto* row = product_id.empty() ? nullptr : first([&](const Row& one) { return one.product_id == product_id; });
  return row ? fmt::format("{}.{:02}", row->price / 100, row->price % 100) : "";
}
std::string ProductCatalogue::priceOf(const std::string& product_id) {
  std::string amount = amountOf(product_id);
  // Stays empty for an unknown id; priceText relies on that.
  return amount.empty() ? "" : "$" + amount;
}

std::string ProductCatalogue::nameOf(const Row& product) {
  if (!product.name.empty()) return localized(product.name);
  return std::to_string(product.reward_value) + " " +
         ProjectUtility::GetRewardString(product.shop_category, product.category_index);
}

// The event's sawmill has neither a workshop nor a village, and trees of its own.
bool ProductCatalogue::isOpenedHere(int product) {
  using Product = Config::ShopProductIdx;
  switch (product) {
    case Product::WorkspaceBox:
    case Product::VillageBox:
    case Product::RareWoodBox:
    case Product::EpicWoodBox:
      return !GameRoot::isEvent();
    default:
      return product != Product::LegendBox;  // only as a gift
  }
}

bool ProductCatalogue::isSoldHere(int product) {
  using Product = Config::ShopProductIdx;
  bool isTooEarly =
      (product == Product::WorkspaceBox && !GameRoot::WorkSpaceSystem().isBuilt()) ||
      (product == Product::VillageBox && !GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_17));
  return isOpenedHere(product) && !isTooEarly;
}

const Row* ProductCatalogue::ofPackage(int package) {
  using Category = Config::ShopCategory;
  return first([package](const Row& one) {
    // The index alone is not enough, since other categories number their products too.
    return one.category_index == package &&
           (one.shop_category == Category::Package || one.shop_category == Category::SeasonalPackage);
  });
}

std::string ProductCatalogue::priceText(const Row& product) {
  std::string price = priceOf(product.product_id);
  // A price of 300 without a product id is shown as 300, not as 3.00.
  return price.empty() ? std::to_string(product.price) : price;
}
