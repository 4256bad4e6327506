/*
 * Keeps a number within a range and shows how far it has come by moving the right anchor of Fill,
 * so the bar follows any width without measuring it. Listeners are told only when the kept number
 * really changes.
 */
#include "engine/ui/Slider.hpp"

#include "engine/Fields.hpp"

#include <algorithm>

namespace engine {

void Slider::fields(Fields& f) {
  f.add<&Slider::Fill>(this);
  f.named("value", value_);
  f.named("min", min_);
  f.named("max", max_);
}

void Slider::loaded() { showFraction(); }

float Slider::fraction() const { return max_ > min_ ? std::clamp((value_ - min_) / (max_ - min_), 0.f, 1.f) : 1; }

void Slider::setValue(float value) {
  value = std::clamp(value, min_, std::max(min_, max_));
  if (value_ == value) return;
  value_ = value;
  showFraction();
  onChange.run(value);
}

// The bar is drawn before setValue(), which returns early when the value still fits: 5 of 0 to 10
// stays 5 in 0 to 20, yet its fraction falls from 0.5 to 0.25.
void Slider::setRange(float min, float max) {
  min_ = min;
  max_ = max;
  showFraction();
  setValue(value_);
}

void Slider::set(float value, float max) {
  max_ = max;
  setValue(value);
  showFraction();
}

void Slider::showFraction() {
  if (!Fill) return;
  Placement& fill = Fill->place;
  fill.setAnchors({0, fill.anchorMin().y}, {fraction(), fill.anchorMax().y});
}

static Known<Slider> slider{"Slider"};

}  // namespace engine
