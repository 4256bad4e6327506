// The income booster: each ad lets all income count double for some hours. The sawmill, the event's sawmill and the
// village have one each; how long they last is in their records. Several ads bring a card box, once a day.
#pragma once
#include "engine/Property.hpp"

struct GameTime;

class BoostSystem {
public:
  engine::Property<bool> IsBoost, IsVillageBoost;                           // it runs
  engine::Property<int> RemainBoostTime = -1, RemainVillageBoostTime = -1;  // seconds; -1: there was none yet
  engine::Property<int> MultiRevenue = 1, VillageMultiRevenue = 1;          // factors of all income

  int ad_income_multiple = 1;        // the factor while it runs
  int ad_income_x2_on_time = 0;      // seconds for an ad
  int ad_income_x2_max_time = 0;     // that can be collected
  int ad_income_box_need_value = 0;  // ads for the box

  void Init();
  void UpdateOneSeconds();
  void AddEndTime();  // an ad was watched
  void AddVillageEndTime();

private:
  void extend(GameTime& end);
};
