// What a card box gives to the player, once it was drawn.
#pragma once
#include "framework/Config.hpp"

#include <vector>

// Grants everything and counts the box for the season pass and the missions. `product` is the box's row of ShopData.
void GrantCardBox(int product, const std::vector<Config::RewardItemData>& rewards);
