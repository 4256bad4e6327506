/*
 * Turns pointer events into the button's own events and moves, shrinks and greys its object to
 * match. A press runs through pointerDown(), pointerUp() and pointerClick(); setDown() changes the
 * look only when the state changes, and restsUntil_ holds back taps that come too early.
 */
#include "engine/ui/Button.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Image.hpp"
#include "engine/World.hpp"

#include <algorithm>

namespace engine {

void Button::fields(Fields& f) {
  f.add<&Button::onClick, &Button::onRefused, &Button::onDown, &Button::onUp, &Button::greys, &Button::sink,
        &Button::pause, &Button::costs, &Button::click>(this);
  f.named("interactable", interactable_);
}

void Button::loaded() { showState(); }

void Button::setInteractable(bool on) {
  if (interactable_ == on) return;
  interactable_ = on;
  if (!on) setDown(false);
  showState();
}

// Pictures that belong to the button itself lose their colours while it is disabled.
void Button::showState() {
  if (Image* picture = object.get<Image>()) picture->grey = greys && !interactable_;
}

void Button::click() {
  if (interactable_) onClick();
}

// The later end wins, so a short rest cannot cut a longer one.
void Button::rest(float seconds) { restsUntil_ = std::max(restsUntil_, World::current().realTime() + seconds); }
bool Button::isResting() const { return World::current().realTime() < restsUntil_; }

void Button::setDown(bool down) {
  if (down_ == down) return;
  down_ = down;
  object.place.setOffset(object.place.offset() + Vec2{0, down ? -sink : sink});
  if (sink != 0) squeeze(down);
}

// It gives way at once and springs back when it is let go. Large buttons lose no more than small ones.
void Button::squeeze(bool down) {
  // The longer side loses 14 units: 280 becomes 266, a factor of 0.95. Below 42 units the factor
  // stays at two thirds.
  static constexpr float loss = 14, backIn = 0.2f;
  auto& place = object.place;
  // While a spring runs, the scale is somewhere in between and must not be taken for the resting
  // one.
  if (down && !spring_) restScale_ = place.scale();
  if (spring_) spring_->kill();
  spring_ = nullptr;
  if (down)
    place.setScale(restScale_ * (1 - loss / std::max({place.size().x, place.size().y, 3 * loss})));
  else
    spring_ = &sequence(*this).scale(object, restScale_, backIn, Ease::OutBack);
}

void Button::enabled() {
  if (isCostly()) rest(costlySurprise);
}
void Button::disabled() {
  setDown(false);
  // setDown() may just have started this spring, so it is completed after it.
  if (spring_) spring_->complete();
}
void Button::pointerDown(const Pointer&) {
  // Remembered for pointerClick(): a tap that began during the rest does not count, even if the
  // rest is over when the finger lifts.
  isSecondTap_ = isResting();
  if (!interactable_ || isSecondTap_) return;
  setDown(true);
  onDown();
}
void Button::pointerUp(const Pointer&) {
  if (!down_) return;
  setDown(false);
  onUp();
}
void Button::pointerClick(const Pointer&) {
  if (isSecondTap_ || isResting()) return;
  if (!interactable_) return onRefused();
  // click() does not ask about the rest, so this one still goes through.
  if (pause > 0) rest(pause);
  click();
}

static Known<Button> button{"Button"};

}  // namespace engine
