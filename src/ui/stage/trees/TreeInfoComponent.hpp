// How long trees take to grow and to be felled: one line for each grade.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class TreeInfoComponent : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/TreeInfoComponent"};

  std::vector<engine::Ref<engine::Image>> TreeImg;
  std::vector<engine::Ref<engine::Text>> InfoDescText;

  // Seconds for both halves. A legendary manager takes his share of each.
  static int GetBuffGrowTime(int grow1, int grow2);

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;

private:
  void showTimes(int buffWorkingValue);
  engine::Subscriptions disposables_;
};
