/*
 * Keeps two sets of icons in step with a toggle and runs onClick when it goes on, but not when
 * SetToggle put it there.
 */
#include "ui/widgets/SwitchController.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Toggle.hpp"

static engine::Known<SwitchController> known{"SwitchController"};

void SwitchController::fields(engine::Fields& f) {
  f.add<&SwitchController::switchToggle, &SwitchController::onIcon, &SwitchController::offIcon>(this);
}
void SwitchController::loaded() {
  switchToggle->onChange.add({this, &SwitchController::OnClickSwitch});
  SetObject(switchToggle->isOn());
}
void SwitchController::SetToggle(bool on) {
  // Raised only around setOn, so a change reported from inside that call moves the icons and
  // leaves onClick alone.
  skipEventTrigger = true;
  switchToggle->setOn(on);
  skipEventTrigger = false;
}
void SwitchController::SetObject(bool on) {
  for (auto& icon : onIcon) icon->setActive(on);
  for (auto& icon : offIcon) icon->setActive(!on);
}
void SwitchController::OnClickSwitch(bool on) {
  SetObject(on);
  if (on && !skipEventTrigger) onClick();
}
