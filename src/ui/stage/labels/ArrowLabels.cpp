/*
 * Registers the arrows of the stage and runs the timer of the one that hides itself.
 */
#include "ui/stage/labels/ArrowLabels.hpp"

#include "engine/Fields.hpp"

static engine::Known<InGameArrow> arrow{"InGameArrow"};
static engine::Known<InGameFocusArrowUI> focus{"InGameFocusArrowUI"};
static engine::Known<InGameFocusArrow> brief{"InGameFocusArrow"};

void InGameFocusArrow::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameFocusArrow::hideTime>(this);
}
void InGameFocusArrow::Show() {
  deltaTime = 0;
  object.setActive(true);
}
void InGameFocusArrow::update(float seconds) {
  // Show sets the count back to 0, so showing it again gives the full hideTime.
  if (deltaTime > hideTime) return Hide();
  deltaTime += seconds;
}
