// A button that opens a screen. It is there when the player has been shown what it is for:
//
//   HudButton OrderBtn page=PageOrder tutorial=7 Picture.sprite=HUD_Btn_Order
#pragma once
#include "ui/hud/HudElement.hpp"

class PageButton : public HudElement {
public:
  std::string page;  // the class of the screen

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  virtual std::string pageNow() const { return page; }
  virtual void open();
};
