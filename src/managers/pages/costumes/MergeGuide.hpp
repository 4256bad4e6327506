// Explains how costumes are merged: a row for each grade shows the one below it.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "managers/pages/costumes/ItemCostume.hpp"
#include "ui/common/Rows.hpp"

class ItemMergeInfo : public engine::Component {
public:
  engine::Ref<ItemCostume> baseItem, resultItem;

  void Init(int grade);

  void fields(engine::Fields& f) override;
};

class PopupMergeManual : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupMergeManual"};

  engine::Ref<ItemMergeInfo> guideObj;  // the first row
  engine::Ref<engine::ScrollView> scrollRect;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemMergeInfo> rows_;
};

// What a merge would give, beside the costume that was touched.
class TooltipMerge : public engine::Component {
public:
  engine::Ref<engine::Button> closeDim, MergeBtn;
  engine::Ref<ItemCostume> ResultCostume;
  engine::Ref<engine::Object> PopupRoot;
  engine::Callback<> GotoMergeAction;

  void ShowTooltip(int costumeIdx, int costumeGrade, float x, float y);
  void Hide() { object.setActive(false); }

  void fields(engine::Fields& f) override;
  void loaded() override;
};
