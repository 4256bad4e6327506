// A button that buys one step with a tap and goes on buying while it is held, slowly at first, then fast. It stands
// beside a Button, whose own click it does not use.
//
//   TextButton LevelUp with=ButtonPressed
//
//   LevelUp->OnPressed.add({this, &PopupBottomSlot::LevelUp});
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Pointer.hpp"
#include "engine/ui/Widgets.hpp"

class ButtonPressed : public engine::Component, public engine::PointerTarget {
public:
  bool IsBtnSound = true;
  float click_interval = 0.5f;        // until the first repeats
  float click_interval_fast = 0.03f;  // after `fastPressCnt` of them
  int fastPressCnt = 10;
  engine::Hook<> OnPressed;

  bool Interactable() const;
  void setInteractable(bool on);
  void OnCancel();  // ends a hold: the money has run out

  void fields(engine::Fields& f) override;
  void loaded() override;
  void update(float seconds) override;
  void disabled() override;
  // It takes drags, so that a finger that slips while it holds the button does not move the list behind.
  bool takesPress() const override { return false; }
  bool takesDrag() const override { return true; }
  bool takesHold() const override { return true; }

private:
  void press();
  void release();
  void fire();

  engine::Button* button_ = nullptr;  // on the same object
  bool pressed_ = false;
  float deltaTime_ = 0;
  int pressedCnt_ = 0;
};
