// The hub of a sawmill stage, on the root of its file. It knows every actor that stands there, ties them to the
// player's records and adds the cats.
#pragma once
#include "engine/Component.hpp"

class InGameLumberStage : public engine::Component {
public:
  void Set();  // once, when the stage has been loaded
  void UnLoad();
  void ResetPeeler() {}
  void AddTruck(int /*count*/) {}
  void AddForklift(int /*forkliftidx*/) {}
  void AddTreeToChangeStage(int /*count*/) {}
};
