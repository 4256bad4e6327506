// The skin that the workers of one facility wear.
#pragma once
#include "engine/Ref.hpp"
#include "game/SavedProperty.hpp"

class WorkerSkinData : public engine::Tracked {
public:
  const int FacilityIdx;
  SavedProperty<int> SkinIdx;

  WorkerSkinData(int facilityIdx, int skinIdx) : FacilityIdx(facilityIdx), SkinIdx(skinIdx) {}
};
