// The base of everything that flashes up over the stage or the screen for a moment: money, bubbles, sparks.
// EffectSystem plays effects by their class, which says where its file is:
//
//   static constexpr EffectPath path{"Effect/IconText", false, true};
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Object.hpp"

struct EffectPath {
  const char* path;
  bool ui = false;       // lies on the screen; positions are pixels
  bool worldUI = false;  // lies on the canvas over the stage; neither: it stands on the stage itself
};

class Effect : public engine::Component {
public:
  engine::Maybe<engine::Animator> ani;  // plays "Show"
  engine::Ref<engine::Object> FollowTrans;
  bool enableTween = true;  // "Show" begins with each play; when it ends and no state follows, the effect is over

  virtual void Play(engine::Vec2 worldPos, engine::Object* followTrans);
  void SetAutoRemove(bool value, float time);  // over after this many seconds
  void OnForceCollect();                       // over now

  void fields(engine::Fields& f) override;
  void loaded() override;
  void lateUpdate(float seconds) override;

private:
  bool autoRemove_ = false;
  float deltaTime_ = 0, targetTime_ = 1;
};
