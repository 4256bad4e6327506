// Plays the first sawmill at several sizes in the real game, to see how true the simulated figures are.
#pragma once

#include <string>
#include <vector>

struct Comparison {
  std::string sawmill;
  double played, simulated;  // money a minute
};

std::vector<Comparison> playSawmills();
