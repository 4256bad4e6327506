// The car that brings the VIP. Its ways are motions: Run1 leads into Idle, where he gets out; Run2 drives off again.
#pragma once
#include "engine/Component.hpp"
#include "engine/motion/Animator.hpp"

class InGameVipCar : public engine::Component {
public:
  engine::Ref<engine::Animator> ani;

  void StartAction();
  void GotoHome();
  void Arrive();  // it stands there already

  void fields(engine::Fields& f) override;
  void loaded() override;
  void update(float seconds) override;

private:
  bool action = false;  // it drives
};
