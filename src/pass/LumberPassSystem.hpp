// The season pass: stars, ranks and its missions.
#pragma once

class LumberPassSystem {
public:
  void Create() {}
  void Init() {}
  void UpdateOneSecond() {}
  void CheckToLumberMission(int /*missionIdx*/, int /*value*/) {}

  // --- reports of the game ---
  void CheckToLumberMissionToOrder() {}                   // an order was collected
  void CheckToLumberMissionToCrate(int /*shopIndex*/) {}  // a card box was opened
};
