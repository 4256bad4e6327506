// The missions of the three slots, each with its own reward. A tap on one leads to where it is done.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "framework/UISystem.hpp"
#include "ui/popups/PageBases.hpp"

// One mission on the page.
class PageMissionComponent : public engine::Component {
public:
  engine::Ref<engine::Image> MissionImgFront, MissionImgBack, RewardImg, ClearRewardImg;
  engine::Ref<engine::Text> MissionDescText, RewardText, ClearRewardText, SliderValueText;
  engine::Ref<engine::Slider> SliderValue;
  engine::Ref<engine::Button> MissionClearBtn, ShortcutBtn;
  engine::Ref<engine::Object> RewardObj;    // in its place until the goal is reached
  engine::Ref<engine::Object> ShortcutObj;  // the sign that a tap leads somewhere

  void Set(int index, engine::Callback<> clearaction);  // below 1: the slot is empty
  void SetSlider(const BigInteger& curmissionvalue);
  void OnClickMissionReward();
  void OnClickShortcut();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  int MissionIndex = 0, MissionType = 0;
  BigInteger MissionClearValue;
  engine::Callback<> RewardClearAction;
  engine::Subscriptions disposables;
};

class PageMission : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageMission"};
  std::vector<engine::Ref<PageMissionComponent>> MissionComponentList;
  engine::Ref<engine::Object> allClearObj;  // after the last mission

  void Init();
  void RefreshText() override { Init(); }

  void fields(engine::Fields& f) override;
  void loaded() override;
};
