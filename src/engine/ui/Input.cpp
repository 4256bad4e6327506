#include "engine/ui/Input.hpp"

#include "engine/Object.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Screen.hpp"

#include <algorithm>

namespace engine {

using Takes = bool (PointerTarget::*)() const;
using Tell = void (PointerTarget::*)(const Pointer&);

static bool takesAny(const PointerTarget& target, Takes takes) { return !takes || (target.*takes)(); }

// The nearest object from the graphic upwards that takes such events.
static Object* takerAbove(const Graphic* graphic, Takes takes) {
  for (Object* at = graphic ? &graphic->object : nullptr; at; at = at->parent())
    for (auto& component : at->components())
      if (auto* target = dynamic_cast<PointerTarget*>(component.get()))
        if (component->isWorking() && takesAny(*target, takes)) return at;
  return nullptr;
}

bool Input::canPress(const Object& widget) {
  for (const Object* at = &widget; at; at = at->parent())
    for (auto& component : at->components())
      if (auto* gate = dynamic_cast<TouchGate*>(component.get()); gate && !gate->takesPresses()) return false;
  return true;
}

bool Input::isAnswered(const Object& widget, const Pointer& pointer) {
  return canPress(widget) && std::ranges::all_of(widget.components(), [&](auto& component) {
           auto* target = dynamic_cast<PointerTarget*>(component.get());
           return !target || !target->takesPress() || target->answers(pointer);
         });
}

// Tells all components of the object that take such events. Any of them may destroy the others, or the object.
static void tell(Object* object, Takes takes, Tell event, const Pointer& pointer) {
  if (!object) return;
  std::vector<std::pair<Ref<Component>, PointerTarget*>> targets;
  for (auto& component : object->components())
    if (auto* target = dynamic_cast<PointerTarget*>(component.get()))
      if (takesAny(*target, takes)) targets.push_back({component.get(), target});
  for (auto& [alive, target] : targets)
    if (alive) (target->*event)(pointer);
}

static constexpr Takes press = &PointerTarget::takesPress, drags = &PointerTarget::takesDrag;

void Input::step() {
  pressed_ = released_ = false;
  wheel_ = std::exchange(nextWheel_, 0);
  back_ = std::exchange(nextBack_, false);
  typed_ = std::exchange(nextTyped_, {});
  auto events = std::exchange(events_, {});
  for (auto& event : events) {
    Finger* finger = find(event.finger);
    if (event.finger == 0) position_ = event.pixel;
    if (event.kind == Event::Down && !finger) begin(event);
    if (event.kind != Event::Down && finger) move(*finger, event.pixel);
    if (event.kind == Event::Up && find(event.finger)) end(event.finger);
  }
  if (!events.empty()) hover();
}

Input::Finger* Input::find(int finger) {
  auto found = std::find_if(fingers_.begin(), fingers_.end(), [&](auto& one) { return one.pointer.finger == finger; });
  return found == fingers_.end() ? nullptr : &*found;
}

void Input::begin(const Event& event) {
  Graphic* hit = screen_.touched(event.pixel);
  Finger finger;
  finger.pointer = {event.finger, event.pixel, {}, event.pixel};
  finger.overUI = hit != nullptr;
  Object* pressed = takerAbove(hit, press);
  if (pressed && canPress(*pressed)) finger.pressed = pressed;
  finger.dragged = takerAbove(hit, drags);
  fingers_.push_back(finger);
  if (event.finger == 0) pressed_ = held_ = true, overUI_ = finger.overUI;
  tell(finger.pressed.get(), press, &PointerTarget::pointerDown, finger.pointer);
}

// A finger trembles: only from some way on it drags. That ends the press, unless the same object takes both.
void Input::move(Finger& finger, Vec2 pixel) {
  finger.pointer.delta = pixel - finger.pointer.position;
  finger.pointer.position = pixel;
  if (finger.pointer.delta == Vec2{}) return;
  Finger now = finger;  // the list may change while widgets are told
  if (!now.dragging && now.dragged && distance(pixel, now.pointer.pressedAt) > 12 * screen_.scale()) {
    finger.dragging = now.dragging = true;
    if (now.pressed != now.dragged) {
      finger.pressed = nullptr;
      tell(now.pressed.get(), press, &PointerTarget::pointerUp, now.pointer);
    }
    tell(now.dragged.get(), drags, &PointerTarget::dragBegin, now.pointer);
  }
  if (now.dragging) tell(now.dragged.get(), drags, &PointerTarget::drag, now.pointer);
}

void Input::end(int id) {
  Finger finger = *find(id);
  std::erase_if(fingers_, [id](auto& one) { return one.pointer.finger == id; });
  if (id == 0) released_ = true, held_ = false;
  if (finger.pressed && !canPress(*finger.pressed)) finger.pressed = nullptr;  // its screen closes
  tell(finger.pressed.get(), press, &PointerTarget::pointerUp, finger.pointer);
  // Looked up when the widget has stopped looking pressed, or a touch on its edge would miss it.
  if (finger.pressed && finger.pressed == takerAbove(screen_.touched(finger.pointer.position), press))
    tell(finger.pressed.get(), press, &PointerTarget::pointerClick, finger.pointer);
  if (finger.dragging) tell(finger.dragged.get(), drags, &PointerTarget::dragEnd, finger.pointer);
}

void Input::hover() {
  Ref<Object> now = takerAbove(screen_.touched(position_), nullptr);
  if (now == hovered_) return;
  Pointer pointer{0, position_, {}, position_};
  Ref<Object> before = std::exchange(hovered_, now);
  tell(before.get(), nullptr, &PointerTarget::pointerExit, pointer);
  tell(now.get(), nullptr, &PointerTarget::pointerEnter, pointer);
}

}  // namespace engine
