// The stall of the seller who visits the sawmill: every day he has another pack of gems.
#pragma once
#include "framework/GameTime.hpp"

class SellerSystem {
public:
  GameTime refreshTime;  // when the next one comes

  void Init();
  void UpdateOneSeconds();
  int secondsLeft() const;
  int pack() const;  // row of ShopData
};
