// A piece of the sawmill on a page: one machine, and its two cats in an outfit. They stand or stroll before it.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>
#include <vector>

// One of the cats.
class InGamePropManager : public engine::Component {
public:
  engine::Ref<engine::Animator> cat;
  engine::Vec2 from, to;  // where he strolls
  float seconds = 4;      // for that way

  void Set(const std::string& skin);

  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  bool isWalking_ = false, isOnTheWayBack_ = false;
  float untilNext_ = 0, way_ = 0;  // 0 to 1
};

class InGameProp : public engine::Component {
public:
  engine::Ref<engine::Image> machine;
  std::vector<engine::Ref<InGamePropManager>> charRoots;

  void ChangeChar(const std::string& loadPath);  // an outfit's ingame_path
  void ChangeMachine(int machineIdx);            // as it stands in the sawmill now

  void fields(engine::Fields& f) override;
};
