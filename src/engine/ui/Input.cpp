#include "engine/ui/Input.hpp"

#include "engine/Object.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"

#include <algorithm>

namespace engine {

using Takes = bool (PointerTarget::*)() const;
using Tell = void (PointerTarget::*)(const Pointer&);

// Whether one of the object's components answers with yes.
template <class Question>
static bool anyTarget(const Object& object, Question ask) {
  return std::ranges::any_of(object.components(), [&](auto& component) {
    auto* target = dynamic_cast<PointerTarget*>(component.get());
    return target && ask(*target);
  });
}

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
  return canPress(widget) &&
         !anyTarget(widget, [&](auto& part) { return part.takesPress() && !part.answers(pointer); });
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
  for (auto& finger : fingers_) holdOn(finger);
  if (!events.empty()) hover();
}

Input::Finger* Input::find(int finger) {
  auto found = std::find_if(fingers_.begin(), fingers_.end(), [&](auto& one) { return one.pointer.finger == finger; });
  return found == fingers_.end() ? nullptr : &*found;
}

Object* Input::takerAt(Vec2 pixel) const { return takerAbove(screen_.touched(pixel), press); }

bool Input::isCostly(const Object& widget) {
  return anyTarget(widget, [](auto& part) { return part.isCostly(); });
}

// Who taps twice means what was there at first. Whatever has taken its place may cost nothing for a while; more of the
// same is always meant.
bool Input::surprises(const Object& widget, Vec2 pixel) const {
  static constexpr double awhile = 1;
  static constexpr float nearby = 60;  // units
  return lastPress_ && lastPress_->on.get() != &widget && isCostly(widget) &&
         World::current().realTime() < lastPress_->time + awhile &&
         distance(pixel, lastPress_->pixel) < nearby * screen_.scale();
}

// A finger stops the lists that run on under it.
static PointerTarget::Motion halt(const Graphic* graphic) {
  auto most = PointerTarget::Motion::None;
  for (const Object* at = graphic ? &graphic->object : nullptr; at; at = at->parent())
    anyTarget(*at, [&](auto& part) { return most = std::max(most, part.halt()), false; });
  return most;
}

static const Object* meantBy(const Object& pressed) {
  const Object* meant = nullptr;
  anyTarget(pressed, [&](auto& part) { return (meant = part.standsFor()) != nullptr; });
  return meant ? meant : &pressed;
}

void Input::begin(const Event& event) {
  Graphic* hit = screen_.touched(event.pixel);
  Finger finger;
  finger.pointer = {event.finger, event.pixel, {}, event.pixel};
  finger.overUI = hit != nullptr;
  auto motion = halt(hit);
  Object* pressed = motion == PointerTarget::Motion::None ? takerAbove(hit, press) : nullptr;
  if (pressed && canPress(*pressed) && !surprises(*pressed, event.pixel)) {
    finger.pressed = pressed;
    finger.meant = meantBy(*pressed);
  }
  bool isHeld = pressed && anyTarget(*meantBy(*pressed), [](auto& part) { return part.takesHold(); });
  if (isHeld && !(finger.pressed && isAnswered(*finger.meant, finger.pointer))) finger.awaited = pressed;
  finger.since = World::current().realTime();
  finger.isFelt = finger.pressed || motion == PointerTarget::Motion::Halted || !hit;
  finger.dragged = takerAbove(hit, drags);
  fingers_.push_back(finger);
  if (event.finger == 0) pressed_ = held_ = true, overUI_ = finger.overUI;
  tell(finger.pressed.get(), press, &PointerTarget::pointerDown, finger.pointer);
}

// Who holds what rests still wants it when it has rested: the press begins then.
void Input::holdOn(Finger& finger) {
  static constexpr double surely = 0.4;  // no tap takes so long
  Object* widget = finger.awaited.get();
  const Pointer pointer = finger.pointer;
  if (!widget || finger.dragging || World::current().realTime() < finger.since + surely) return;
  if (takerAt(pointer.position) != widget || !canPress(*widget) || surprises(*widget, pointer.position)) return;
  const Object* meant = meantBy(*widget);
  if (!isAnswered(*meant, pointer)) return;
  finger.pressed = std::exchange(finger.awaited, nullptr);
  finger.meant = meant;
  finger.isFelt = true;
  tell(widget, press, &PointerTarget::pointerDown, pointer);
}

// A finger trembles: only from some way on it drags.
bool Input::isFar(const Pointer& pointer) const {
  return distance(pointer.position, pointer.pressedAt) > 12 * screen_.scale();
}

// A drag ends the press, unless the same object takes both.
void Input::move(Finger& finger, Vec2 pixel) {
  finger.pointer.delta = pixel - finger.pointer.position;
  finger.pointer.position = pixel;
  if (finger.pointer.delta == Vec2{}) return;
  Finger now = finger;  // the list may change while widgets are told
  if (!now.dragging && now.dragged && isFar(now.pointer)) {
    finger.dragging = now.dragging = true;
    if (now.pressed != now.dragged) {
      finger.pressed = nullptr;
      finger.isFelt = false;
      tell(now.pressed.get(), press, &PointerTarget::pointerUp, now.pointer);
    }
    tell(now.dragged.get(), drags, &PointerTarget::dragBegin, now.pointer);
  }
  if (now.dragging) tell(now.dragged.get(), drags, &PointerTarget::drag, now.pointer);
}

// A press that nobody felt changes nothing, so it doesn't prolong what the one before has brought. A drag ends that.
void Input::remember(const Finger& finger) {
  bool movesStage = !finger.overUI && isFar(finger.pointer);
  if (finger.isFelt && !movesStage)
    lastPress_ = {finger.meant, finger.pointer.position, World::current().realTime()};
  else if (finger.dragging || movesStage)
    lastPress_.reset();
}

void Input::end(int id) {
  Finger finger = *find(id);
  std::erase_if(fingers_, [id](auto& one) { return one.pointer.finger == id; });
  if (id == 0) released_ = true, held_ = false;
  remember(finger);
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
