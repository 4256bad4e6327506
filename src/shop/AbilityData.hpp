// One ability that the player has bought. Abilities last for this run only.
#pragma once
#include "engine/Property.hpp"
#include "engine/Ref.hpp"

class AbilityData : public engine::Tracked {
public:
  const int Idx;
  engine::Property<int> LevelProperty;

  AbilityData(int idx, int level) : Idx(idx), LevelProperty(level) {}
  int Level() const { return LevelProperty; }
};
