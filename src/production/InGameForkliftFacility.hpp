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
  struct Part {
    engine::Ref<InGameTreeStorage> storage;
    int pieces;  // that it will still get
  };

  bool isShared() const;
  void CheckPopTreeStorage();
  void promise(InGameTreeStorage& storage, int pieces);
  Part* partOf(const InGameTreeStorage* storage);  // null: it gets none
  std::vector<InGameTreeStorage*> accepting() const;
  InGameTreeStorage* GetDeclidedGetTreeStorage();

  std::vector<Part> parts_;  // of the present load
};

// From the log rooms to the canting machines. There may be two of them.
class InGameForkliftFacilityCuttingFacility : public InGameForkliftFacility {
protected:
  float WorkingTimeTick() const override { return workingTimeTick; }  // ads only make it drive faster
};
