// The season pass: stars, ranks and its missions.
#pragma once

class LumberPassSystem {
public:
  void Create() {}
  void Init() {}
  void UpdateOneSecond() {}
};
