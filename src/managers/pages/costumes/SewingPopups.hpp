// The sewing room's thanks for a costume, and its explanation.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "managers/pages/costumes/ItemCostume.hpp"

class PopupRewardSewing : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupRewardSewing"};

  engine::Ref<ItemCostume> ItemReward;
  engine::Ref<engine::Text> Title, RewardGrade;

  using UIBase::Show;
  void Show(int rewardIdx, int rewardGrade);

  void fields(engine::Fields& f) override;
};

class PopupSewingManual : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupSewingManual"};
};
