// Where gems, ads and gifts turn into card boxes, time travels and supplies, and where the offers stand.
//
//   PageShop::open(ShopSystem::ShopOpenLocation::hud, PageShop::Gem);
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "shop/pages/ShopContents.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/PageBases.hpp"

class PageShop : public FullScreenUI {
public:
  using ShopContentsType = IShopContents::ShopContentsType;
  static constexpr auto CardBox = IShopContents::CardBox, Material = IShopContents::Material, Gem = IShopContents::Gem,
                        Adsticket = IShopContents::Adsticket, Package = IShopContents::Package;
  static constexpr UIPath path{"UI/Page/PageShop"};

  engine::Ref<engine::ScrollView> ShopScroll;

  static void open(ShopSystem::ShopOpenLocation from, ShopContentsType focus);

  void SetFocus(ShopContentsType type);                                   // scrolls there now
  void SetFocusContents(ShopContentsType type) { FocusContents = type; }  // when it is next shown
  void RefreshItems();
  void RefreshText() override;

  void OnShowBefore() override;
  void OnShowAfter() override;
  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  IShopContents* section(ShopContentsType type) const;
  ShopContentsType FocusContents = IShopContents::None;
  engine::Subscriptions noAds_;
};
