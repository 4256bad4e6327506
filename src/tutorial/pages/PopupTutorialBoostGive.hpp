// Tells a new player that the income booster is a gift this time.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupTutorialBoostGive : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupTutorialBoostGive"};

  engine::Ref<engine::Button> confirmBtn;
  engine::Ref<engine::Image> Icon;
  engine::Ref<engine::Text> Time, Name, Price;

  void fields(engine::Fields& f) override;
  void loaded() override;
};
