/*
 * Turns the down and up events of the Button on the same object into purchase steps. press()
 * starts a hold, update() fires repeats while it lasts, and release() fires once if no repeat did.
 * pressedCnt_ links them: it tells a tap from a hold and selects the interval.
 */
#include "framework/ButtonPressed.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Input.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/SoundRelays.hpp"

static engine::Known<ButtonPressed> known{"ButtonPressed"};

void ButtonPressed::fields(engine::Fields& f) {
  f.add<&ButtonPressed::IsBtnSound, &ButtonPressed::click_interval, &ButtonPressed::click_interval_fast,
        &ButtonPressed::fastPressCnt>(this);
}

void ButtonPressed::loaded() {
  // Interactable() and setInteractable() use this pointer unchecked, so they need loaded() to have
  // run.
  button_ = object.get<engine::Button>();
  button_->onDown.add({this, &ButtonPressed::press});
  button_->onUp.add({this, &ButtonPressed::release});
  button_->pause = 0;
  button_->costs = true;
  if (auto* click = object.get<PlaySoundButtonClick>()) click->keySound.clear();  // each step sounds instead
}

bool ButtonPressed::Interactable() const { return button_->interactable(); }
void ButtonPressed::setInteractable(bool on) {
  if (!on) OnCancel();
  button_->setInteractable(on);
}

// What a button bought may have taken it from under the finger, so the last hold may have had no end.
void ButtonPressed::press() {
  OnCancel();
  pressed_ = true;
}

void ButtonPressed::release() {
  if (pressedCnt_ == 0 && Interactable()) fire();
  OnCancel();
}

void ButtonPressed::update(float seconds) {
  if (!pressed_) return;
  if (!Interactable() || !engine::Input::canPress(object)) return OnCancel();
  // With the defaults the first ten repeats each wait over 0.5 s, the later ones over 0.03 s.
  float interval = pressedCnt_ < fastPressCnt ? click_interval : click_interval_fast;
  if (deltaTime_ > interval) {
    fire();
    // Counted after fire(), so a listener that calls OnCancel() still leaves 1 here and the coming
    // release() does not buy another step.
    ++pressedCnt_;
    // Time beyond the interval is dropped, so an update fires at most one step.
    deltaTime_ = 0;
  }
  deltaTime_ += seconds;
}

void ButtonPressed::fire() {
  if (IsBtnSound) SoundPlayer::Instance()->PlaySound("btn");
  OnPressed.run();
}

void ButtonPressed::OnCancel() {
  pressed_ = false;
  deltaTime_ = 0;
  pressedCnt_ = 0;
}
void ButtonPressed::disabled() { OnCancel(); }
