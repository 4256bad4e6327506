// Everything about one kind of tree that the player has cards of, and the button that raises its level.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class ProgressText;
namespace Quenfel {
struct TreeStatData;
}

class PopupDetailTree : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDetailTree"};

  engine::Ref<engine::Image> TreeImg, GradeImg, BuffFacilityImg, NeedCardGradeImg;
  engine::Ref<engine::Text> TreeName, GradeNameText, LevelText, CountText;
  engine::Ref<engine::Text> BuffDescText, BuffValueText, NextBuffValueText;
  engine::Ref<engine::Slider> LvSlider;
  engine::Ref<ProgressText> UpgradeBtnBuildCoinText;
  engine::Ref<engine::Button> BuyBtn;
  engine::Ref<engine::Object> Price, NextObj, maxObj;  // the first two while there is a next level

  void Set(int treeIdx);
  void OnClickBuy();
  static std::string valueText(const std::string& format, const Quenfel::TreeStatData& stat);

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showNextStep();
  int TreeIdx = 0;
};
