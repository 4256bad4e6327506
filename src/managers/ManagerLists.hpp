// Which managers stand together on a tab, in their order.
#pragma once
#include <vector>

std::vector<int> managersOf(int category);   // Config::ManagerCategory, in the sawmill that is being played
std::vector<int> managersLike(int manager);  // all on his tab
