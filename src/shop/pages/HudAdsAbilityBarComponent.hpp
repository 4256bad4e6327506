// An offer of the stage on the HUD: a button while it can be had, with the time that is left as a gauge, and while it
// works the time that it still does.
//
//   AbilityBar SpeedBar type=Speed page=PopupAdsSpeedMultiple Picture.sprite=HUD_Icon_Mission_Speed
#pragma once
#include "engine/ui/Widgets.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "ui/hud/PageButton.hpp"

class HudSign;

class HudAdsAbilityBarComponent : public PageButton {
public:
  AdsAbilitySystem::AdAbilityType type = AdsAbilitySystem::AddWood;
  engine::Ref<engine::Slider> sliderReadyTime;
  engine::Ref<HudSign> textActiveTime;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  bool isWanted() const override { return isLeaving_ || offer().State != AdAbilityState::Hide; }
  void open() override;

private:
  AdAbilityValues& offer() const;
  void ChangeState(AdAbilityState state);
  void showTimeToAnswer();
  void leave();
  bool isLeaving_ = false;
  engine::Subscriptions offer_;
};
