// The sign over a machine's product: there is no room for it, so the machine waits.
#pragma once
#include "ui/stage/InGameFloatingUI.hpp"

class InGameFullSign : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameFullSign", true, 18};
};
