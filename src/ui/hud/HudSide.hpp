// One side of the HUD: columns of buttons beside each other, the first at the edge of the window, which may be wider
// than the screens. Columns and buttons that are hidden leave no gap. Where the room is too low for a column, it
// shrinks as a whole.
//
//   HudSide Right align=topright spacing=12
//     Column Edge spacing=16
//       HudButton BoostBtn page=PopupAdsBooster
#pragma once
#include "engine/ui/Layout.hpp"

class HudSide : public engine::Layout {
public:
  static constexpr float smallest = 0.8f;

  HudSide() : engine::Layout({{0, 1}}) {}
  void arrange(engine::Axis axis) override;
  void lateUpdate(float seconds) override;

private:
  std::vector<engine::Object*> filledColumns() const;

  float beside_ = 0;  // the room between the screens and the window's edge
};
