// The label over a vehicle that works for a while after each tap and then sleeps: trucks, the packaging and the
// workshop forklift. It shows whether the vehicle works and how long still, and is the button that wakes it.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "production/SleepingVehicle.hpp"
#include "tutorial/TutorialRegister.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

#include <optional>

class InGameVehicleCoolTimeUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameVehicleCoolTimeUI", true, 19};
  enum class Type { Trunck, Delivery, WorkspaceDelivery };

  using Spell = SleepingVehicle::Spell;

  engine::Ref<engine::Image> Img, WorkOnSlider;
  engine::Ref<engine::Object> WorkOnSliderObj;
  engine::Ref<engine::Button> CoolTimeBtn;

  // Again after the label was hidden: hiding ends its subscriptions. The icon changes only by IsVehicleState, when
  // the vehicle really falls asleep.
  void Set(engine::Object& parent, Type type, const Spell& spell);
  void IsVehicleState(bool ison);
  void TutorialSet(TutorialIdent index);  // tutorials point at its button while the vehicle sleeps
  bool IsSleep() const { return !WorkOnSliderObj->activeSelf(); }
  void OnClickCooltime();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override;

private:
  Type type_ = Type::Trunck;
  std::optional<Spell> spell_;  // the root's systems outlive every label
  engine::Ref<TutorialRegister> sleeper_;
  engine::Subscriptions disposables_;
};
