// The guided tour for new players, and the record of what they have seen.
#pragma once
#include "engine/Property.hpp"

#include <string_view>

class TutorialSystem {
public:
  void ClearRegisiter() {}
  bool IsActive(std::string_view /*key*/ = "") const { return false; }  // it runs or waits; "": any of them
  bool IsClearTuto(std::string_view /*key*/) const { return true; }
  void TutoClear(std::string_view /*key*/) {}  // remembers it as seen
  void StartTutorial(std::string_view /*key*/, bool /*clearCallbacks*/) {}

  engine::Property<bool> TruckSleepCheckProperty;  // a logging truck drives home, or sleeps there
};
