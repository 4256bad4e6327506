// The button over the place of a machine that the player can build now. It opens the panel from which that is done.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameFacilityBase;

class InGameOpenSlot : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/OpenSlot", false, 17};

  engine::Ref<engine::Button> BuildFacilityBtn;

  using InGameFloatingUI::Show;
  void Show(InGameFacilityBase& site);
  void OpenFacility();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Ref<InGameFacilityBase> site_;
};
