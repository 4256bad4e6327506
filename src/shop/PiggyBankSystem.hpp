// The piggy bank that saves gems while the player plays.
#pragma once

class PiggyBankSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
};
