// The season pass: stars, ranks and its missions.
#pragma once

class LumberPassSystem {
public:
  void Create() {}
  void Init() {}
  void UpdateOneSecond() {}

  // --- reports of the game ---
  void CheckToLumberMissionToOrder() {}                   // an order was collected
  void CheckToLumberMissionToCrate(int /*shopIndex*/) {}  // a card box was opened
};
