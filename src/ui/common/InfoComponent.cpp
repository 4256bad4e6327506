/*
 * Shows a bubble with an explanation, if wanted at a target, until the area around it is pressed
 * or its page goes away. Set provides the text and Show places the bubble.
 */
#include "ui/common/InfoComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"

#include <algorithm>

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
  // Without a target the bubble stays where it was.
  if (!target) return;
  auto& place = Bubble->place;
  place.setWorldPosition(target->place.toWorld(target->place.box().at({0.5f, 1})));
  // With 1000 of width and a bubble of 400 the middle may move 300 either way. A bubble wider than
  // the whole gets 0 and is centred; a negative room would turn the limits of the clamp around.
  float room = std::max(0.f, object.place.size().x - place.size().x) / 2;  // on either side of the middle
  engine::Vec2 at = place.localPosition();
  place.setLocalPosition({std::clamp(at.x, -room, room), at.y});
}
void InfoComponent::SetDimEnable(bool on) { DimBtn->object.setActive(on); }
