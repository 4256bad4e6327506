// What some legendary managers bring every few hours: gems, or cards of a kind.
#pragma once
#include "framework/Config.hpp"

#include <vector>

namespace LegendSkill {

int secondsLeft(int manager);  // 0: ready

// Hands the gift over and starts the wait for the next one. Nothing happens while there is no card to be found; the
// gift is empty then.
std::vector<Config::RewardItemData> use(int manager);

}  // namespace LegendSkill
