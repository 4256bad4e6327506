// Small parts that a HUD's file can use: a place that depends on the game, and three kinds of icon.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>

namespace engine {
class Sequence;
}

// Stands elsewhere in an event than in the main sawmill, once the HUD has come to rest.
class HudPositionChange : public engine::Component {
public:
  engine::Vec2 MainVec, SeasonalVec;

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;

private:
  engine::Ref<engine::Sequence> rePositionProc;
};

// A reward of the season's stars: it moves while it can be had, and is ticked off afterwards.
class HudStarRewardComponent : public engine::Component {
public:
  enum class StarRewardState { None = -1, Disable, Enable, Receive };

  engine::Ref<engine::Image> rewardImg;  // its motions are on this object
  engine::Ref<engine::Object> checkObj, RedDot;

  engine::Image& GetRewardImg() const { return *rewardImg; }
  void SetState(StarRewardState state);

  void fields(engine::Fields& f) override;

private:
  StarRewardState curState = StarRewardState::None;
};

// An offer's icon with the time that is left.
class HudTokenObject : public engine::Component {
public:
  engine::Ref<engine::Image> TokenIcon;
  engine::Ref<engine::Text> RemainTime;
  engine::Property<int> idx;
  engine::Property<std::string> SpriteName;

  void Init(int _idx) { idx = _idx; }
  void InitMarcketing();
  void SetRemainTime(int seconds);  // below 0: as it was

  void fields(engine::Fields& f) override;
};

// A card box that remembers that it was tapped.
class HudCardBoxComponent : public engine::Component {
public:
  engine::Ref<engine::Object> adObject;
  bool showUI = true, isOpenNow = false;

  void OnClickBox() { isOpenNow = true; }
  void SetOpenNow() { isOpenNow = false; }
  void SetShow(bool on) { showUI = on; }
  void ShowAdObj(bool on);

  void fields(engine::Fields& f) override;
  void loaded() override;
};
