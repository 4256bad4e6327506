/*
 * Lets only the bars with the highest canvas order be seen. Enabled bars stand in one shared list,
 * and each compares itself with the others every frame.
 */
#include "ui/hud/TopmostBar.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Canvas.hpp"

#include <algorithm>
#include <vector>

static engine::Known<TopmostBar> known{"TopmostBar"};
static std::vector<TopmostBar*> shown;

void TopmostBar::enabled() { shown.push_back(this); }
void TopmostBar::disabled() { std::erase(shown, this); }
int TopmostBar::order() const { return object.above<engine::Canvas>()->order; }

void TopmostBar::lateUpdate(float) {
  // Strictly above, so a bar never covers itself and bars of equal order all stay visible.
  bool isCovered = std::ranges::any_of(shown, [&](auto* other) { return other->order() > order(); });
  // Hidden by alpha, not switched off: a disabled bar would leave the list and no longer check
  // whether it may return.
  object.alpha = isCovered ? 0.f : 1.f;
}
