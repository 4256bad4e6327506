/*
 * Moves a card from a starting point to its place and tells the caller when it has arrived. SetFly
 * stores the flight, update carries it on each frame, and StopFly puts the card in place at once.
 */
#include "managers/pages/boxes/ItemCardGachaOld.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Button.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/pages/costumes/PopupCostumeDetail.hpp"

#include <utility>

static engine::Known<ItemCardGachaOld> known{"ItemCardGachaOld"};

void ItemCardGachaOld::fields(engine::Fields& f) {
  using Card = ItemCardGachaOld;
  f.add<&Card::infoBtn, &Card::fxObj, &Card::eventBenefitObj, &Card::luxuryBenefitObj>(this);
}
void ItemCardGachaOld::loaded() { infoBtn->onClick.add({this, &ItemCardGachaOld::OnClickInfo}); }

void ItemCardGachaOld::SetFly(engine::Vec2 start, float duration, engine::Callback<> onComplete) {
  fxObj->setActive(data.CostumeGrade > Config::CostumeGrade::Rare);
  object.place.setWorldPosition(start);
  // Read back after the world position was set, this is the start as seen from the parent. The
  // goal is then simply zero.
  from_ = object.place.localPosition();
  flown_ = 0;
  duration_ = duration;
  onComplete_ = std::move(onComplete);
}
void ItemCardGachaOld::update(float seconds) {
  if (flown_ >= 1) return;
  // flown_ runs from 0 to 1. With a duration of 0.5 and a step of 0.1 it becomes 0.2, and the card
  // is still at 80% of from_. A duration of 0 ends the flight at the first update.
  flown_ = duration_ > 0 ? flown_ + seconds / duration_ : 1;
  if (flown_ < 1) return object.place.setLocalPosition(from_ * (1 - flown_));
  StopFly();
  // The callback is taken out before it runs, so it can start a new flight with its own callback.
  // A flight ended by StopFly alone doesn't call it.
  std::exchange(onComplete_, {})();
}
void ItemCardGachaOld::StopFly() {
  flown_ = 1;
  object.place.setLocalPosition({});
}

void ItemCardGachaOld::SetBenefit(bool active, int keyID) {
  static constexpr int ofEvent = 2, ofLuxury = 3;
  eventBenefitObj->setActive(active && keyID == ofEvent);
  luxuryBenefitObj->setActive(active && keyID == ofLuxury);
}
void ItemCardGachaOld::OnClickInfo() {
  GameRoot::UISystem().OpenUI<PopupCostumeDetail>(
      {this, [this](PopupCostumeDetail& popup) { popup.Show(data.CostumeIdx, data.CostumeGrade, data.CostumeLevel); }});
}
