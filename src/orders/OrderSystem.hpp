// What the buyers order, on three lines.
#pragma once

class OrderSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
  void CheckAutoOrder() {}
};
