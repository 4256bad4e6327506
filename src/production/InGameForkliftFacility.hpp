// The forklifts that bring wood to machines. They share a load out: each machine that takes such wood gets its part,
// and with few pieces those that stand still come first.
#pragma once
#include "production/InGameForkliftBase.hpp"

// From the yard to the debarkers.
class InGameForkliftFacility : public InGameForkliftBase {
protected:
  bool ChangePopStorage() override;
  bool unloadPiece() override;

private:
  void CheckPopTreeStorage();
  std::vector<InGameTreeStorage*> accepting() const;
  InGameTreeStorage* GetDeclidedGetTreeStorage() const;
};

// From the log rooms to the canting machines. There may be two of them.
class InGameForkliftFacilityCuttingFacility : public InGameForkliftFacility {
protected:
  float WorkingTimeTick() const override { return workingTimeTick; }  // ads only make it drive faster
};
