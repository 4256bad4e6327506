// What the season pass and the special delivery hand over. All of it is the player's at once, also when he leaves
// before he has seen it.
#pragma once
#include "framework/Config.hpp"

#include <vector>

namespace Gifts {

using List = std::vector<Config::RewardItemData>;

void give(const List& rewards);         // boxes of cards open, everything else is shown side by side
void giveQuietly(const List& rewards);  // nothing is shown: the player may be anywhere

}  // namespace Gifts
