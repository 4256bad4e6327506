// The pig itself, on the pages of the piggy bank, with its level and how it works: PiggyField of the kit. It breathes
// while it is hungry, sways once it can be broken, and hops when it is full. Players without ads have a golden one.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class PiggyBankFigure : public engine::Component {
public:
  engine::Ref<engine::Animator> PiggyAnim;
  engine::Ref<engine::Text> levelTxt;
  engine::Ref<engine::Button> toolTipBtn;
  engine::Ref<engine::Object> toolTip;  // until the next touch
  engine::Ref<engine::Text> toolTipInfo;

  void OnClickToolTip();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { bank_.clear(); }
  void update(float seconds) override;

private:
  void refresh();
  engine::Subscriptions bank_;
};
