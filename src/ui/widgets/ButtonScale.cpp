/*
 * Scales a target down while its button is held and back on release. Each pointer event goes
 * through scaleTo, which replaces the running tween, and isPress remembers the hold when the
 * pointer slides off and returns.
 */
#include "ui/widgets/ButtonScale.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"

static engine::Known<ButtonScale> known{"ButtonScale"};

void ButtonScale::fields(engine::Fields& f) {
  f.add<&ButtonScale::tweenTarget, &ButtonScale::pressed, &ButtonScale::duration>(this);
}
void ButtonScale::loaded() {
  if (!tweenTarget) tweenTarget = &object;
  // Both sizes derive from this one reading: a resting scale of 1.2 is pressed to 1.2 * 0.9 =
  // 1.08. A scale set later is overwritten by the next release.
  mScale = tweenTarget->place.scale();
}

void ButtonScale::scaleTo(engine::Vec2 scale) {
  // Two tweens on the same scale would pull against each other.
  if (tweenerCore) tweenerCore->kill();
  tweenerCore = &engine::sequence(*this).realTime().scale(*tweenTarget, scale, duration, engine::Ease::Linear);
}

void ButtonScale::pointerDown(const engine::Pointer&) {
  isPress = true;
  scaleTo(mScale * pressed);
}
void ButtonScale::pointerUp(const engine::Pointer&) {
  isPress = false;
  scaleTo(mScale);
}
void ButtonScale::pointerEnter(const engine::Pointer&) {
  if (isPress) scaleTo(mScale * pressed);
}
void ButtonScale::pointerExit(const engine::Pointer&) {
  if (isPress) scaleTo(mScale);
}

// The release may not arrive once disabled, so the hold is forgotten and the size is restored
// without a tween.
void ButtonScale::disabled() {
  isPress = false;
  if (tweenerCore) tweenerCore->kill();
  if (tweenTarget) tweenTarget->place.setScale(mScale);
}
