// The way of the logging trucks to one forest: a loop past its pile and the yard. Segments that lie on several loops
// are the same objects, since each segment is one truck's at a time.
#pragma once
#include "engine/Component.hpp"
#include "production/InGamePath.hpp"

#include <vector>

class LoggingRoute : public engine::Component {
public:
  std::vector<engine::Ref<InGamePath>> WorkPaths;  // in the order of driving; from the last back to the first
  engine::Ref<InGamePath> SleepStartPath;          // after the yard: here a truck turns home

  void fields(engine::Fields& f) override;
};
