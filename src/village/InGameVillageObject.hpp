// The place of a decoration: a pale outline with a small plus until the player buys it. A tap tells about it.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"

namespace engine {
class Sprite;
}

class InGameVillageObject : public engine::Component {
public:
  int objectIndex = 0;                             // row of VillageObject; 0: there is no place here
  engine::Ref<engine::Sprite> lockObj, unlockObj;  // the outline, the decoration

  void OnClickObj();
  static inline engine::Hook<int> Clicked;  // which one: its popup opens

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables_.clear(); }

private:
  bool isOwned() const;
  void refresh();
  engine::Subscriptions disposables_;
};
