// The tab about the machines of the sawmill: which are built, and which comes next.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

#include <vector>

class PurchaseButton;

class MachineComponent : public engine::Component {
public:
  engine::Ref<engine::Image> IconImg;
  engine::Ref<engine::Text> NameText, DescText;  // or why it can't be built yet
  engine::Ref<PurchaseButton> BuyBtn;
  engine::Ref<engine::Object> BuiltObj, LockObj;
  engine::Ref<engine::Button> PanelBtn;  // the whole row, once the machine stands

  void Set(int facilityIdx);
  void OnClickBuy();  // the button charges the price
  void OnClickPanel();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int FacilityIdx = 0;
};

class MachineContents : public engine::Component, public ILocalizeRefresh {
public:
  std::vector<engine::Ref<MachineComponent>> rows;  // at least as many as there are machines

  void Init();
  void RefreshText() override { Init(); }

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;

private:
  void scrollToNext();
};
