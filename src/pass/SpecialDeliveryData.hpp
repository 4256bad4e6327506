// The delivery boxes of the day and the level that they have reached.
#pragma once
#include "framework/GameTime.hpp"
#include "game/SavedProperty.hpp"

class SpecialDeliveryData {
public:
  // Boxes still to open today.
  int DailyFreeBoxCtn = 1;
  int DailyAds_1_BoxCtn = 1, DailyAds_2_BoxCtn = 1;
  int DailyGem_1_BoxCtn = 1, DailyGem_2_BoxCtn = 1, DailyGem_3_BoxCtn = 1;

  GameTime ResetRemindTime;
  SavedProperty<int> DeliveryLevelProperty = 1;
  SavedProperty<int> DeliveryExperienceProperty;

  int* boxesLeft(int box);  // of its row in the table; null: no such box
  void ResetToBoxCount();

  int DeliveryLevel() const { return DeliveryLevelProperty; }
  int DeliveryExperience() const { return DeliveryExperienceProperty; }
};

SpecialDeliveryData& deliveryRecord();  // the player's
