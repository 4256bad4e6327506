// The base of those who stroll about on a stage: to and fro on a road of their own, with rests in between. Without a
// road they stand.
#pragma once
#include "production/InGameUnit.hpp"

class InGamePath;

class InGameStroller : public InGameUnit {
public:
  engine::Maybe<InGamePath> roadPath;

  void appear();  // at the far end of the road, and off he goes
  void update(float seconds) override;
  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  virtual float spell() const;  // seconds until he decides anew what to do
  virtual State decide() const;

private:
  void walk(float seconds);

  float deltaTime = 0, untilNext_ = 0;  // along the road; until he decides
  bool reverse = false;                 // towards the road's end
};
