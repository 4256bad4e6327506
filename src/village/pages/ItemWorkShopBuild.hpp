// One of the two constructions of the workshop itself: what it waits for, its wood, its time.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "village/pages/WorkShopView.hpp"

class AdsButton;
class ProgressText;

class ItemWorkShopBuild : public WorkShopView {
public:
  int index = 1;
  engine::Ref<engine::Image> Picture;
  engine::Ref<engine::Text> textTitle, textDesc, textProgress;
  engine::Ref<ProgressText> textBuildCost;
  engine::Ref<engine::Slider> sliderProgress;
  engine::Ref<engine::Object> check, Cost;
  engine::Ref<engine::Button> btnComplete, btnBuild, btnWood;  // btnWood leads to the orders, which bring it
  engine::Ref<AdsButton> btnAds;                               // shortens the time

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void follow() override;

private:
  void showProgress();
  std::string description() const;
};
