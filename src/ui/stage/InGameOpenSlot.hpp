// The button over the place of the next machine. It shows while the player can pay for the machine, and opens the panel
// from which it is built.
#pragma once
#include "engine/Property.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

namespace engine {
class Button;
}

class InGameOpenSlot : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/OpenSlot", false, 17};

  engine::Ref<engine::Button> BuildFacilityBtn;

  void Set(int facilityidx);
  void Dispose();  // until the next Set
  void OpenFacility();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void OpenFacilityMoneyCheck();
  int FacilityIdx = -1;
  engine::Subscriptions disposable;
};
