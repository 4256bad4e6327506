// What may come out of a card box, and how likely.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupGachaProbability : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupGachaProbability"};

  engine::Ref<engine::Image> boxImg;
  engine::Ref<engine::Text> textName, textDesc1, textDesc2;
  std::vector<engine::Ref<engine::Object>> chances;  // more than any box has
  std::vector<engine::Ref<engine::Image>> imgReward;
  std::vector<engine::Ref<engine::Text>> textPercent;

  void Set(int boxIdx);  // row of RandomBox

  void fields(engine::Fields& f) override;
};
