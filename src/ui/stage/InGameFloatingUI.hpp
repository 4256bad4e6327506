// The base of everything that is written over the stage: labels, gauges, small buttons. Each follows one thing of the
// stage, whose owner loads and drives it:
//
//   GameRoot::UISystem().LoadFloatingUI<InGameVehicleCoolTimeUI>({this, [this](auto& label) {
//     label.object.setActive(true);
//     label.Init(*CoolTimeUITr);
//   }});
//
// A class says where its file is, whether it lies on the stage (true) or on the screen, and how far above the others:
//   static constexpr FloatUIPath path{"UI/InGame/TipValue", true, 4};
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Object.hpp"
#include "framework/UISystem.hpp"

class InGameFloatingUI : public engine::Component, public IFloatingUI {
public:
  engine::Maybe<engine::Animator> Ani;  // has "Show" and "Hide"; what follows on "Hide" is never seen
  bool TrackingPos = false;             // follows all the time, not only when it is placed
  engine::Vec2 TrackingOffset;          // in pixels; only for labels on the screen
  engine::Ref<engine::Object> FollowTrans;
  bool isHide = false;  // from a Hide until the next Show

  void Init(engine::Object& parent) override;  // places it at its target
  virtual void UpdatePos();
  virtual void Show();
  void Hide() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void lateUpdate(float seconds) override;

private:
  void stateLeft(const std::string& state);
  bool isWorld_ = true;
};
