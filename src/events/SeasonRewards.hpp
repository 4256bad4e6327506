// What a season leaves to its player: a reward and stars for each milestone that he has reached, and one for his rank.
// All of it is granted at once; pages show it afterwards.
#pragma once
#include "framework/Config.hpp"

#include <vector>

struct SeasonRewards {
  struct Gift {
    Config::RewardItemData reward;
    int stars = 0;                                   // of the season pass
    int boxProduct = 0;                              // a card box that is open already: its row of ShopData; 0: none
    std::vector<Config::RewardItemData> cards = {};  // what was in it
  };
  std::vector<Gift> milestones, rank;

  static SeasonRewards take(bool withRank);         // nothing when no rewards wait
  std::vector<Config::RewardItemData> sum() const;  // each kind once
};
