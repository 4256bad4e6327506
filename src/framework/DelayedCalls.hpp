// Carries out what pages and actors want done a little later, even when they are hidden by then. It lies on the root
// object and is emptied at every change of the scene. The game reaches it through GameRoot.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"

class DelayedCalls : public engine::Component {
public:
  static DelayedCalls& current();
  static void stopAll();  // nothing while there is none

  engine::RoutineId WaitTimeAndCallback(float seconds, engine::Callback<> callback);
  engine::RoutineId WaitEndFrameCallback(engine::Callback<> callback);
  // After the delay, once no popup is open, and a moment later.
  void WaitNoPopupCallback(engine::Callback<> callback, float delay);

  void loaded() override;
};
