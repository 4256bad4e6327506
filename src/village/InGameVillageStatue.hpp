// An area's pedestal. It is put up when the player buys the decoration that belongs to it, with the first statue; a tap
// leads to the player's other ones.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

namespace engine {
class Sprite;
}

class InGameVillageStatue : public engine::Component {
public:
  int objIndex = 0;  // the decoration; 0: there is no pedestal here
  engine::Ref<engine::Object> Pedestal;
  engine::Ref<engine::Sprite> statueImage;
  engine::Ref<engine::Object> reddot;  // a statue of the player's has never been looked at

  int areaIndex() const;
  void OnClickStatue();
  static inline engine::Hook<int> Clicked;  // of which area

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables_.clear(); }
  void update(float seconds) override;

private:
  void putUp();
  engine::Subscriptions disposables_;
  int shown_ = 0;
};
