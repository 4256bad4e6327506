// The panel about one house of the village: what it earns, who collects it, and its next level. Some levels need a
// higher grade first, which takes spare houses of the same kind; those that nobody needs can be sold.
//
//   GameRoot::UISystem().OpenUI<PopupBottomSlotVillage>({this, [](auto& panel) { panel.Set(1); }});
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/common/PageBases.hpp"

class BottomSlotManagerComponent;
class PurchaseButton;

class PopupBottomSlotVillage : public HUDAniBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupBottomSlotVillage"};

  engine::Ref<engine::Text> Title, IncomeText, CycleText, ManagerName;
  engine::Ref<engine::Image> HouseImg, SaleImg, GradeImg;
  engine::Ref<BottomSlotManagerComponent> ManagerComponent;
  // One of the two at a time.
  engine::Ref<engine::Object> LevelRoot, GradeRoot;
  engine::Ref<engine::Text> HouseLevelText, NextIncomeText;
  engine::Ref<PurchaseButton> LevelUpBtn;
  engine::Ref<engine::Object> Max;
  engine::Ref<engine::Text> GradeText, GradeUpText, amountWarningText;
  engine::Ref<engine::Button> GradeUpBtn;
  // The spare houses.
  engine::Ref<engine::Text> RemainText, SalePriceText;
  engine::Ref<engine::Button> SaleBtn;

  void Set(int houseIdx);
  void OnClickGradeUp();
  void OnClickSale();
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnHideBefore() override;
  void OnHideAfter() override;

private:
  void showHouse();
  void UpdateHouseLevel();
  void UpdateHouseAmount();
  void UpdateValue();

  int houseIndex = 0;
  engine::Subscriptions disposables;
};
