/*
 * Places a hint bubble above a target and takes it away at a click on DimBtn. The active state of
 * its own object is all that says whether it shows: Show turns it on, a click or a disabled page
 * turns it off.
 */
#include "ui/popups/InfoComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"

static engine::Known<InfoComponent> known{"InfoComponent"};

void InfoComponent::fields(engine::Fields& f) {
  f.add<&InfoComponent::Bubble, &InfoComponent::InfoDescText, &InfoComponent::DimBtn>(this);
}
void InfoComponent::loaded() {
  DimBtn->onClick.add({this, [this] { object.setActive(false); }});
}

void InfoComponent::disabled() { object.setActive(false); }  // it goes with its page

void InfoComponent::Set(const std::string& text) { InfoDescText->setText(text); }
void InfoComponent::Show(const engine::Object* target) {
  object.setActive(true);
  // The point halfway across the target's box and at the end of its height, in world coordinates
  // since the two may have different parents.
  if (target) Bubble->place.setWorldPosition(target->place.toWorld(target->place.box().at({0.5f, 1})));
}
void InfoComponent::SetDimEnable(bool on) { DimBtn->object.setActive(on); }
