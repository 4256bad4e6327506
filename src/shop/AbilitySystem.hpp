// Abilities that the player has bought.
#pragma once

class AbilitySystem {
public:
  void Init() {}
  void UpdateNotification() {}
};
