// Leads new players through their first steps. Without any tutorials everything counts as learnt.
#pragma once
#include <string_view>

class TutorialSystem {
public:
  bool IsActive(std::string_view /*key*/ = "") const { return false; }  // it runs or waits; "": any of them
  bool IsClearTuto(std::string_view /*key*/) const { return true; }
};
