/*
 * Works out two boxes in pixels for a target: the hole to draw, and the touch box in which a tap
 * counts. Things off the stage are measured by the screen and stretched there; things on the stage
 * are stretched in their own space and then taken through the camera's view.
 */
#include "tutorial/TutorialHole.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Screen.hpp"

using engine::Box;
using engine::Vec2;

void TutorialHole::fields(engine::Fields& f) {
  f.add<&TutorialHole::paddingValue, &TutorialHole::paddingAddYValue, &TutorialHole::ClickableOffsetMin,
        &TutorialHole::ClickableOffsetMax>(this);
}

// The middle stays where it is: a size of 100 by 40 at factor 1.5 becomes 150 by 60, which adds 25
// at each side and 10 above and below.
static Box around(Vec2 middle, Vec2 size) { return {middle - size / 2, size}; }
static Box between(Vec2 from, Vec2 to) { return {from, to - from}; }

TutorialHole::Boxes TutorialHole::around(const engine::Object& target) const {
  auto& screen = engine::Screen::current();
  const Vec2 factor{paddingValue, paddingValue + paddingAddYValue};
  // Off the stage the offsets move the corners of the hole alone, times the screen's scale; the
  // touch box stays with the padded target.
  if (!screen.isOnStage(target)) {
    Box box = screen.boxOf(target), touch = ::around(box.center(), box.size * factor);
    return {between(touch.from + ClickableOffsetMin * screen.scale(), touch.to() + ClickableOffsetMax * screen.scale()),
            touch};
  }
  if (!screen.camera()) return {};
  engine::Affine onScreen = screen.camera()->view() * target.place.world();
  // A thing of the stage is as large as its collider; a label over the stage grows from its pivot.
  auto* collider = target.get<engine::BoxCollider>();
  Box box = target.place.box();
  // Without a collider both corners are multiplied, so edges at -2 and 4 go to -3 and 6 at 1.5.
  Box hole = collider ? onScreen.around(::around(collider->offset, collider->size * factor))
                      : onScreen.around(between((box.from + ClickableOffsetMin) * paddingValue,
                                                (box.to() + ClickableOffsetMax) * paddingValue));
  return {hole, hole};
}
