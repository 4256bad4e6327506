// The stall of the seller who visits the sawmill: every morning his goods are new.
#pragma once
#include "framework/GameTime.hpp"

class SellerSystem {
public:
  GameTime refreshTime;  // when they are next

  void Init();
  void UpdateOneSeconds();
  int secondsLeft() const;
};
