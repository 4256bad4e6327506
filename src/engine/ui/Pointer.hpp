// What a touch or the mouse does to a widget. The topmost graphic under the finger decides: the event goes to the
// nearest object from there upwards that has a PointerTarget, and to nothing behind it.
//
//   class ClickCallback : public Component, public PointerTarget {
//     void pointerClick(const Pointer&) override { ... }
//   };
#pragma once
#include "engine/Geometry.hpp"

namespace engine {

class Object;

struct Pointer {
  int finger = 0;  // 0 is the mouse or the first finger
  Vec2 position;   // in pixels
  Vec2 delta;      // since the last event
  Vec2 pressedAt;
};

class PointerTarget {
public:
  virtual ~PointerTarget() = default;

  // Which events stop here. Scroll views take drags only, so a button on them can still be pressed.
  virtual bool takesPress() const { return true; }
  virtual bool takesDrag() const { return false; }
  virtual bool takesHold() const { return false; }  // goes on while a finger stays on it
  // Whether a press that begins or ends here now has its effect: not on a button that rests or is grey. Who hands a
  // press on asks before.
  virtual bool answers(const Pointer&) const { return true; }
  // A press here costs the player something or throws something away. So for a second it feels none in a place where
  // something else was pressed before, and none for a while after it has appeared.
  virtual bool isCostly() const { return false; }
  virtual const Object* standsFor() const { return nullptr; }  // whom it hands its presses on to
  // A finger comes down on it while it moves by itself: nothing on it is pressed then.
  enum class Motion { None, GoesOn, Halted };
  virtual Motion halt() { return Motion::None; }

  virtual void pointerDown(const Pointer&) {}
  virtual void pointerUp(const Pointer&) {}     // wherever the finger is by then
  virtual void pointerClick(const Pointer&) {}  // released over the same object, and nothing was dragged
  virtual void pointerEnter(const Pointer&) {}
  virtual void pointerExit(const Pointer&) {}
  virtual void dragBegin(const Pointer&) {}
  virtual void drag(const Pointer&) {}
  virtual void dragEnd(const Pointer&) {}
};

// A quick tap is meant for what was there before, not for what has just come up under the finger: for so many seconds
// that feels nothing. What is costly waits longer.
constexpr float surprise = 0.3f, costlySurprise = 0.6f;

// A screen that comes or goes: what is pressed on it then reaches neither its widgets nor whatever lies behind it.
class TouchGate {
public:
  virtual ~TouchGate() = default;
  virtual bool takesPresses() const = 0;
};

}  // namespace engine
