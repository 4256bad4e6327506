// Boxes that are delivered each day.
#pragma once

class SpecialDeliverySystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
};
