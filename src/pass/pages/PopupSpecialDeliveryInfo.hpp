// What the boxes of the special delivery may hold, and how likely that is at each level.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/widgets/Rows.hpp"

class ItemSpecialDelieryInfo : public engine::Component {
public:
  engine::Ref<engine::Image> img_RewardIcon;
  engine::Ref<engine::Text> txt_RewardInfo, txt_RewardRatio;

  void Set(int level, int rewardIndex);
  void fields(engine::Fields& f) override;
};

class PopupSpecialDeliveryInfo : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupSpecialDeliveryInfo"};

  engine::Ref<ItemSpecialDelieryInfo> itemSpecialDeliveryInfos;  // the first row
  engine::Ref<engine::Text> txt_Title;
  engine::Ref<engine::Button> btn_PrevInfo, btn_NextInfo;

  void Set(int level);
  void OnClickPrevInfo() { Set(targetLevel - 1); }
  void OnClickNextInfo() { Set(targetLevel + 1); }
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemSpecialDelieryInfo> rows_;  // one for each reward
  int targetLevel = 1;
};
