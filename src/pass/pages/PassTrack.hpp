// The rewards of the season pass as one long list, with the first rank on top.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class RecycleScrollRect;

class LumberPassComponent : public engine::Component {
public:
  engine::Ref<engine::Text> txt_passSchedule, txt_passRemainTime;
  engine::Ref<engine::Button> btn_NewLumberPass;  // at the last rank; it works once every reward is claimed
  engine::Ref<RecycleScrollRect> scrollRect;
  engine::Ref<engine::Object> originLumberPassItem;  // its slots are copies

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  void Init();
  void SetToPassSchedule();
  void followTiers();
  void showFirstLeft();  // of the rewards that can be claimed
  void OnClickReset();
  engine::Subscriptions disposables;
};
