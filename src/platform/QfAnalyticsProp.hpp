// Tells the analytics services what happens in the game. There are none yet, so nobody hears it.
#pragma once
#include <cstdint>
#include <string>
#include <variant>
#include <vector>

struct QfParameter {
  std::string key;
  std::variant<int64_t, std::string> value;
};

class QfAnalyticsProp {
public:
  enum IngameEventType : int { None };

  static void AllEvent(IngameEventType /*type*/, const std::string& /*name*/,
                       const std::vector<QfParameter>& /*parameters*/ = {}) {}
};
