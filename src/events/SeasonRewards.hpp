// What a season leaves to its player: a reward and stars for each milestone that he has reached, and one for his rank.
// All of it is granted at once; pages show it afterwards.
#pragma once
#include "managers/CardBoxReward.hpp"

#include <vector>

namespace Quenfel {
struct SeasonalRankRewardData;
}

struct SeasonRewards {
  struct Gift {
    Config::RewardItemData reward;
    int stars = 0;       // of the season pass
    OpenedBox box = {};  // a card box is open already; without a product: there is none
  };
  std::vector<Gift> milestones, rank;
  int paidBefore = 0;  // milestones

  static const Quenfel::SeasonalRankRewardData* rankDue();  // null: none, or one as good was paid already
  static SeasonRewards take(bool withRank);                 // nothing when no rewards wait
  std::vector<Config::RewardItemData> sum() const;          // each kind once
};
