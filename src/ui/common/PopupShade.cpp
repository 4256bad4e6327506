/*
 * Lets each visible shade work out every frame how much it must add to those above it.
 */
#include "ui/common/PopupShade.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"

#include <algorithm>

static engine::Known<PopupShade> known{"PopupShade"};
// Visible shades in the order they appeared; what counts as above is decided by the canvas order.
static std::vector<PopupShade*> shown;

void PopupShade::loaded() { colour_ = object.get<engine::Image>()->colour; }
void PopupShade::enabled() { shown.push_back(this); }
void PopupShade::disabled() { std::erase(shown, this); }

int PopupShade::order() const { return object.above<engine::Canvas>()->order; }
float PopupShade::darkness() const { return float(object.get<engine::Image>()->colour.a) / 255 * object.alpha; }

// It adds what the shades above it lack while they come and go.
void PopupShade::update(float) {
  float light = 1;
  for (auto* other : shown)
    if (other->order() > order()) light *= 1 - other->darkness();
  float full = float(colour_.a) / 255;
  // If one shade alone has 0.5 and another above has reached 0.3, light is 0.7 and 1 - 0.5 / 0.7,
  // about 0.29, is missing, so it is drawn at 0.57 of its strength. Once the upper one has 0.5,
  // nothing is missing.
  float missing = 1 - (1 - full) / light;
  object.get<engine::Image>()->colour = colour_.faded(std::clamp(missing / full, 0.f, 1.f));
}
