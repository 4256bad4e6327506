// Facility slots that an ad opens for a while: when each offer began. Lasts for this run only.
#pragma once
#include "engine/Collections.hpp"
#include "framework/GameTime.hpp"

struct OpenSlotAdData {
  engine::ObservableMap<int, GameTime> OpenTimeDict;  // by slot

  void Init() { OpenTimeDict.clear(); }
};
