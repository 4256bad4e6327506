// A button that opens a screen. It is there only when the screen is, and when the player has been shown what it is for:
//
//   HudButton OrderBtn page=PageOrder tutorial=7 sprite=HUD_Btn_Order
#pragma once
#include "engine/Component.hpp"

#include <string>

class PageButton : public engine::Component {
public:
  std::string page;      // the class of the screen
  std::string tutorial;  // must be over; empty: none
  bool onlyMain = false;

  void Refresh();
  void reveal();  // the tutorial shows it at the moment that it introduces it

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void open();
};
