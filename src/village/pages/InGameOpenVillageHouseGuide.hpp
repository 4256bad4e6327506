// Over a house plot that nothing can be put on yet: which house the workshop must finish.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameOpenVillageHouseGuide : public InGameFloatingUI, public ILocalizeRefresh {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameOpenVillageHouseGuide", true, 18};

  engine::Ref<engine::Text> guideText;
  engine::Ref<engine::Image> House;

  void SetText(int hIdx);
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;

private:
  int houseIndex = -1;
};
