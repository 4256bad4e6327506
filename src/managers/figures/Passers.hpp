// Those who stand or stroll about on a sawmill without a card: the boss, a guest at the pond, and the sellers.
#pragma once
#include "managers/figures/InGameStroller.hpp"

class InGameManagerBoss : public InGameStroller {
public:
  void started() override { appear(); }
  void ChangeAniState() override;

protected:
  float spell() const override;
};

class InGameManagerNPC : public InGameStroller {
public:
  bool useIdleMotion = true;  // he rests once, as the file says, and then walks for good
  int idleAniDuration = 4;    // seconds

  void started() override;
  void fields(engine::Fields& f) override;

protected:
  float spell() const override;
  State decide() const override;
};

// Offers the event's own package until the player has it. The seller and his stall are there only in the event.
class InGameManagerSeller : public InGameUnit {
public:
  void OnClickManager();
  void started() override;
  void fields(engine::Fields& f) override;
};

// His goods change every day.
class Seller : public InGameUnit {
public:
  engine::Maybe<engine::Object> OrderTrans;  // where his sign hangs

  void OnClickSeller();
  static inline engine::Hook<> Clicked;  // his stall opens; without anybody who does that he stays away

  void started() override;
  void fields(engine::Fields& f) override;
};
