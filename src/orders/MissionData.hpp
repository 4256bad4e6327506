// How far the player has come with one mission.
#pragma once
#include "engine/Ref.hpp"
#include "framework/BigInteger.hpp"
#include "game/SavedProperty.hpp"

class MissionData : public engine::Tracked {
public:
  const int Index;
  SavedProperty<BigInteger> MissionValueProperty;
  SavedProperty<bool> IsMissionClearProperty;

  MissionData(int index, BigInteger value, bool isClear)
      : Index(index), MissionValueProperty(std::move(value)), IsMissionClearProperty(isClear) {}

  const BigInteger& MissionValue() const { return MissionValueProperty; }
  bool IsMissionClear() const { return IsMissionClearProperty; }
  bool IsPossibleClear() const;  // of the main sawmill's missions
};
