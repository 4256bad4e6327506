// The makers' settings from afar: numbers that replace constants of the table Define, for this run.
#pragma once
#include "engine/Routine.hpp"

struct QfRemoteProp {
  static engine::Routine FetchRemote();  // the start waits for it, three seconds at most
};
