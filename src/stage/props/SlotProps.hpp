// Small things of a slot's place: a pad that goods start from, the grey outline of what isn't built, and its empty
// place.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Sprite.hpp"

#include <vector>

class LaunchingPad : public engine::Component {
public:
  engine::Maybe<engine::Animator> ani;  // plays "Shot"
  float delayTime = 0.15f;              // from its beginning to the moment that something leaves
  std::vector<engine::Ref<engine::Sprite>> targetSRs;

  void Shot(engine::Callback<> moveCallback);
  void SetEnable(bool value);  // else grey

  void fields(engine::Fields& f) override;
  void created() override { object.setActive(false); }
};

// Stands where a thing will: the thing's own picture without its colours.
class OutlineObject : public engine::Component {
public:
  engine::Ref<engine::Sprite> sRenderer, target;

  void Enable(bool value);    // the thing itself; else its outline
  void SwitchOn(bool value);  // shows or hides the outline

  void fields(engine::Fields& f) override;

private:
  bool enable = true;
};

class InGameFacilityEmpty : public engine::Component {};
