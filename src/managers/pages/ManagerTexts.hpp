// What a manager does, in the player's words.
#pragma once
#include <string>
#include <vector>

namespace Quenfel {
struct ManagerCardData;
}

// One value that the manager is good for, now and at the next level; `next` is empty when there is none.
struct ManagerEffect {
  std::string now, next;
};
std::vector<ManagerEffect> managerEffects(int manager);

std::string managerSummary(int manager);              // the same in one line, for small cards
std::string automaticText(bool on);                   // "Auto: ON"
std::string driverSummary(int manager, float hurry);  // how much he carries and how fast; an ad lets him hurry

// What must happen before the manager can be hired; "???" when that is far away.
std::string managerCondition(const Quenfel::ManagerCardData& card);

// Why there is nothing to see of a manager yet, and where he comes from; empty: the player can look at him.
std::string managerAbsence(int manager);
std::string legendSource(int manager);  // where cards of a legendary one come from
