// The buffs that run. What a manager card adds at its level comes with ManagerAbilities.
#pragma once
#include "economy/ManagerAbilities.hpp"

class BuffSystem : public ManagerAbilities {
public:
  void Create() {}
  void UpdateOneSeconds() {}
};
