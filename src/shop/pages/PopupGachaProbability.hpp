// What may come out of a card box, and how likely.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/widgets/Rows.hpp"

class BoxChance : public engine::Component {
public:
  engine::Ref<engine::Image> imgReward;
  engine::Ref<engine::Text> textPercent;

  void fields(engine::Fields& f) override;
};

class PopupGachaProbability : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupGachaProbability"};

  engine::Ref<engine::Image> boxImg;
  engine::Ref<engine::Text> textName, textDesc1, textDesc2;
  engine::Ref<BoxChance> chances;  // the first one

  void Set(int boxIdx);  // row of RandomBox

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<BoxChance> rows_;
};
