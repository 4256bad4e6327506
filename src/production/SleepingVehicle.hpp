// A vehicle that works for a spell after each tap and then sleeps: the logging trucks, the packaging and the workshop's
// forklift. It knows by itself whether it sleeps; the label over it, if there is one, follows.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

class SleepingVehicle {
public:
  // The working spell of its group, as VehicleSystem keeps it.
  struct Spell {
    engine::Property<bool>& isOn;
    engine::Property<bool>& isAuto;
    engine::Property<int>& seconds;  // since it began
    float duration;
    engine::Callback<> wake;  // what a click on a sleeping vehicle does
  };

  engine::Ref<engine::Object> CoolTimeUITr;  // where its label hangs
  engine::Property<bool> IsSleepProperty;    // from when it is back home after its spell until it is woken
  engine::Property<bool> CanBeWoken;         // the player owns it and has learnt to wake it: now it needs a label

  virtual ~SleepingVehicle() = default;
  bool IsSleep() const { return IsSleepProperty; }
  virtual Spell spell() const = 0;

protected:
  // Wakes its whole group. One that is awake leads to its page, unless it has just been woken: who taps one sleeper
  // after the other means to wake that one, too.
  template <class Page>
  void click(Page openPage) {
    static constexpr int justWoken = 2;  // seconds
    Spell now = spell();
    if (IsSleep())
      now.wake();
    else if (!now.isOn || now.isAuto || now.seconds > justWoken)
      openPage();
  }
};
