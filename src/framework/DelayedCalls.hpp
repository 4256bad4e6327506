// Carries out what pages and actors want done a little later, even when they are hidden by then. Reached through
// GameRoot; it lies on the root object and is emptied at every change of the scene.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"

class DelayedCalls : public engine::Component {
public:
  engine::RoutineId WaitTimeAndCallback(float seconds, engine::Callback<> callback);
  engine::RoutineId WaitEndFrameCallback(engine::Callback<> callback);
  void WaitNoPopupCallback(engine::Callback<> callback, float delay);
};
