/*
 * Moves Content behind the window of its object by dragging, wheel, gliding or running on. All of
 * these work on the reach, the distance from the content's lower left corner to the window's: x is
 * 0 at the left end, y is 0 at the bottom end and equals the overhang at the top. Input events and
 * calls such as scrollTo() set the reach or leave a goal or a speed, and lateUpdate() carries the
 * movement on and reports a changed position. allowed() holds the limits that the others share.
 */
#include "engine/ui/ScrollView.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Mask.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/World.hpp"

#include <algorithm>

namespace engine {

static constexpr float pullOver = 0.4f;  // how much of a drag beyond the edge is followed
static constexpr float slowdown = 2;     // of running on, a second
static constexpr float springBack = 12;
static constexpr float wheelStep = 120;  // units

// Covers this part of a way in the time, whatever the frame rate is.
static float part(float speed, float seconds) { return 1 - std::exp(-speed * seconds); }

void ScrollView::fields(Fields& f) {
  f.add<&ScrollView::Content, &ScrollView::horizontal, &ScrollView::vertical, &ScrollView::stop>(this);
}

// Only what the object lacks is added; a mask or graphic of its own stays.
void ScrollView::loaded() {
  if (!object.get<Mask>()) object.add<Mask>();
  if (!object.get<Graphic>()) object.add<TouchArea>();  // the gaps can be dragged too
  if (Content) Content->place.setHold({0, 1});          // a list grows downwards
}

// Negative along an axis where the content is smaller than the window.
Vec2 ScrollView::overhang() const { return Content->place.size() * Content->place.scale() - object.place.size(); }
Vec2 ScrollView::reach() const {
  const Placement& content = Content->place;
  return object.place.box().from - (content.localPosition() + content.box().from * content.scale());
}
void ScrollView::setReach(Vec2 reach) {
  // Content moves against the reach: to see more at the right, it goes left.
  Content->place.setLocalPosition(Content->place.localPosition() + this->reach() - reach);
}

// What is smaller than the window stays at its upper left corner.
Vec2 ScrollView::allowed(Vec2 reach) const {
  Vec2 most = overhang();
  // Content of 300 in a window of 500 has an overhang of -200, and y is held at just that, which
  // puts its top at the window's top.
  return {std::clamp(reach.x, 0.f, std::max(most.x, 0.f)), std::clamp(reach.y, std::min(most.y, 0.f), most.y)};
}

Vec2 ScrollView::position() const {
  if (!Content) return {0, 1};
  Vec2 most = overhang(), now = reach();
  return {most.x > 0 ? std::clamp(now.x / most.x, 0.f, 1.f) : 0, most.y > 0 ? std::clamp(now.y / most.y, 0.f, 1.f) : 1};
}
void ScrollView::setPosition(Vec2 position) {
  if (!Content) return;
  stop();
  setReach(allowed(position * overhang()));
}

void ScrollView::scrollTo(const Object& item, float speed, bool toTop) {
  Vec2 spot{0.5f, toTop ? 1.f : 0.5f};
  // Both spots are compared in the window's own coordinates, so their difference is the way to go.
  moveBy(object.place.toLocal(item.place.toWorld(item.place.box().at(spot))) - object.place.box().at(spot), speed);
}

void ScrollView::bringIntoView(const Object& item, float speed) {
  Box window = object.place.box(), whole = item.place.box();
  Vec2 low = object.place.toLocal(item.place.toWorld(whole.from)) - window.from;
  Vec2 high = object.place.toLocal(item.place.toWorld(whole.to())) - window.to();
  // In a window from 0 to 500, an item from 520 to 600 gives low 520 and high 100, so it moves by
  // 100. One already inside gives 0, and one that sticks out at both ends is shown from its low
  // end.
  auto way = [](float low, float high) { return low < 0 ? low : std::max(high, 0.f); };
  moveBy({way(low.x, high.x), way(low.y, high.y)}, speed);
}

void ScrollView::moveBy(Vec2 way, float speed) {
  if (!Content) return;
  stop();
  // Limited before gliding starts, so a glide never aims beyond the ends.
  goal_ = allowed(reach() + way);
  if (!horizontal) goal_.x = reach().x;
  if (!vertical) goal_.y = reach().y;
  // Without a speed, it jumps there at once.
  gliding_ = speed > 0;
  goalSpeed_ = speed * 3;
  if (!gliding_) setReach(goal_);
}

void ScrollView::stop() {
  speed_ = {};
  gliding_ = false;
}
void ScrollView::disabled() {
  stop();
  dragged_ = false;
}

// The layout has just measured the content: it may have become shorter than what was scrolled.
void ScrollView::arrange(Axis axis) {
  // While a finger pulls, the content may stand beyond its end, and correcting it would tear it
  // away.
  if (!Content || dragged_) return;
  Vec2 now = reach();
  // Only the axis just laid out is corrected, because the heights are still the old ones while the
  // widths are done.
  now[axis] = allowed(now)[axis];
  setReach(now);
}

// One that glides to a place goes on: the player wanted it there.
PointerTarget::Motion ScrollView::halt() {
  static constexpr float nearlyStill = 100;  // units a second
  // Ends the running on, but leaves a glide and its goal alone.
  speed_ = {};
  if (pace_ <= nearlyStill) return Motion::None;
  return gliding_ ? Motion::GoesOn : Motion::Halted;
}

void ScrollView::dragBegin(const Pointer&) {
  stop();
  dragged_ = Content.get();
  if (dragged_) pulled_ = reach();
}
void ScrollView::drag(const Pointer& pointer) {
  if (!dragged_ || !Content) return;
  // Converting both points and subtracting leaves only the window's scale and turn in the
  // movement.
  Vec2 moved = object.place.toLocal(pointer.position) - object.place.toLocal(pointer.position - pointer.delta);
  if (!horizontal) moved.x = 0;
  if (!vertical) moved.y = 0;
  // pulled_ follows the finger in full, and the shown reach is derived from it: 50 beyond the end
  // shows as 20. Starting from the shown reach each time would damp the same pull again and again.
  pulled_ = pulled_ - moved;
  Vec2 inside = allowed(pulled_);
  setReach(inside + (pulled_ - inside) * pullOver);
  float seconds = World::current().realDelta();
  // Averaging with the former speed evens out jerky events, and the check avoids dividing by a
  // frame of no length.
  if (seconds > 0) speed_ = lerp(speed_, -moved / seconds, 0.5f);
}
void ScrollView::dragEnd(const Pointer&) { dragged_ = false; }

// The wheel moves the innermost list under the pointer.
void ScrollView::followWheel() {
  const Input& input = Input::current();
  if (input.wheel() == 0) return;
  Graphic* under = Screen::current().touched(input.position());
  if (!under || under->object.above<ScrollView>() != this) return;
  stop();
  // A list that only goes sideways takes the wheel on x, with the sign turned; one that goes both
  // ways uses y alone.
  Vec2 way{horizontal && !vertical ? -wheelStep : 0, vertical ? wheelStep : 0};
  setReach(allowed(reach() + way * input.wheel()));
}

void ScrollView::lateUpdate(float) {
  if (!Content) return;
  followWheel();
  float seconds = World::current().realDelta();
  // Taken after the wheel has moved it, so pace_ measures only what runOn() does; halt() relies on
  // that.
  Vec2 before = reach();
  if (dragged_)
    speed_ = speed_ * (1 - part(springBack, seconds));  // a finger that rests stops it
  else
    runOn(seconds);
  if (seconds > 0) pace_ = distance(before, reach()) / seconds;
  Vec2 now = position();
  if (now == told_) return;
  told_ = now;
  onScroll.run(now);
}

void ScrollView::runOn(float seconds) {
  Vec2 now = reach();
  if (gliding_) {
    // Easing only ever comes closer, so the last unit is jumped.
    gliding_ = distance(now, goal_) > 1;
    return setReach(gliding_ ? lerp(now, goal_, part(goalSpeed_, seconds)) : goal_);
  }
  Vec2 inside = allowed(now);
  if (now != inside) {
    // Beyond an end, the springing back replaces the speed of the drag.
    speed_ = {};
    // At 60 frames a second, each frame covers about 18 percent of the remaining way.
    return setReach(distance(now, inside) > 0.5f ? lerp(now, inside, part(springBack, seconds)) : inside);
  }
  if (speed_ == Vec2{}) return;
  speed_ = speed_ * (1 - part(slowdown, seconds));
  if (speed_.length() < 10) speed_ = {};
  // Running on stops at the ends; only a drag goes past them.
  setReach(allowed(now + speed_ * seconds));
}

static Known<ScrollView> scrollView{"ScrollView"};

}  // namespace engine
