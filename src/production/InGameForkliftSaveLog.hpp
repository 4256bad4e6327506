// The forklifts that take wood from the last machine of each production line to the wood rooms. There may be two of
// them. Their sources change as the lines grow.
#pragma once
#include "production/InGameForkliftBase.hpp"

class InGameForkliftSaveLog : public InGameForkliftBase {
public:
  void Init(InGameLumberStage& lumberstage) override;

protected:
  bool isWorthATrip(const InGameTreeStorage& source) const override;

private:
  void CheckStorageLine();
};
