/*
 * Shows the seller's current pack with the time left, and sells it. OnShowBefore fills the popup
 * and sets the OpenSeller record; update then calls showGoods about once a second, so that both
 * pack and clock keep up with the seller system.
 */
#include "shop/pages/PopupSeller.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/ItemShopProduct.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/SellerSystem.hpp"

static KnownScreen<PopupSeller> known{"PopupSeller"};

void PopupSeller::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupSeller::timeText, &PopupSeller::itemShopCash>(this);
}

void PopupSeller::OnShowBefore() {
  UIBase::OnShowBefore();
  showGoods();
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::OpenSeller, 1);
}

void PopupSeller::update(float seconds) {
  deltaTime += seconds;
  if (deltaTime > 1) showGoods();
}
void PopupSeller::showGoods() {
  deltaTime = 0;
  auto& seller = GameRoot::SellerSystem();
  itemShopCash->InitCurrency(seller.pack(), {this, &PopupSeller::buy});
  timeText->setText(localized("str_seller_renew", ProjectUtility::GetTimeStringFormattingShort(seller.secondsLeft())));
}

void PopupSeller::buy() {
  auto& place = itemShopCash->object.place;
  // The index comes from the item on show and not from a new call to the seller, whose pack may
  // have changed since the last refresh.
  ProjectUtility::PurchaseShopCash(itemShopCash->TableIdx, ShopSystem::InAppPurchaseLocation::stall,
                                   place.toWorld(place.box().center()), {}, {});
}
