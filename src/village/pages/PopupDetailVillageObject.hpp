// A decoration of the village: what it adds to the earnings while the player is away, and its price until it is bought.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class PurchaseButton;

class PopupDetailVillageObject : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDetailVillageObject"};

  engine::Ref<engine::Text> nameText, statText;
  engine::Ref<engine::Image> objectImg;
  engine::Ref<PurchaseButton> buyBtn;
  engine::Ref<engine::Object> Owned;

  void Init(int objIdx);  // row of VillageObject
  void RefreshText() override { Init(objIndex); }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int objIndex = 0;
};
