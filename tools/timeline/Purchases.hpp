// Everything that the player could buy now for the sawmill of GameRoot::UserData().
#pragma once
#include "framework/BigInteger.hpp"

#include <functional>
#include <string>
#include <vector>

struct Purchase {
  std::string name;
  BigInteger price;
  std::function<void()> take, giveBack;
  bool isNew = false;  // not just one more level
};

std::vector<Purchase> purchases();
