// What each reward is called and how it looks. All pages ask here, and the tables are checked for rewards that lack
// either.
#pragma once
#include <string>

class Tables;

struct RewardLook {
  std::string name;     // a text
  std::string picture;  // a sprite
};

// By Config::RewardType. Both are empty when there is no such reward.
RewardLook rewardLook(const Tables& tables, int type, int idx);
