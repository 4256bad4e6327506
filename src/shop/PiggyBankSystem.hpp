// The piggy bank that saves gems while the player plays.
#pragma once

class PiggyBankSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
  void GetToSaveGemByOrder() {}      // an order was collected
  void GetToSaveGemByMission() {}    // a mission's reward was taken
  void GetToSaveGemByWorkSpace() {}  // the workshop finished a house, or a part of itself
};
