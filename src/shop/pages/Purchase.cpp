/*
 * Asks players whether they want a product and, on a yes, passes it to the shop system with the
 * action that pays it out. Both forms of askToPurchase end in the same question; one takes name,
 * product id and index from a shop row. PurchaseShopCash builds on that form, and on success plays
 * the effect before it runs the refresh and the completing action.
 */
#include "shop/pages/Purchase.hpp"

#include "economy/RewardEffects.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Loading.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "shop/ProductCatalogue.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"

using Location = ShopSystem::InAppPurchaseLocation;

// The question goes at once: a second tap would buy what lies below it.
static void ignoreSecondTap() {
  static constexpr float aMoment = 0.4f;
  if (!GameRoot::Loading) return;
  GameRoot::Loading->LockScreen();
  // Hide is called after 0.4 seconds, whether or not the purchase is through by then.
  GameRoot::WaitTimeAndCallback(aMoment, {GameRoot::Loading.get(), [] { GameRoot::Loading->Hide(true); }});
}

void askToPurchase(const std::string& name, const std::string& productId, int itemIdx, Location location,
                   engine::Callback<> onSuccess) {
  auto& shop = GameRoot::ShopSystem();
  // Name, id and callback are copied because the question is answered after this function has
  // returned, when its reference parameters may be gone.
  auto buy = [&shop, productId, itemIdx, location, onSuccess] {
    ignoreSecondTap();
    // Without an onSuccess nothing would pay out the goods, so no purchase is started.
    if (onSuccess) shop.InappPurchase(productId, itemIdx, location, onSuccess);
  };
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessageTwoButton>(
      {&ui, [name, buy, &shop](PopupMessageTwoButton& popup) {
         popup.Show(name, localized("str_purchase_free"), {&shop, buy}, {}, "str_ui_yes_please", "str_ui_later");
       }});
}

void askToPurchase(const Quenfel::ShopDataData& product, Location location, engine::Callback<> onSuccess) {
  askToPurchase(ProductCatalogue::nameOf(product), product.product_id, product.idx, location, std::move(onSuccess));
}

void ProjectUtility::PurchaseShopCash(int itemIdx, Location location, engine::Vec2 effectStartPos,
                                      engine::Callback<> refreshAction, engine::Callback<> completeAction) {
  auto* row = Tables::GetTable<Quenfel::ShopData>().GetData(itemIdx);
  if (!row) return;
  auto& ui = GameRoot::UISystem();
  // The row is kept as a pointer, so the table must stay loaded until the player has answered.
  askToPurchase(*row, location, {&ui, [row, effectStartPos, refreshAction, completeAction] {
                                   PlayGoodsEffect(row->shop_category, row->category_index, row->reward_value,
                                                   {.startPos = effectStartPos});
                                   refreshAction();
                                   completeAction();
                                 }});
}
