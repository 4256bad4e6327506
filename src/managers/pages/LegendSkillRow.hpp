// The gift that some legendary managers bring every few hours: a button while it is ready, else how long it still
// takes.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class LegendSkillRow : public engine::Component {
public:
  engine::Ref<engine::Text> remainTimeText;
  engine::Ref<engine::Button> rewardBtn;

  void Set(int manager);  // hidden for managers without such a skill
  void OnClickSkillReward();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables_.clear(); }

private:
  void CheckCoolTime();
  int manager_ = 0;
  engine::Subscriptions disposables_;
};
