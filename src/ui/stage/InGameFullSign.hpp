// The sign over wood that must go first: there is no room for more, so a machine, the cats or the trucks wait.
#pragma once
#include "ui/stage/InGameFloatingUI.hpp"

class InGameFullSign : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameFullSign", true, 18};
};
