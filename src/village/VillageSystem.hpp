// The village with its houses and their own coin.
#pragma once

class VillageSystem {
public:
  void Init() {}
};
