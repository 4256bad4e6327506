// The mission on the HUD: what to do next, how far it has come, a way to the place where it is done, and the reward.
// Whenever a mission is done the next one takes its place; without one the panel is away.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "framework/UISystem.hpp"

class MissionData;

class HudMission : public engine::Component, public ILocalizeRefresh {
public:
  engine::Ref<engine::Image> MissionFrontImg, MissionBackImg;
  engine::Ref<engine::Text> MissionDescText, SliderValueText;
  engine::Ref<engine::Slider> SliderValue;
  engine::Ref<engine::Button> RewardBtn, ShortcutBtn;
  engine::Ref<engine::Image> RewardImg, ClearRewardImg;
  engine::Ref<engine::Object> ShortcutObj;    // the sign that a tap leads somewhere
  engine::Ref<engine::Object> MissionReddot;  // of the first missions

  int MissionIndex = 0, MissionType = 0;
  BigInteger MissionClearValue;

  void Set(int index);  // below 1: none
  void SetSlider(const BigInteger& curmissionvalue);
  void OnClickReward();
  void OnClickShortcut();
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override;
  void destroyed() override;

private:
  void follow(MissionData& mission);
  void pointAtReward();
  void stopPointing();

  engine::Subscriptions disposable;
  bool isPointing_ = false;
};
