// Where gems, tickets and gifts turn into card boxes, time travels and supplies.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/common/PageBases.hpp"

class PageShop : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageShop"};

  engine::Ref<engine::ScrollView> ShopScroll;

  void RefreshItems();
  void RefreshText() override { RefreshItems(); }

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
