// The seller's stall: today's pack of gems, and when he has another one.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class ItemShopProduct;

class PopupSeller : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupSeller"};

  engine::Ref<engine::Text> timeText;
  engine::Ref<ItemShopProduct> itemShopCash;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  void buy();
  void showGoods();
  float deltaTime = 0;  // since they were last shown
};
