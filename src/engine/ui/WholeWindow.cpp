/*
 * Fits an object to the window in each late update by converting the window's box into the
 * parent's coordinates.
 */
#include "engine/ui/WholeWindow.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Screen.hpp"

namespace engine {

void WholeWindow::fields(Fields& f) { f.add<&WholeWindow::besideScreens>(this); }

void WholeWindow::enabled() { lateUpdate(0); }
void WholeWindow::lateUpdate(float) {
  Screen& screen = Screen::current();
  Object* parent = object.parent();
  if (!parent) return;
  if (besideScreens) object.alpha = screen.isWide() ? 1.f : 0.f;
  Box window = parent->place.world().inverse().around({{}, screen.pixels()}), around = parent->place.box();
  Placement& place = object.place;
  place.setAnchors({0, 0}, {1, 1});
  // The anchors already span the parent, so only the difference is added: a parent 1000 wide in a
  // window of 1400 gives 400.
  place.setSizeDelta(window.size - around.size);
  place.setPosition(window.center() - around.center());
}

static Known<WholeWindow> wholeWindow{"WholeWindow"};

}  // namespace engine
