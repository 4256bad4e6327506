/*
 * Moves its object by just enough each frame to bring its box inside the window, and lifts
 * clipping when it is shown.
 */
#include "engine/ui/InsideWindow.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/DrawList.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/Screen.hpp"

#include <algorithm>

namespace engine {

void InsideWindow::lateUpdate(float) {
  layoutNow(object);  // its first picture shows it in the right place
  Placement& place = object.place;
  // The last shift must go first, or the box would be measured already moved.
  place.setOffset({});
  Screen& screen = Screen::current();
  Box box = screen.boxOf(object);
  Vec2 room = screen.pixels() - box.to();
  // A box from 1000 to 1200 in a width of 1080 moves by -120; the left and lower edges win if it
  // is too large.
  Vec2 shift{std::max(std::min(room.x, 0.f), -box.from.x), std::max(std::min(room.y, 0.f), -box.from.y)};
  place.setOffset(shift * (1 / screen.scale()));
}

void InsideWindow::show(DrawList& list) { list.unclip(); }

static Known<InsideWindow> insideWindow{"InsideWindow"};

}  // namespace engine
