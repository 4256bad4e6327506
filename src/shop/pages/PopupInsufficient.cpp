/*
 * Finds a gem pack that covers a shortfall and sells it on the spot, or leads the player to the
 * gem section of the shop. Init chooses the pack and binds its number into the button's callback,
 * so another price needs another Init. After a purchase the shop page is refreshed, if there is
 * one, and the popup hides.
 */
#include "shop/pages/PopupInsufficient.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/ItemShopProduct.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/pages/Purchase.hpp"

using Location = ShopSystem::InAppPurchaseLocation;

static KnownScreen<PopupInsufficient> known{"PopupInsufficient",
                                            [](PopupInsufficient& popup) { popup.Init(120, Location::popup); }};

void PopupInsufficient::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupInsufficient::GoShopBtn, &PopupInsufficient::recommandItem>(this);
}
void PopupInsufficient::loaded() {
  UIBase::loaded();
  GoShopBtn->onClick.add({this, &PopupInsufficient::goToShop});
}

// The first pack that is enough with the gems that are there, else the largest.
static int packFor(int need) {
  static constexpr int inStore = 2;
  int best = 0;
  for (auto& row : Tables::GetTable<Quenfel::ShopData>().DataList()) {
    bool isPack = row.shop_category == Config::ShopCategory::Currency && row.category_index == Config::CurrencyID::Cash;
    if (!isPack || row.price_type != inStore || row.reward_value < 1) continue;
    // best is set before the test, so if no pack is enough the last one seen stays, and the
    // table's order decides which that is. With 50 gems, a need of 120 and packs of 30 and 80, the
    // first makes 80 and the second 130, so the second is taken. Without a pack row the result is
    // 0.
    best = row.idx;
    if (row.reward_value + GameRoot::UserData().Cash >= need) break;
  }
  return best;
}

void PopupInsufficient::Init(int need, Location location) {
  location_ = location;
  int pack = packFor(need);
  recommandItem->InitCurrency(pack, {this, [this, pack] { buy(pack); }});
}

void PopupInsufficient::buy(int product) {
  auto& place = recommandItem->object.place;
  auto refresh = [] {
    if (auto* shop = GameRoot::UISystem().GetUI<PageShop>()) shop->RefreshItems();
  };
  ProjectUtility::PurchaseShopCash(product, location_, place.toWorld(place.box().center()), refresh,
                                   {this, &PopupInsufficient::Hide});
}

void PopupInsufficient::goToShop() {
  Hide();
  PageShop::open(ShopSystem::ShopOpenLocation::gem, PageShop::Gem);
}
