#include "tutorial/TutorialFrame.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/ClickCallback.hpp"
#include "tutorial/TutorialBalloon.hpp"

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

bool TutorialTouch::isFelt(const engine::Pointer& pointer) const {
  return !target || engine::Input::isAnswered(*target, pointer);
}

void TutorialTouch::pointerDown(const engine::Pointer& pointer) {
  isAnswered_ = isFelt(pointer);
  held_ = pressed_ = isAnswered_ ? target : nullptr;
  handOn(held_.get(), &engine::PointerTarget::pointerDown, pointer);
}
// Asked before the target reacts: what it sells may be too dear a second time.
void TutorialTouch::pointerUp(const engine::Pointer& pointer) {
  isAnswered_ = isAnswered_ && isFelt(pointer);
  handOn(std::exchange(held_, nullptr).get(), &engine::PointerTarget::pointerUp, pointer);
}
void TutorialTouch::disabled() { pointerUp({}); }  // nothing goes on being held
void TutorialTouch::pointerClick(const engine::Pointer& pointer) {
  if (!std::exchange(isAnswered_, false) || pressed_ != target) return;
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
        &TutorialFrame::balloon>(this);
}

void TutorialFrame::clear() {
  if (std::exchange(isKept_, false)) return;
  if (seen_) {
    left_ = std::exchange(seen_, nullptr);
    pagesThen_ = GameRoot::UISystem().GetOpenPopupCount();
  }
  clickobj->target = nullptr;
  clickobj->Clicked.clear();
  wordsShift = {};
  isDimWanted_ = false;
  for (auto* part : {&clickobj->object, handObj.get()}) part->setActive(false);
  balloon->clear();
}

void TutorialFrame::dimAll() {
  isDimWanted_ = true;
  left_ = nullptr;
  if (!maskTrans->activeSelf()) maskTrans->alpha = 0;
  maskTrans->setActive(true);
  place();
}

void TutorialFrame::lookAt(Object& target, const TutorialHole& hole) {
  seen_ = &target;
  hole_ = hole;
  clickobj->object.setActive(true);
  place();
}
void TutorialFrame::pointAt(Object& target, const TutorialHole& hole) {
  clickobj->target = &target;
  touch_ = hole;
  clickobj->object.setActive(true);
  handObj->setActive(true);
  place();
}

// What the hand points at, or anywhere while the cat speaks.
std::optional<Box> TutorialFrame::awaited() const {
  auto& screen = engine::Screen::current();
  if (clickobj->target) return screen.boxOf(clickobj->object);
  if (balloon->rectText->active()) return Box{{}, screen.pixels()};
  return {};
}

// --- where it is shown ---

// In units from the lower left corner of the screens, on whole pixels, or thin lines would show between the parts of
// the dim.
static Vec2 inUnits(Vec2 pixel) {
  auto& screen = engine::Screen::current();
  return (Vec2{std::round(pixel.x), std::round(pixel.y)} - screen.frame().from) / screen.scale();
}
static Box inUnits(Box pixels) {
  Vec2 from = inUnits(pixels.from);
  return {from, inUnits(pixels.to()) - from};
}

static Box around(Box one, Box other) {
  Vec2 low{std::min(one.from.x, other.from.x), std::min(one.from.y, other.from.y)};
  Vec2 high{std::max(one.to().x, other.to().x), std::max(one.to().y, other.to().y)};
  return {low, high - low};
}

// Without a graphics card fractions of a pixel are cut off, counted from the upper left corner: that corner lies a
// little inside its pixel, and a little more in size keeps the last whole one.
static void put(Object& part, Vec2 from, Vec2 to) {
  constexpr float little = 0.05f;
  part.place.setPosition(from + Vec2{little, -2 * little});
  part.place.setSize({std::max(to.x - from.x, 0.f) + little, std::max(to.y - from.y, 0.f) + little});
}

void TutorialFrame::lateUpdate(float seconds) {
  constexpr float openingOfPage = 0.1f;  // where the next step has its target
  constexpr float fades = 0.2f;          // as the shade of a popup does that comes or has just gone
  unwanted_ = isDimWanted_ ? 0 : unwanted_ + seconds;
  bool goes = unwanted_ > openingOfPage;
  maskTrans->alpha = std::clamp(maskTrans->alpha + (goes ? -seconds : seconds) / fades, 0.f, 1.f);
  if (goes && maskTrans->alpha == 0) maskTrans->setActive(false);
  place();
}

void TutorialFrame::place() {
  Box window = inUnits(Box{{}, engine::Screen::current().pixels()}), hole, touch;
  if (GameRoot::UISystem().GetOpenPopupCount() > pagesThen_ || (left_ && !left_->active())) left_ = nullptr;
  if (left_) hole = inUnits(hole_.around(*left_).hole);
  if (seen_) hole = touch = inUnits(hole_.around(*seen_).hole);
  if (clickobj->target) touch = inUnits(touch_.around(*clickobj->target).touch);
  float edgeOfSeen = hole.to().y;
  if (isAboutAnother()) hole = around(hole, touch);
  put(clickobj->object, touch.from, touch.to());
  put(*Corners, hole.from, hole.to());
  put(*Left, window.from, {hole.from.x, window.to().y});
  put(*Right, {hole.to().x, window.from.y}, window.to());
  put(*Below, {hole.from.x, window.from.y}, {hole.to().x, hole.from.y});
  put(*Above, {hole.from.x, hole.to().y}, {hole.to().x, window.to().y});
  placeHand(touch);
  if (isAboutAnother())
    placeWordsAbove(edgeOfSeen);
  else
    placeWords(touch);
}

