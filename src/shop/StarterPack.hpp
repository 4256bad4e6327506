// The starter pack is paid in three parts: the first at once, the others when the main sawmill has come far enough.
#pragma once
#include <utility>

namespace StarterPack {

std::pair<int, int> rewards(int part);  // rows of the package, from and up to; parts count from 1
bool isTaken(int part);
bool canTake(int part);  // bought, reached and not taken yet
void begin();            // with each purchase or letter: gives the first part
void take(int part);     // gives it, once
bool isUnderWay();       // bought, and something is still to come

}  // namespace StarterPack
