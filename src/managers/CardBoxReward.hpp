// A card box that the player opens: everything in it is his at once, then a page shows it.
#pragma once
#include "engine/Callback.hpp"
#include "framework/Config.hpp"

#include <vector>

// Shows what was in a box; `onClose` runs when the player has seen it.
using CardBoxPage = engine::Hook<int, const std::vector<Config::RewardItemData>&, engine::Callback<>>;
inline CardBoxPage OnCardBoxOpened;

// `product` is the box's row of ShopData. The box counts for the season pass and the missions.
void GrantCardBox(int product, const std::vector<Config::RewardItemData>& rewards);
void ShowCardBox(int product, const std::vector<Config::RewardItemData>& rewards, engine::Callback<> onClose = {});
// Both at once.
void OpenCardBox(int product, const std::vector<Config::RewardItemData>& rewards, engine::Callback<> onClose = {});
