// Arrows that lead the eye to a place of the stage.
#pragma once
#include "ui/stage/InGameFloatingUI.hpp"

class InGameArrow : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/Arrow", true, 9};
};
class InGameFocusArrowUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameFocusArrowUI", true, 11};
};

// Goes by itself.
class InGameFocusArrow : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/FocusArrow", false};

  float hideTime = 3;  // seconds

  void Show() override;
  void Hide() override { object.setActive(false); }
  void update(float seconds) override;
  void fields(engine::Fields& f) override;

private:
  float deltaTime = 0;
};
