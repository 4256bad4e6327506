// A switch that stays as it was left. Of the toggles below one ToggleGroup at most one is on.
//
//   Row Tabs with=ToggleGroup
//     Tab Shop on=yes
//     Tab Offers
//
//   Shop->onChange.add({this, [this](bool on) { ... }});  // told of every change, also of those made by code
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Event.hpp"
#include "engine/ui/Pointer.hpp"

namespace engine {

class Toggle : public Component, public PointerTarget {
public:
  Hook<bool> onChange;
  Event onClick;                   // changed by the player, not by code
  Maybe<Object> Selected, Normal;  // shown while it is on, and while it is off

  void setOn(bool on);
  bool isOn() const { return on_; }
  void setInteractable(bool on) { interactable_ = on; }
  bool interactable() const { return interactable_; }
  void click();  // as if it had been pressed

  void fields(Fields& f) override;
  void loaded() override;
  void enabled() override;
  bool answers(const Pointer&) const override;
  bool isCostly() const override;
  void pointerDown(const Pointer& pointer) override { isMeant_ = answers(pointer); }
  void pointerClick(const Pointer&) override;

private:
  void showState();
  bool on_ = false, interactable_ = true, isMeant_ = false;
  double cameAt_ = 0;  // real time
};

// When one goes on, the one that was on goes off first and is the first to tell. Code may switch all of them off.
class ToggleGroup : public Component {
public:
  bool mayBeEmpty = false;  // a press, too, may switch the last one off

  Toggle* current() const;  // the one that is on
  void allOff();

  void fields(Fields& f) override;
};

}  // namespace engine
