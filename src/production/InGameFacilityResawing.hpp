// The cutting machine: it saws a log into as many pieces as fill the log's room. It works in three clips, Run_1 to
// Run_3, and each call of CuttingWood in them makes a piece and pays for it. When there is no room for a piece it
// stops, and goes on with the next clip. What the clips leave uncut comes at the end, so no wood is lost.
#pragma once
#include "production/InGameFacilityBase.hpp"

class InGameFacilityResawing : public InGameFacilityBase {
public:
  void CuttingWood();

protected:
  void begin() override;
  std::string workClip() const override;
  float workLength() const override;
  int productsOfRound() const override;
  bool isWorkDone(float seconds) override;
  void finishWork() override { ChangeState(State::End); }
  bool deliver() override;
  void resume() override;

private:
  bool cut();

  int phase_ = 1;
  int left_ = 0;  // pieces that are still in the log
};
