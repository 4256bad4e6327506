// One costume: it is put on, taken off, or set back to its first level. The two popups below belong to it.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "managers/pages/costumes/ItemCostume.hpp"

class PopupCostumeDetail : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupCostumeDetail"};

  engine::Ref<ItemCostume> CostumeItem;
  engine::Ref<engine::Text> GradeName;
  engine::Ref<engine::Button> EquipBtn, UnEquipBtn, ResetBtn, MergeBtn;

  using UIBase::Show;
  void Show(int idx, engine::Callback<> refreshAction);  // an owned one
  void Show(int costumeIdx, int costumeGrade, int costumeLevel);
  void OnClickEquip();
  void OnClickUnEquip();
  void OnClickReset();
  void GotoMergeTab();  // of the page

  void fields(engine::Fields& f) override;

private:
  void UpdateBtn();
  void leave();
  int ItemIdx = -1;
  engine::Callback<> UpdateRefresh;
};

// Back to level 1. The gems that its levels have cost come back; no level costs any.
class PopupCostumeLevelReset : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupCostumeLevelReset"};

  engine::Ref<ItemCostume> CurCostumeItem, ResetCostumeItem;
  engine::Ref<engine::Text> CashCount;

  void Set(int itemIdx);
  void OnClickReset();

  void fields(engine::Fields& f) override;

private:
  int itemIdx_ = -1;
};

// Raises the grade for gems, as far as the second star of an epic costume. No grade has a price.
class PopupCostumeRankUp : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupCostumeRankUp"};

  engine::Ref<engine::Text> gradeUpCost;

  void Init(int itemIdx, int targetGrade, engine::Callback<> refreshAction);
  void OnClickGradeUp();

  void fields(engine::Fields& f) override;

private:
  int itemIdx_ = -1, targetGrade_ = -1;
  engine::Callback<> refreshAction_;
};
