// The gauge over a house of the village: a ring that fills until its coins can be collected with a tap.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameVillageHouse;

class InGameVillageCoolTimeUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameVillageCoolTimeUI", true, 19};

  engine::Ref<engine::Button> getBtn;
  engine::Ref<engine::Image> timeGauge;
  engine::Ref<engine::Object> rewardRoot;  // while it is full
  engine::Ref<engine::Text> coinText;

  void Set(InGameVillageHouse& house);

  void fields(engine::Fields& f) override;

private:
  void SetGaugeFill(float fill);
  engine::Ref<InGameVillageHouse> house_;
  engine::Subscriptions disposables_;
};
