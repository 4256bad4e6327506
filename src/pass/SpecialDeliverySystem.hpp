// The special delivery: a truck brings six boxes a day, one for free, two for ads and three for gems. What is in
// them gets better with the delivery's level, which rises with the boxes that are opened.
#pragma once
#include "engine/Property.hpp"
#include "framework/GameTime.hpp"

class SpecialDeliverySystem {
public:
  engine::Property<int> SpecialDeliveryResetRemindTime = -1;  // seconds until the next six; -1 before the first second
  GameTime ResetTimeSpecialDeliveryData;                      // Spare

  void Init();
  void UpdateOneSecond();

  static int lastLevel();  // above it no reward follows any more

  bool canOpen(int box) const;  // it is there, whatever it costs
  bool OpenBox(int box);        // pays the gems that it costs; false: it stays closed

  static int GetToRandomValue(int reward, int level);  // in ten-thousandths
  int GetToRandomRewardIdx() const;                    // -1: nothing was drawn

private:
  void ResetTimer();
  void GetToExperience();
  bool TryLevelUp();
};
