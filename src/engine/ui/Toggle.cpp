/*
 * Holds an on or off state, shows one of two objects for it and tells listeners of changes. A
 * press passes through answers() when the finger goes down and click() when it is completed; both
 * presses and code end in setOn(). The group stores no choice of its own but searches the objects
 * below it for a toggle that is on.
 */
#include "engine/ui/Toggle.hpp"

#include "engine/Fields.hpp"
#include "engine/World.hpp"

namespace engine {

void Toggle::fields(Fields& f) {
  f.add<&Toggle::Selected, &Toggle::Normal, &Toggle::onClick, &Toggle::setOn, &Toggle::click>(this);
  f.named("on", on_);
  f.named("interactable", interactable_);
}

void Toggle::loaded() { showState(); }

void Toggle::showState() {
  if (Selected) Selected->setActive(on_);
  if (Normal) Normal->setActive(!on_);
}

// By the time anybody is told, both toggles have their new value.
void Toggle::setOn(bool on) {
  if (on_ == on) return;
  // The group is asked before on_ changes, or its search could find this very toggle. Listeners
  // run later and may remove either one, hence the Refs.
  Ref<Toggle> self = this, before;
  if (auto* group = on ? object.above<ToggleGroup>() : nullptr) before = group->current();
  on_ = on;
  showState();
  if (before) {
    // Set directly, as setOn(false) would tell listeners at once.
    before->on_ = false;
    before->showState();
    before->onChange.run(false);
  }
  // A listener of the other toggle may have removed this one or switched it back; then there is
  // nothing left to tell.
  if (self && on_ == on) onChange.run(on);
}

void Toggle::click() {
  if (!interactable_) return;
  auto* group = object.above<ToggleGroup>();
  if (on_ && group && !group->mayBeEmpty) return;
  onClick();
  setOn(!on_);
}

// A tab leads back to the last one. A switch by itself would stay as nobody meant it.
bool Toggle::isCostly() const { return !object.above<ToggleGroup>(); }
void Toggle::enabled() { cameAt_ = World::current().realTime(); }
bool Toggle::answers(const Pointer&) const {
  return interactable_ && (!isCostly() || World::current().realTime() >= cameAt_ + costlySurprise);
}
// What counts is the answer given when the finger came down, so a press begun too early stays void
// even if it is released later.
void Toggle::pointerClick(const Pointer&) {
  if (isMeant_) click();
}

// Goes depth first and leaves out a child with its own group together with everything below it.
static Toggle* firstOn(Object& object) {
  for (auto& child : object.children()) {
    if (child->get<ToggleGroup>()) continue;  // has toggles of its own
    if (auto* toggle = child->get<Toggle>(); toggle && toggle->isOn()) return toggle;
    if (Toggle* below = firstOn(*child)) return below;
  }
  return nullptr;
}
Toggle* ToggleGroup::current() const { return firstOn(object); }
void ToggleGroup::allOff() {
  if (Toggle* toggle = current()) toggle->setOn(false);
}

void ToggleGroup::fields(Fields& f) { f.add<&ToggleGroup::mayBeEmpty, &ToggleGroup::allOff>(this); }

static Known<Toggle> toggle{"Toggle"};
static Known<ToggleGroup> toggleGroup{"ToggleGroup"};

}  // namespace engine
