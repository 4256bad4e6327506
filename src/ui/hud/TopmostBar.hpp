// Bars of several panels may lie above each other in the same place. Only the topmost is drawn: the others would peep
// out beside it, as their counters differ in number.
#pragma once
#include "engine/Component.hpp"

class TopmostBar : public engine::Component {
public:
  void enabled() override;
  void disabled() override;
  void lateUpdate(float seconds) override;

private:
  int order() const;
};
