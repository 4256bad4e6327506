/*
 * Lines up the filled columns from the window's edge inwards. lateUpdate watches the margin beside
 * the screens and asks for a new layout only when it changes; arrange then sets one axis at a
 * time.
 */
#include "ui/hud/HudSide.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/LayoutPass.hpp"
#include "engine/ui/Screen.hpp"

#include <algorithm>

static engine::Known<HudSide> known{"HudSide"};

using engine::Axis;
using engine::LayoutPass;

std::vector<engine::Object*> HudSide::filledColumns() const {
  auto columns = shownChildren();
  std::erase_if(columns, [](engine::Object* column) {
    return std::ranges::none_of(column->children(), [](auto& button) { return button->activeSelf(); });
  });
  return columns;
}

void HudSide::lateUpdate(float) {
  auto& screen = engine::Screen::current();
  float beside = screen.frame().from.x / screen.scale();
  if (std::exchange(beside_, beside) != beside) object.place.needLayout();
}

void HudSide::arrange(Axis axis) {
  engine::Box room = this->room();
  bool isRight = align().point.x > 0.5f;
  float used = -beside_;
  for (engine::Object* column : filledColumns()) {
    float size = LayoutPass::wanted(*column, axis, room.size[axis]);
    // The pivot is the upper outer corner, so a column that shrinks keeps to the top and to its
    // edge.
    column->place.setPivot({isRight ? 1.f : 0.f, 1});
    if (axis == Axis::Y) {
      LayoutPass::put(*column, axis, room.from.y + room.size.y - size, size);
      // A column of 1000 in a room of 900 is scaled to 0.9. One of 1500 would need 0.6 but stops
      // at smallest, 0.8, and reaches beyond the room.
      column->place.setScale(std::clamp(room.size.y / size, smallest, 1.f));
    } else {
      // used starts below zero to reach into the margin: with a room from 0 to 1000, a margin of
      // 50 and a column of 100, the right side puts it at 1000 + 50 - 100 = 950, so it ends at
      // 1050.
      LayoutPass::put(*column, axis, room.from.x + (isRight ? room.size.x - used - size : used), size);
      used += size + spacing().x;
    }
  }
}
