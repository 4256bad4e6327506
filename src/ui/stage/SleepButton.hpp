// The HUD's button while a vehicle waits for a tap: it leads the view to the first one.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"

class SleepButton : public engine::Component {
public:
  void Refresh();

  void loaded() override;

private:
  void lookAtSleeper();
  engine::Subscriptions disposables;
};
