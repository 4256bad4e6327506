// Something to press. Its picture is whatever else its object shows. Disabled it is grey, unless it says `greys=no`,
// does nothing but `onRefused`, and still keeps touches from what lies behind it.
//
//   IconButton Close sprite=Common_Close onClick=Page.Hide
//
//   Close->onClick.add({this, &PageShop::Hide});
#pragma once
#include "engine/Component.hpp"
#include "engine/Event.hpp"
#include "engine/ui/Pointer.hpp"

namespace engine {

class Sequence;

class Button : public Component, public PointerTarget {
public:
  Event onClick;
  Event onRefused;     // a tap while it is disabled: here it says why
  Event onDown, onUp;  // the finger comes down on it, and leaves it or the screen
  bool greys = true;   // while it is disabled
  float sink = 4;      // how far it moves down while it is pressed; 0: it stays as it is
  // What costs something, or throws something away, says how many seconds after a click it feels nothing: a second tap
  // must not pay again. Nor does it feel the tap that was meant for what stood there before it.
  float pause = 0;
  bool costs = false;  // the same without a pause: each quick tap is meant

  void setInteractable(bool on);
  bool interactable() const { return interactable_; }
  bool isDown() const { return down_; }
  void click();              // as if it had been pressed
  void rest(float seconds);  // feels nothing for so long, and looks as always

  void fields(Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override;
  bool answers(const Pointer&) const override { return interactable_ && !isResting(); }
  bool isCostly() const override { return costs || pause > 0; }
  void pointerDown(const Pointer&) override;
  void pointerUp(const Pointer&) override;
  void pointerClick(const Pointer&) override;

private:
  void showState();
  void setDown(bool down);
  void squeeze(bool down);
  bool isResting() const;

  bool interactable_ = true, down_ = false, isSecondTap_ = false;
  double restsUntil_ = 0;  // real time
  Vec2 restScale_{1, 1};
  Ref<Sequence> spring_;  // back to its size
};

}  // namespace engine
