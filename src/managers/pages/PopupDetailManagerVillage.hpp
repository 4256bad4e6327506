// Everything about a manager of the village: one who raises a house's rent, or one who collects it sooner and, from a
// certain level, by himself.
#pragma once
#include "framework/UISystem.hpp"
#include "managers/pages/PopupManagerBase.hpp"

class PopupDetailManagerVillage : public PopupManagerBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDetailManagerVillage"};

  engine::Ref<engine::Object> AutoRoot;
  engine::Ref<engine::Text> AutoText, AutoOffText;  // whether he does, and from which level on

  void fields(engine::Fields& f) override;

protected:
  void showMore() override;
};
