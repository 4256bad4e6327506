/*
 * Shows the state of a vehicle's spell of work and answers taps on it. Set subscribes the slider
 * to the spell, while the icon and the sleeping state change through IsVehicleState. A tap wakes a
 * sleeping vehicle or tells in a toast why there is nothing to wake.
 */
#include "ui/stage/InGameVehicleCoolTimeUI.hpp"

#include "engine/Fields.hpp"
#include "framework/GameTexts.hpp"
#include "ui/popups/Toasts.hpp"

#include <algorithm>

static engine::Known<InGameVehicleCoolTimeUI> known{"InGameVehicleCoolTimeUI"};

void InGameVehicleCoolTimeUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameVehicleCoolTimeUI::Img, &InGameVehicleCoolTimeUI::WorkOnSlider,
        &InGameVehicleCoolTimeUI::WorkOnSliderObj, &InGameVehicleCoolTimeUI::CoolTimeBtn>(this);
}
void InGameVehicleCoolTimeUI::loaded() {
  InGameFloatingUI::loaded();
  CoolTimeBtn->onClick.add({this, &InGameVehicleCoolTimeUI::OnClickCooltime});
}
void InGameVehicleCoolTimeUI::disabled() { disposables_.clear(); }

void InGameVehicleCoolTimeUI::Set(engine::Object& parent, Type type, const Spell& spell) {
  type_ = type;
  spell_.emplace(spell);
  Init(parent);
  disposables_.clear();
  IsVehicleState(spell.isOn);
  auto showRest = [this, &isAuto = spell.isAuto, &seconds = spell.seconds, total = spell.duration](auto) {
    // The slider shows what is left: 30 seconds of 120 make 1 - 0.25 = 0.75. An automatic vehicle
    // keeps it full.
    WorkOnSlider->amount = isAuto ? 1 : 1 - float(seconds) / total;
  };
  spell.isAuto.subscribe(disposables_, showRest);
  spell.seconds.subscribe(disposables_, showRest);
}

void InGameVehicleCoolTimeUI::IsVehicleState(bool ison) {
  WorkOnSliderObj->setActive(ison);
  // The tutorial's mark exists only after TutorialSet, and is enabled only during sleep.
  if (sleeper_) sleeper_->setEnabled(!ison);
  if (type_ == Type::Trunck)
    Img->setSprite(ison ? "HUD_Icon_ManagerState_01" : "HUD_Icon_ManagerState_02");
  else
    Img->setSprite(ison ? "HUD_Icon_ManagerState_03" : "HUD_Icon_ManagerState_04");
}

void InGameVehicleCoolTimeUI::TutorialSet(TutorialIdent index) {
  sleeper_ = &CoolTimeBtn->object.add<TutorialRegister>();
  sleeper_->AddData(index);
  sleeper_->setEnabled(IsSleep());
}

void InGameVehicleCoolTimeUI::OnClickCooltime() {
  if (!spell_) return;
  // The spell can be over before IsVehicleState puts the label to sleep; a tap in between gets a
  // toast instead.
  if (!spell_->isOn && IsSleep()) return spell_->wake();
  if (spell_->isAuto) return toast("str_manager_stat_drive");
  if (!spell_->isOn) return toast("str_vehicle_homeward");
  // At least 1, so that the toast doesn't announce zero seconds.
  int left = std::max(1, int(spell_->duration) - spell_->seconds);
  toastText(localized("str_works_for", ProjectUtility::GetTimeStringFormattingShort(left)));
}
