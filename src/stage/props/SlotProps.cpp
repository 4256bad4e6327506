/*
 * Launches goods from a pad after a short delay, and swaps a thing with its grey outline.
 */
#include "stage/props/SlotProps.hpp"

#include "engine/Fields.hpp"

static engine::Known<LaunchingPad> pad{"LaunchingPad"};
static engine::Known<OutlineObject> outline{"OutlineObject"};
static engine::Known<InGameFacilityEmpty> empty{"InGameFacilityEmpty"};

void LaunchingPad::fields(engine::Fields& f) {
  f.add<&LaunchingPad::ani, &LaunchingPad::delayTime, &LaunchingPad::targetSRs>(this);
}
void LaunchingPad::Shot(engine::Callback<> moveCallback) {
  // The callback is copied, as Shot has long returned when it runs.
  after(delayTime, [moveCallback] { moveCallback(); });
  if (ani) ani->play("Shot");
}
void LaunchingPad::SetEnable(bool value) {
  for (auto& sprite : targetSRs) sprite->grey = !value;
}

void OutlineObject::fields(engine::Fields& f) { f.add<&OutlineObject::sRenderer, &OutlineObject::target>(this); }
void OutlineObject::Enable(bool value) {
  enable = value;
  // Picture and place are taken over at each call, so later changes of the target show after the
  // next Enable.
  sRenderer->setSprite(target->sprite());
  sRenderer->object.place.setWorldPosition(target->object.place.worldPosition());
  sRenderer->grey = true;
  sRenderer->object.setActive(!value);
  target->object.setActive(value);
}
void OutlineObject::SwitchOn(bool value) {
  // Does nothing while the thing itself is shown, which is also the state before the first Enable.
  if (!enable) sRenderer->object.setActive(value);
}
