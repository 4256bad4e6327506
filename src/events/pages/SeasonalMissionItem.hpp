// One of the event's three missions on the HUD: how far it has come, then its reward, then a tick. A tap leads to the
// place where it is done, or takes the reward.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "framework/UISystem.hpp"

class GlidingBar;
namespace Quenfel {
struct SeasonalMissionData;
}

class SeasonalMissionItem : public engine::Component, public ILocalizeRefresh {
public:
  enum class MissionState { None = -1, Progress, Complete, Finish };

  engine::Ref<engine::Button> MissionBtn;
  engine::Ref<engine::Object> progressObj, completeObj, finishObj;
  engine::Ref<GlidingBar> progressSlider;
  engine::Ref<engine::Text> progressText, MissionDescText, CompleteMissionDescText;
  engine::Ref<engine::Image> RewardImg, ClearRewardImg;

  void Set(int index, engine::Callback<> check);  // `check` runs when the reward has been taken
  void OnClickMission();
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void destroyed() override;

private:
  const Quenfel::SeasonalMissionData* row() const;
  void ChangeState(MissionState next);
  void UpdateMission(const BigInteger& value);
  void claim(const Quenfel::SeasonalMissionData& mission);

  int MissionIdx = 0;
  MissionState state = MissionState::None;
  engine::Callback<> checkMiniGame;
  engine::Subscriptions disposables;
};
