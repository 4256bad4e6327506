#include "engine/ui/Button.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"

namespace engine {

void Button::fields(Fields& f) {
  f.add<&Button::onClick, &Button::onDown, &Button::onUp, &Button::sink, &Button::click>(this);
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
  if (Image* picture = object.get<Image>()) picture->grey = !interactable_;
}

void Button::click() {
  if (interactable_) onClick();
}

void Button::setDown(bool down) {
  if (down_ == down) return;
  down_ = down;
  object.place.setOffset(object.place.offset() + Vec2{0, down ? -sink : sink});
}

void Button::disabled() { setDown(false); }
void Button::pointerDown(const Pointer&) {
  if (!interactable_) return;
  setDown(true);
  onDown();
}
void Button::pointerUp(const Pointer&) {
  if (!down_) return;
  setDown(false);
  onUp();
}
void Button::pointerClick(const Pointer&) { click(); }

static Known<Button> button{"Button"};

}  // namespace engine
