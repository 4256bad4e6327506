// The guided tour for new players, and the record of what they have seen.
#pragma once
#include <string>

class TutorialSystem {
public:
  void ClearRegisiter() {}
  bool IsActive(const std::string& = "") const { return false; }
  bool IsClearTuto(const std::string& key) const;
};
