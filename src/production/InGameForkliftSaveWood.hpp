// The forklift that takes bare logs from the debarkers to the log rooms. It fills up at one debarker after the other
// before it leaves.
#pragma once
#include "production/InGameForkliftBase.hpp"

class InGameForkliftSaveWood : public InGameForkliftBase {
protected:
  bool topsUp() const override { return true; }
};
