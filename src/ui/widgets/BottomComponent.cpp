/*
 * Switches a menu button between locked and free. Lock acts at once, while UnLock plays the
 * animation and leaves the button locked until the listener from loaded sees its end and calls
 * free.
 */
#include "ui/widgets/BottomComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"

static engine::Known<BottomComponent> known{"BottomComponent"};

void BottomComponent::fields(engine::Fields& f) {
  f.add<&BottomComponent::btn, &BottomComponent::lockObj, &BottomComponent::lockAni, &BottomComponent::TimeObj,
        &BottomComponent::Lock, &BottomComponent::UnLock>(this);
}
void BottomComponent::loaded() {
  if (!lockAni) return;
  lockAni->updated.add({this, [this](const std::string& state, float time) {
                          // After free, lockState is false, so further updates at the end of the
                          // state don't free it again.
                          if (lockState && state == "UnLock" && time >= 1) free();
                        }});
}
// Set(false) skips the animation; UnLock is the way to show it.
void BottomComponent::Set(bool locked) { locked ? Lock() : free(); }
void BottomComponent::Lock() {
  lockState = true;
  btn->setInteractable(false);
  lockObj->setActive(true);
  if (TimeObj) TimeObj->setActive(false);
}
void BottomComponent::UnLock() {
  if (TimeObj) TimeObj->setActive(true);
  // Without a visible animator no end would be reported, so the lock opens directly.
  if (lockAni && lockAni->object.active())
    lockAni->play("UnLock");
  else
    free();
}
void BottomComponent::free() {
  lockState = false;
  btn->setInteractable(true);
  lockObj->setActive(false);
  if (TimeObj) TimeObj->setActive(true);
}
