// The village with its houses and their own coin.
#pragma once
#include "framework/BigInteger.hpp"

class VillageSystem {
public:
  void Init() {}
  // Coins a minute, of the houses that collect themselves. There are no houses yet.
  BigInteger GetAllHouseReward(bool /*all*/) const { return 0; }
  void TimeTravel(int /*minutes*/) {}
};
