// What a button of the HUD tells on its lower edge: how much time is left, or an amount. Without a text it is hidden.
//
//   HudButton PiggyBankBtn page=PagePiggyBank
//     ButtonSign Gems longest=9999/9999
//
//   Gems->SetText("120/500");
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>

class HudSign : public engine::Component {
public:
  engine::Ref<engine::Text> Words;
  std::string longest;  // that it will ever say; empty: a time

  void SetText(const std::string& text);
  void SetTime(int seconds);  // below 1: none
  void showLongest();         // for developers, who judge the HUD by it

  void fields(engine::Fields& f) override;
  void loaded() override;
};
