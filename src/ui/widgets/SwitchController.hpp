// A toggle with icons for on and off, and something that happens when the player switches it on.
// Spare: the game doesn't use this yet.
//
//   Sound->onClick = {this, &PopupOption::OnClickSound};
//   Sound->SetToggle(true);  // the icons follow, nothing else happens
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

namespace engine {
class Toggle;
}

class SwitchController : public engine::Component {
public:
  engine::Ref<engine::Toggle> switchToggle;
  std::vector<engine::Ref<engine::Object>> onIcon, offIcon;
  engine::Callback<> onClick;

  void SetToggle(bool on);
  void SetObject(bool on);
  void OnClickSwitch(bool on);

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  bool skipEventTrigger = false;
};
