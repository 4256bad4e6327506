/*
 * Carries out what a place of production tells its labels. Most methods write a given value
 * straight into a widget; the exceptions run over time. InGameProduction works through a queue,
 * one motion for each entry, and InGameFacilityTimeUI holds a new time back until its motion asks
 * for it. Taps on the farm labels are handed to a callback that the owner sets.
 */
#include "ui/stage/labels/ProgressLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"

static engine::Known<InGameProduction> production{"InGameProduction"};
static engine::Known<InGameProgress> progress{"InGameProgress"};
static engine::Known<InGameFacilityTimeUI> time_{"InGameFacilityTimeUI"};
static engine::Known<InGameFarmFacilityUI> farm{"InGameFarmFacilityUI"};
static engine::Known<InGameFarmProgress> farmProgress{"InGameFarmProgress"};
static engine::Known<InGameFacilityAddUI> add{"InGameFacilityAddUI"};
static engine::Known<InGameFacilityClickUI> click{"InGameFacilityClickUI"};

// --- values one after another ---

void InGameProduction::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameProduction::title, &InGameProduction::value, &InGameProduction::icon>(this);
}
void InGameProduction::Show(std::deque<Sequence> seqList, engine::Callback<> OnEnd) {
  object.setActive(true);
  direction = std::move(seqList);
  onEnd = std::move(OnEnd);
  Play();
}
// Runs once more than there are entries: with two, the first two calls show them and the third
// finds the queue empty and ends the show.
void InGameProduction::Play() {
  if (direction.empty()) {
    object.setActive(false);
    // The callback is taken out before it is called, so it runs once, and a new Show from inside
    // it can set its own without losing it.
    return std::exchange(onEnd, {})();
  }
  title->setText(direction.front().title);
  icon->setSprite(direction.front().icon);
  value->setText(direction.front().value);
  direction.pop_front();
  Ani->play("ShowValue");
}
void InGameProduction::update(float) {
  // The end of the motion is polled here, and this alone moves the queue on after Show.
  if (Ani->isPlayedThrough("ShowValue")) Play();
}

// --- progress ---

void InGameProgress::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameProgress::progressImg, &InGameProgress::Fill>(this);
}
void InGameProgress::Init(engine::Object& parent) {
  InGameFloatingUI::Init(parent);
  // Gives the bar its normal colour from the start, before anybody reports a hit.
  SetHit(false);
}
void InGameProgress::UpdateValue(float value) { progressImg->setValue(value); }
void InGameProgress::SetHit(bool value) {
  // The motion is only played on an active object, but the colour is set in any case, so a hidden
  // bar comes back with the right one.
  if (object.active() && Ani) Ani->play(value ? "Show" : "Idle");
  Fill->colour = Config::Instance()->GetImageColor(value ? "UI_Buff_Progress" : "UI_Normal_Progress");
}

void InGameFacilityTimeUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameFacilityTimeUI::textTime, &InGameFacilityTimeUI::OnPlay>(this);
}
void InGameFacilityTimeUI::SetTime(float time) { textTime->setText(formatText("{0:F1}s", time)); }
void InGameFacilityTimeUI::ShowAni(float updateTime) {
  static constexpr double pause = 0.5;
  saveTime = updateTime;
  // Drops a hop that is still waiting: two calls within the half second lead to one hop, to the
  // later time.
  stopRoutines();
  after(pause, [this] { Ani->play("Hop"); });
}

// --- a farm ---

void InGameFarmFacilityUI::fields(engine::Fields& f) {
  using Label = InGameFarmFacilityUI;
  InGameFloatingUI::fields(f);
  f.add<&Label::productSlider, &Label::productUpgradeValue, &Label::facilityLv, &Label::UpgradeBtn>(this);
}
void InGameFarmFacilityUI::loaded() {
  InGameFloatingUI::loaded();
  // The lambda looks at clickAction when the button is pressed, so the owner may set or replace it
  // after loading.
  UpgradeBtn->OnPressed.add({this, [this] { clickAction(); }});
}
void InGameFarmFacilityUI::UpdateLv(int lv, float value) {
  productSlider->setValue(value);
  facilityLv->setText(std::to_string(lv));
}
void InGameFarmFacilityUI::SetUpgradeBtn(bool value) { UpgradeBtn->setInteractable(value); }
void InGameFarmFacilityUI::SetUpgradeValue(const std::string& value) { productUpgradeValue->setText(value); }

void InGameFarmProgress::fields(engine::Fields& f) {
  using Label = InGameFarmProgress;
  InGameFloatingUI::fields(f);
  f.add<&Label::progressImg, &Label::autoProgressImg, &Label::productImg, &Label::AutoObject, &Label::NonAutoObject,
        &Label::LvUpObj, &Label::FullLvUpObj, &Label::productPrice, &Label::FacilityUIBtn>(this);
}
void InGameFarmProgress::loaded() {
  InGameFloatingUI::loaded();
  FacilityUIBtn->onClick.add({this, [this] { clickAction(); }});
}
// Only the bar of the current mode is moved. After SetAuto the other one keeps its old value until
// the next call.
void InGameFarmProgress::UpdateValue(float value) { (auto_ ? autoProgressImg : progressImg)->setValue(value); }
void InGameFarmProgress::SetProductImg(const std::string& img) { productImg->setSprite(img); }
void InGameFarmProgress::SetPrice(const std::string& value) { productPrice->setText(value); }
void InGameFarmProgress::SetAuto(bool value) {
  auto_ = value;
  AutoObject->setActive(value);
  NonAutoObject->setActive(!value);
}
// The two marks add up: -1 shows neither, 0 only LvUpObj, and 2 shows both.
void InGameFarmProgress::SetLvUpEnable(int step) {
  LvUpObj->setActive(step >= 0);
  FullLvUpObj->setActive(step > 0);
}
