// Everything that the player could buy now for the sawmill of GameRoot::UserData().
#pragma once
#include "framework/BigInteger.hpp"

#include <functional>
#include <string>
#include <vector>

// Some things pay only together, such as the levels up to the next leap. They are weighed as a whole and bought one by
// one.
struct Purchase {
  std::string name;
  BigInteger price, wholePrice;
  std::function<void()> take, takeWhole, giveBackWhole;
  bool isNew = false;  // not just one more level
};

std::vector<Purchase> purchases();