// What is seen isn't what is to be touched.
bool TutorialFrame::isAboutAnother() const { return seen_ && clickobj->target && seen_ != clickobj->target; }

// The hand comes from below where there is room for it, else from above. What hangs over a thing of the stage is about
// that thing, so the hand comes from its side. On a table of cards, which fills its page, it points at a card: what
// lies below has buttons of its own.
static constexpr float handLength = 165;                // with its motion
static constexpr float halfHand = 96, fromBeside = 90;  // its half breadth, and its turn, when it comes from the side
static bool isLow(Box hole) { return hole.from.y < handLength; }

void TutorialFrame::placeHand(Box hole) {
  auto& hand = handObj->place;
  auto* target = clickobj->target.get();
  bool isOnStage = target && engine::Screen::current().isOnStage(*target);
  bool isSign = isOnStage && !target->get<engine::BoxCollider>();
  bool isBeside = isSign && hole.to().x + handLength < object.place.size().x;
  bool isTable = target && !isOnStage && hole.size.x > object.place.size().x / 2;
  constexpr Vec2 card{0.625f, 0.5f};  // of four columns and three rows
  Vec2 spot{0.5f, isLow(hole) ? 1.f : 0.f};
  if (isBeside) spot = {1, 0.5f};
  if (isTable) spot = card;
  hand.setPosition(target ? hole.at(spot) : object.place.size() / 2);
  hand.setRotation(isBeside ? fromBeside : target && isLow(hole) ? 180 : 0);
}

// How far words of this breadth can go from the middle of the window.
static float roomAside(float breadth) {
  constexpr float margin = 14;
  auto& screen = engine::Screen::current();
  return std::max((screen.pixels().x / screen.scale() - breadth) / 2 - margin, 0.f);
}

// In a wide window the words follow a thing that lies beside the screens, so that their arrow reaches it. Returns how
// far they go when the thing lies so far from their middle.
static float aside(float thing, float breadth, float reach) {
  float room = roomAside(breadth);
  return std::clamp(thing - std::clamp(thing, -reach, reach), -room, room);
}

// They may cover the head of a page, not what they are about.
void TutorialFrame::placeWordsAbove(float edge) {
  constexpr float gap = 20;
  auto& place = balloon->object.place;
  balloon->SetDir(TutorialBalloon::arrayDir::Bottom);
  balloon->hideArrows();
  place.setPosition(wordsShift + Vec2{0, std::min(edge + gap, object.place.size().y - place.size().y)});
}

// The words stand above things of the stage or else beside them, and below a button of a page or else far above it, so
// that they hide nothing of what is being decided, nor half of the HUD's lower bar.
void TutorialFrame::placeWords(Box hole) {
  constexpr float gap = 44, gapBeside = 16, margin = 280, lowerBar = 250;
  auto& place = balloon->object.place;
  float height = place.size().y, highest = object.place.size().y - margin;
  auto* target = clickobj->target ? clickobj->target.get() : seen_.get();
  float x = hole.center().x - object.place.size().x / 2 - wordsShift.x, reach = place.size().x / 2 - 80;
  float shift = target ? aside(x, place.size().x, reach) : 0;
  auto stand = [&](TutorialBalloon::arrayDir dir, float edge) {
    balloon->SetDir(dir);
    for (auto& arrow : balloon->arrays)
      arrow->place.setPosition({std::clamp(x - shift, -reach, reach), arrow->place.position().y});
    place.setPosition(wordsShift + Vec2{shift, edge});
  };
  float above = hole.to().y + (isLow(hole) && clickobj->target ? handLength + gap : gap);
  if (handObj->activeSelf() && handObj->place.rotation() == fromBeside)
    above = std::max(above, hole.center().y + halfHand);
  float below = hole.from.y - (handObj->activeSelf() ? handLength + gap : gap);
  bool isOnStage = target && engine::Screen::current().isOnStage(*target);
  bool isNear = isOnStage || (target && isLow(hole));
  if (isNear && above + height <= highest) return stand(TutorialBalloon::arrayDir::Bottom, above);
  if (target && below - height >= (isOnStage ? lowerBar : gap)) return stand(TutorialBalloon::arrayDir::Top, below);
  float beside = x + (hole.size.x + place.size().x) / 2 + gapBeside;  // in a wide window
  if (isOnStage && beside <= roomAside(place.size().x)) {
    shift = beside;
    stand(TutorialBalloon::arrayDir::Bottom, hole.center().y - height / 2);
    return balloon->hideArrows();
  }
  if (clickobj->target && below - height >= gap) return stand(TutorialBalloon::arrayDir::Top, below);
  stand(TutorialBalloon::arrayDir::Bottom, target ? highest - height : margin);
  balloon->hideArrows();
}
