// The base of everything that objects do: pages, widgets, cats, trucks. A component belongs to one object for life.
//
// Its hooks run in this order: loaded (once, references bound, also on an object that was never shown), created (once,
// at the first activation), enabled (at every activation, inside the call that activates), started (once, right before
// the first update), update, animate, lateUpdate, disabled, destroyed. Override only what you need; nothing else costs
// time.
#pragma once
#include "engine/Ref.hpp"
#include "engine/Routine.hpp"

#include <functional>
#include <type_traits>

namespace engine {

class Component;
class DrawList;
class Fields;
class Object;
enum class Axis : uint8_t;

// What the engine knows about one class of components.
struct ComponentClass {
  Component* (*make)();
  bool starts, updates, animates, updatesLate, arranges;
  const char* name = "";  // how files call it; empty when no file may use it
};
template <class T>
ComponentClass& classOf();

class Component : public Tracked {
public:
  Component();

  Object& object;  // valid from the first member initialiser on

  virtual void fields(Fields&) {}  // what files may set and call
  virtual void loaded() {}
  virtual void created() {}
  virtual void enabled() {}
  virtual void started() {}
  virtual void update(float /*seconds*/) {}
  virtual void animate(float /*seconds*/) {}     // after routines and sequences
  virtual void lateUpdate(float /*seconds*/) {}  // when everything has moved
  virtual void disabled() {}
  virtual void destroyed() {}

  // For widgets. What its content needs along an axis; negative: it has no opinion.
  virtual float need(Axis) const { return -1; }
  virtual void arrange(Axis) {}    // places the object's children, whose own sizes are known by then
  virtual void show(DrawList&) {}  // what it adds to the picture, below its object's children

  // The component's own switch; a component works while it is switched on and its object is active.
  void setEnabled(bool on);
  bool isEnabled() const { return switchedOn_; }
  bool isWorking() const { return working_; }

  // Runs the routine to its first wait now. It ends for good when the component stops working.
  RoutineId start(Routine routine);
  // The same, but it goes on while the object is hidden and ends with the component.
  RoutineId startKept(Routine routine);
  // One call after some game time, also while hidden.
  RoutineId after(double seconds, std::function<void()> call);
  void stopRoutines();

  const ComponentClass& componentClass() const { return *class_; }

private:
  friend class Object;
  friend class Cloner;
  friend class UpdateList;
  friend class World;
  friend class Routines;
  void work(bool on);

  const ComponentClass* class_ = nullptr;
  bool switchedOn_ = true, wasLoaded_ = false, wasCreated_ = false, wasStarted_ = false, working_ = false;
  int updateSlot_ = -1, animateSlot_ = -1, lateSlot_ = -1, routineCount_ = 0;
};

template <class T>
ComponentClass& classOf() {
  // An inherited hook keeps the type of the class that wrote it, so this tells who overrides it.
  static ComponentClass known{
      [] { return static_cast<Component*>(new T); },
      !std::is_same_v<decltype(&T::started), void (Component::*)()>,
      !std::is_same_v<decltype(&T::update), void (Component::*)(float)>,
      !std::is_same_v<decltype(&T::animate), void (Component::*)(float)>,
      !std::is_same_v<decltype(&T::lateUpdate), void (Component::*)(float)>,
      !std::is_same_v<decltype(&T::arrange), void (Component::*)(Axis)>,
  };
  return known;
}

}  // namespace engine
