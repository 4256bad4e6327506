// A letter whose gifts the server was asked for. It gives them only once, and its answer may never come: with this note
// they are the player's all the same.
#pragma once
#include "framework/Config.hpp"

#include <string>
#include <vector>

struct AskedLetterData {
  std::string account, inDate;  // whose it is, and by what the server knows it
  std::vector<Config::RewardItemData> gifts;
};
