#include "framework/QfAnalyticsProp.hpp"

#include "engine/Log.hpp"

void QfAnalyticsProp::AllEvent(const std::string& name, const std::vector<QfParameter>& parameters) {
  std::string line = name;
  for (auto& parameter : parameters) line += " " + parameter.key + "=" + parameter.value;
  engine::log::info("{}", line);
}
