// The skin that the workers of one facility wear.
#pragma once
#include "engine/Property.hpp"
#include "engine/Ref.hpp"

class WorkerSkinData : public engine::Tracked {
public:
  const int FacilityIdx;
  engine::Property<int> SkinIdx;

  WorkerSkinData(int facilityIdx, int skinIdx) : FacilityIdx(facilityIdx), SkinIdx(skinIdx) {}
};
