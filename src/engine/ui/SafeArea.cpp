/*
 * Stretches its object over the parent less the safe area's edges, anew each frame.
 */
#include "engine/ui/SafeArea.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Screen.hpp"

namespace engine {

void SafeArea::enabled() { lateUpdate(0); }
void SafeArea::lateUpdate(float) {
  Edges area = Screen::current().safeArea();
  Placement& place = object.place;
  place.setAnchors({0, 0}, {1, 1});
  place.setSizeDelta({-area.left - area.right, -area.top - area.bottom});
  // Left 40 and right 0 make it 40 narrower, so its centre moves 20 right.
  place.setPosition((Vec2{area.left, area.bottom} - Vec2{area.right, area.top}) / 2);
}

static Known<SafeArea> safeArea{"SafeArea"};

}  // namespace engine
