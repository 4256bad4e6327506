// The HUD's button while a vehicle waits for a tap: it leads the view to the first one.
#pragma once
#include "engine/Property.hpp"
#include "ui/hud/HudElement.hpp"

class SleepButton : public HudElement {
public:
  void loaded() override;

protected:
  bool isWanted() const override;

private:
  void lookAtSleeper();
  engine::Subscriptions disposables;
};
