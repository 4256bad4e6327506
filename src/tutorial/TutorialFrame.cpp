#include "tutorial/TutorialFrame.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "stage/ClickCallback.hpp"

#include <algorithm>
#include <cmath>

using engine::Box;
using engine::Object;
using engine::Vec2;

static engine::Known<TutorialTouch> touch{"TutorialTouch"};
static engine::Known<TutorialFrame> known{"TutorialFrame"};

// --- touches ---

static void handOn(Object* target, void (engine::PointerTarget::*event)(const engine::Pointer&),
                   const engine::Pointer& pointer) {
  for (size_t i = 0; target && i < target->components().size(); ++i)
    if (auto* part = dynamic_cast<engine::PointerTarget*>(target->components()[i].get()); part && part->takesPress())
      (part->*event)(pointer);
}

void TutorialTouch::pointerDown(const engine::Pointer& pointer) {
  held_ = target;
  handOn(held_.get(), &engine::PointerTarget::pointerDown, pointer);
}
void TutorialTouch::pointerUp(const engine::Pointer& pointer) {
  handOn(std::exchange(held_, nullptr).get(), &engine::PointerTarget::pointerUp, pointer);
}
void TutorialTouch::disabled() { pointerUp({}); }  // nothing goes on being held
void TutorialTouch::pointerClick(const engine::Pointer& pointer) {
  auto touched = target;
  Clicked.run();
  if (!touched) return;
  if (auto* thing = touched->get<ClickCallback>()) return thing->TutorialClick();
  handOn(touched.get(), &engine::PointerTarget::pointerClick, pointer);
}

// --- what is shown ---

void TutorialFrame::fields(engine::Fields& f) {
  f.add<&TutorialFrame::maskTrans, &TutorialFrame::Left, &TutorialFrame::Right, &TutorialFrame::Above,
        &TutorialFrame::Below, &TutorialFrame::Corners, &TutorialFrame::clickobj, &TutorialFrame::handObj,
        &TutorialFrame::rectText, &TutorialFrame::textContext, &TutorialFrame::Next>(this);
}

void TutorialFrame::clear() {
  target_ = clickobj->target = nullptr;
  clickobj->Clicked.clear();
  for (auto* part : {maskTrans.get(), &clickobj->object, handObj.get(), rectText.get(), Next.get()})
    part->setActive(false);
}

void TutorialFrame::say(const std::string& text) {
  rectText->setActive(!text.empty());
  textContext->setText(text);
}

void TutorialFrame::dimAll() {
  maskTrans->setActive(true);
  place();
}

void TutorialFrame::lookAt(Object& target, float paddingValue) {
  target_ = &target;
  padding_ = paddingValue;
  clickobj->object.setActive(true);
  place();
}
void TutorialFrame::pointAt(Object& target, float paddingValue) {
  clickobj->target = &target;
  handObj->setActive(true);
  lookAt(target, paddingValue);
  dimAll();
}

// The target's box on the screen, in units from the lower left corner. A thing of the stage is as large as its
// collider.
static Box boxOf(const Object& target) {
  auto& screen = engine::Screen::current();
  Box pixels = screen.boxOf(target);
  auto* collider = target.get<engine::BoxCollider>();
  if (collider && screen.camera())
    pixels = (screen.camera()->view() * target.place.world())
                 .around({collider->offset - collider->size / 2, collider->size});
  return {(pixels.from - screen.frame().from) / screen.scale(), pixels.size / screen.scale()};
}

// On whole pixels, or thin lines would show between the parts of the dim.
static Vec2 whole(Vec2 point) {
  float scale = engine::Screen::current().scale();
  return {std::round(point.x * scale) / scale, std::round(point.y * scale) / scale};
}

static void put(Object& part, Vec2 from, Vec2 to) {
  part.place.setPosition(from);
  part.place.setSize({std::max(to.x - from.x, 0.f), std::max(to.y - from.y, 0.f)});
}

static constexpr float handLength = 165;  // with its motion

void TutorialFrame::lateUpdate(float) { place(); }

void TutorialFrame::place() {
  auto& screen = engine::Screen::current();
  Vec2 low = screen.frame().from / -screen.scale(), high = low + screen.pixels() / screen.scale();  // of the window
  Box hole;
  if (target_) {
    Box box = boxOf(*target_);
    Vec2 from = whole(box.from - box.size * ((padding_ - 1) / 2)),
         to = whole(box.to() + box.size * ((padding_ - 1) / 2));
    hole = {from, to - from};
    put(clickobj->object, from, to);
  }
  put(*Corners, hole.from, hole.to());
  put(*Left, low, {hole.from.x, high.y});
  put(*Right, {hole.to().x, low.y}, high);
  put(*Below, {hole.from.x, low.y}, {hole.to().x, hole.from.y});
  put(*Above, {hole.from.x, hole.to().y}, {hole.to().x, high.y});
  placeWords(hole);
}

// The hand comes from below where there is room for it, else from above. What hangs over a thing of the stage is about
// that thing, so the hand comes from its side. Returns how much room it takes above the hole.
float TutorialFrame::placeHand(Box hole) {
  bool isLow = hole.from.y < handLength;
  bool isSign = engine::Screen::current().isOnStage(*target_) && !target_->get<engine::BoxCollider>();
  if (isSign && hole.to().x + handLength < object.place.size().x) {
    handObj->place.setPosition(hole.at({1, 0.5f}));
    handObj->place.setRotation(90);
    return 0;
  }
  handObj->place.setPosition(hole.at({0.5f, isLow ? 1.f : 0.f}));
  handObj->place.setRotation(isLow ? 180 : 0);
  return isLow ? handLength : 0;
}

// The words stand above things of the stage, and below a button of a page or else far above it, so that they hide
// nothing of what is being decided.
void TutorialFrame::placeWords(Box hole) {
  constexpr float gap = 30, margin = 280;
  float balloon = rectText->place.size().y, highest = object.place.size().y - margin - balloon;
  if (!target_) return rectText->place.setPosition({0, margin});
  float hand = placeHand(hole);
  float above = hole.to().y + hand + gap, below = hole.from.y - handLength - gap - balloon;
  bool isNear = hand > 0 || engine::Screen::current().isOnStage(*target_);
  if (isNear && above <= highest) return rectText->place.setPosition({0, above});
  rectText->place.setPosition({0, below < gap ? highest : below});
}
