// Asks once more before the player buys a statue in the village's shop.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class PurchaseButton;

class PopupPurchaseVillageStatue : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupPurchaseVillageStatue"};

  engine::Ref<engine::Image> statueIcon;
  engine::Ref<PurchaseButton> btn_Purchase;

  void Set(int statue);  // row of VillageStatue

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int statue_ = 0;
};
