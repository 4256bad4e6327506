// Tells the player that gems are missing, and offers a pack that is enough.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "shop/ShopSystem.hpp"

class ItemShopProduct;

class PopupInsufficient : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupInsufficient"};

  engine::Ref<engine::Button> GoShopBtn;
  engine::Ref<ItemShopProduct> recommandItem;

  void Init(int need, ShopSystem::InAppPurchaseLocation location);  // the whole price of what the player wanted

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void buy(int product);
  void goToShop();
  ShopSystem::InAppPurchaseLocation location_ = ShopSystem::InAppPurchaseLocation::popup;
};
