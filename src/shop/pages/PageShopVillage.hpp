// The village's shop: managers' cards that change every day, time travels and a box, the village's offers, and statues.
#pragma once
#include "economy/Price.hpp"
#include "engine/ui/Widgets.hpp"
#include "shop/pages/ShopContents.hpp"
#include "ui/popups/PageBases.hpp"

class ItemShopVillageCard;
class PurchaseButton;

class PageShopVillage : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageShopVillage"};

  engine::Ref<engine::ScrollView> ShopScroll;

  void RefreshItems();
  void RefreshText() override;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};

// The managers' cards. Gems bring other ones before the day is over.
class ShopContentsManager : public IShopContents {
public:
  std::vector<engine::Ref<ItemShopVillageCard>> villageItems;
  engine::Ref<PurchaseButton> btnRefresh;
  engine::Ref<engine::Text> textRefreshTime;

  void Init() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Offer otherCards();
  void ask();
  engine::Subscriptions disposables;
};

// Statues for the areas' pedestals: there once one of those stands.
class ShopContentsTownStatue : public IShopContents {
public:
  void Init() override;
};
class ItemShopStatue : public engine::Component {
public:
  int Idx = 0;  // row of VillageStatue
  engine::Ref<engine::Image> img;
  engine::Ref<PurchaseButton> btnPurchase;
  engine::Ref<engine::Object> imgSoldOut;

  void RefreshUI();
  bool IsSoldOut() const;

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void ask();
};
