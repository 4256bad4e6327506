#include "shop/pages/PageShop.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/ScrollView.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/ItemShopProduct.hpp"

static KnownScreen<PageShop> known{"PageShop"};

void PageShop::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageShop::ShopScroll>(this);
}
void PageShop::loaded() { FullScreenUI::loaded(); }

void PageShop::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  RefreshItems();
  ShopScroll->setPosition({0, 1});
  QfAnalyticsProp::AllEvent("m_shop_enter", {{"stage", ProjectUtility::GetLogStageIdx()}});
}

void PageShop::RefreshItems() {
  for (auto* item : object.below<ItemShopProduct>()) item->Set();
}
