/*
 * Turns fingers and the wheel into moves and zooms of the camera. update reads the touches and may
 * move the view at once; lateUpdate then advances a followed object, a focus move or a glide, in
 * this order of precedence, and unless it follows something pushes the view back into its bounds.
 * A released drag hands its speed over through cameraScrollVelocity_. The view that was wished for
 * is stored apart from what the bounds made of it, so that it can come back when the window
 * changes.
 */
#include "stage/PanAndZoom.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Ease.hpp"
#include "engine/render/Picture.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/ClickCallback.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>
#include <cmath>

using engine::Input;
using engine::Vec2;

static engine::Known<PanAndZoom> known{"PanAndZoom"};

static constexpr float smallestSize = 5;
static constexpr float wheelWay = 0.2f;  // a step, where it moves the view: a share of the window's height

void PanAndZoom::fields(engine::Fields& f) {
  f.add<&PanAndZoom::useBounds, &PanAndZoom::boundMinX, &PanAndZoom::boundMaxX, &PanAndZoom::boundMinY,
        &PanAndZoom::boundMaxY, &PanAndZoom::zoomOutSizeDefault, &PanAndZoom::focusMoveDuration,
        &PanAndZoom::mouseScrollSpeed, &PanAndZoom::maxDistanceForTap, &PanAndZoom::maxDurationForTap,
        &PanAndZoom::useMouse, &PanAndZoom::ignoreUI>(this);
}

void PanAndZoom::loaded() { cam = object.get<engine::Camera>(); }
void PanAndZoom::created() {
  zoomOutSize = maxZoomOutSize = backupCamSize_ = cam->size;
  // posLastFrame_ starts at the present place, or the first lateUpdate would measure a jump from
  // the origin as speed.
  home_ = posLastFrame_ = position();
}

void PanAndZoom::update(float) { takeTouches(); }

void PanAndZoom::lateUpdate(float seconds) {
  dampGlide(seconds);
  place(seconds);
  // Three times the real speed, measured after the bounds have had their say: 0.5 units in 0.02 s
  // give 75. A frame without time keeps the old value instead of dividing by zero.
  if (seconds > 0) camVelocity_ = (position() - posLastFrame_) * (3 / seconds);
  posLastFrame_ = position();
}

// --- touches ---

void PanAndZoom::takeTouches() {
  const Input& input = Input::current();
  auto& fingers = input.fingers();
  size_t before = std::exchange(fingersBefore_, fingers.size());
  if (useMouse && input.wheel() != 0) turnWheel(input.wheel());
  if (fingers.size() > 1) {
    // Zero marks a new pinch: pinchFingers then only notes the distance and doesn't zoom yet.
    if (before < 2) pinchDistance_ = 0;
    if (fingers.size() == 2) pinchFingers();
    return;
  }

  // A slow frame may hold the end of one touch and the beginning of the next, or a whole touch.
  if (before == 1 && input.pressed()) {
    // The old touch ends where it was last seen, because the input's position may already belong
    // to the new one. Setting before to 0 lets the lines below begin that one.
    endTouch(touch0LastPosition_);
    before = 0;
  }
  if (before == 0 && !fingers.empty()) beginTouch(fingers[0].pointer.pressedAt, fingers[0].overUI);
  if (before == 0 && fingers.empty() && input.pressed()) {
    beginTouch(input.position(), input.overUI());
    // The finger is already gone; counting it as one makes the last line end this touch in the
    // same frame.
    before = 1;
  }
  // After a pinch the remaining finger may be far from the last stored position. Taking over its
  // position makes the first delta zero, so the view doesn't jump.
  if (before > 1 && !fingers.empty()) touch0LastPosition_ = fingers[0].pointer.position;
  if (!fingers.empty()) return moveTouch(fingers[0].pointer.position);
  if (before > 0) endTouch(input.released() ? input.position() : touch0LastPosition_);
}

void PanAndZoom::beginTouch(Vec2 pixel, bool overUI) {
  pinched_ = false;
  // A refused touch leaves isTouching_ off: its moves are tracked but don't drag, and its end is
  // neither a tap nor the start of a glide.
  if (!ignoreUI && (focusing || overUI)) return;
  touch0StartPosition_ = touch0LastPosition_ = pixel;
  touch0StartTime_ = engine::World::current().realTime();
  moving = false;
  isTouching_ = true;
  onStartTouch.run(pixel);
}

void PanAndZoom::moveTouch(Vec2 pixel) {
  Vec2 delta = pixel - touch0LastPosition_;
  touch0LastPosition_ = pixel;
  if (isTouching_ && delta != Vec2{}) OnSwipe(delta);
}

void PanAndZoom::endTouch(Vec2 pixel) {
  double now = engine::World::current().realTime();
  // With the default limits 0.3 s and 40 pixels make a tap, 0.5 s don't. A touch that became a
  // pinch is never one.
  bool tap = isTouching_ && !pinched_ && now - touch0StartTime_ <= maxDurationForTap &&
             distance(pixel, touch0StartPosition_) <= maxDistanceForTap;
  if (isTouching_) {
    // The minus is undone by the one in place. Together with the factor 3 in lateUpdate a glide
    // starts at 3 * 0.5 * 0.15 = 0.225 of the drag's speed: 25 units a second become 5.625.
    cameraScrollVelocity_ = camVelocity_ * -0.5f;
    moving = true;
  }
  isTouching_ = false;
  cameraControlEnabled = true;
  timeRealDragStop_ = now;
  if (tap) OnClick(pixel);
  onEndTouch.run(pixel);
}

void PanAndZoom::pinchFingers() {
  auto& fingers = Input::current().fingers();
  auto &first = fingers[0].pointer, &second = fingers[1].pointer;
  // One finger beside the widgets is enough to zoom.
  if (!ignoreUI && fingers[0].overUI && fingers[1].overUI) return;
  bool begins = pinchDistance_ == 0;
  float oldDistance = std::exchange(pinchDistance_, distance(first.position, second.position));
  isTouching_ = pinched_ = true;
  if (!begins) return OnPinch((first.position + second.position) / 2, oldDistance, pinchDistance_);
  moving = false;
  OnTapElsewhere.run();
}

// Labels of the stage move with the view.
static bool isOverPage(Vec2 pixel) {
  auto& screen = engine::Screen::current();
  auto* touched = screen.touched(pixel);
  return touched && !screen.isOnStage(touched->object) && !touched->object.above<IFloatingUI>();
}

// Step by step: a fast turn goes as far as it can instead of being refused as a whole. In a window so wide that less
// than a step is left to zoom, the wheel moves the view up and down.
void PanAndZoom::turnWheel(float steps) {
  const Input& input = Input::current();
  if (!ignoreUI && (focusing || isOverPage(input.position()))) return;
  // With a speed of 2 the limit is 10: if the bounds allow at most size 8, the wheel moves the
  // view.
  if (sizeInBounds(maxZoomOutSize) < smallestSize * mouseScrollSpeed)
    return OnSwipe({0, -steps * wheelWay * cam->pixelSize().y});
  // At speed 2, a turn of 2.5 steps zooms by 2, 2 and about 1.41; a negative step halves instead.
  for (float left = std::abs(steps); left > 0; --left)
    OnPinch(input.position(), 1, std::pow(mouseScrollSpeed, std::copysign(std::min(left, 1.f), steps)));
}

// The point under the finger stays there.
void PanAndZoom::OnSwipe(Vec2 deltaPosition) {
  if (!allowMove) return;
  moving = false;
  onSwipe.run(deltaPosition);
  if (!controlCamera || !cameraControlEnabled) return;
  // World units for each pixel: 20 units on 1000 pixels make 0.02, so dragging 50 pixels to the
  // right moves the camera 1 unit to the left.
  Vec2 step = deltaPosition * (cam->worldSize() / cam->pixelSize().y).y;
  if (isFixX()) step.x = 0;
  setPosition(position() - step);
}

void PanAndZoom::OnPinch(Vec2 center, float oldDistance, float newDistance) {
  if (!allowMove || focusing || oldDistance <= 0 || newDistance <= 0 || oldDistance == newDistance) return;
  // Popups and tutorials stop zooming only; OnSwipe doesn't ask for them.
  if (GameRoot::UISystem().GetOpenPopupCount() > 0 || GameRoot::TutorialSystem().IsActive()) return;
  moving = false;
  onPinch.run(oldDistance, newDistance);
  if (!controlCamera || !cameraControlEnabled) return;
  // Fingers going from 100 to 200 pixels apart turn size 10 into 5. The bounds are applied last
  // and may go below smallestSize.
  float size = sizeInBounds(std::max(cam->size * oldDistance / newDistance, smallestSize));
  // A step that would reach maxZoomOutSize is dropped, not shortened.
  if (size >= maxZoomOutSize || size == cam->size) return;
  // The world point under the centre is taken before and after the change of size; moving by the
  // difference keeps it under the fingers.
  Vec2 before = cam->toWorld(center);
  cam->size = backupCamSize_ = size;
  setPosition(position() + before - cam->toWorld(center));
}

void PanAndZoom::OnClick(Vec2 pixel) {
  if (!ignoreUI) {
    if (focusing || engine::Screen::current().isOverUI(pixel)) return;
    auto hit = engine::BoxCollider::at(cam->toWorld(pixel));
    if (!hit.empty()) {
      std::string tag = hit.front()->object.tag;  // the thing may go away while it is told
      if (auto* callback = hit.front()->object.get<ClickCallback>()) callback->Click(tag, pixel);
      // A tapped slot or desk keeps the labels; other things on the stage run their callback and
      // still count as a tap elsewhere.
      if (tag == "Slot" || tag == "Desk") return;
    }
  }
  OnTapElsewhere.run();
}

// --- the view ---

// How fast a glide slows down: little at a high speed's end of the curve, strongly near standstill.
static float dampingAt(float slowness) {
  struct Key {
    float time, value, tangent;
  };
  static constexpr Key keys[] = {{0, 1, 0}, {0.7f, 0.9f, -0.5f}, {1, 0.01f, -0.85f}};
  // The second key is the last start, so there is always a next one. The curve between them is a
  // cubic through both values with the given slopes, for a slowness from 0 to 1.
  const Key &from = slowness < keys[1].time ? keys[0] : keys[1], &to = *(&from + 1);
  float length = to.time - from.time, t = (slowness - from.time) / length, t2 = t * t, t3 = t2 * t;
  return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * length * from.tangent + (3 * t2 - 2 * t3) * to.value +
         (t3 - t2) * length * to.tangent;
}

void PanAndZoom::dampGlide(float seconds) {
  float speed = cameraScrollVelocity_.length();
  if (speed < 1e-5f) {
    cameraScrollVelocity_ = {};
    moving = false;
    return;
  }
  float sinceStop = float(engine::World::current().realTime() - timeRealDragStop_);
  // The brake takes hold gradually and is at full strength half a second after the release. From
  // then on speed 60 loses 300 * 0.02 = 6 in a frame of 0.02 s.
  float ramp = std::clamp(2 * sinceStop, 0.f, 1.f);
  float step = ramp * 300 * seconds * dampingAt(std::clamp(1 - speed / 60, 0.f, 1.f));
  // Scaling keeps the direction, and a step larger than the speed stops the glide instead of
  // reversing it.
  cameraScrollVelocity_ = step < speed ? cameraScrollVelocity_ * (1 - step / speed) : Vec2{};
}

void PanAndZoom::place(float seconds) {
  if (follow) return followTarget(seconds);
  if (focusing) {
    moveFocus(seconds);
  } else if (moving) {
    Vec2 step = cameraScrollVelocity_ * (seconds * -0.15f);
    setPosition(position() + step);
    onSwipe.run(step);
  }
  if (controlCamera && useBounds) keepInBounds();
}

float PanAndZoom::focusProgress() const {
  return eased(engine::Ease::OutQuart, std::clamp(focusDeltaTime_ / focusSeconds_, 0.f, 1.f));
}
float PanAndZoom::sizeOnTheWay() const {
  // The target is fitted to the bounds on each call, since the window may change on the way.
  return std::lerp(focusOriginCameraSize_, sizeInBounds(focusSize_), focusProgress());
}

void PanAndZoom::followTarget(float seconds) {
  if (!followTrans_) {
    follow = false;
    return;
  }
  cam->size = sizeOnTheWay();
  // Only the size takes time here; the position jumps to the target at once. The following goes on
  // after the time is up.
  focusDeltaTime_ = std::min(focusDeltaTime_ + seconds, focusSeconds_);
  Vec2 target = followTrans_->place.worldPosition();
  setPosition({followType_ == FollowType::All ? target.x : 0, target.y});
}

void PanAndZoom::moveFocus(float seconds) {
  // Asked before the time is added, so the last frame stands exactly on the target.
  bool isThere = focusDeltaTime_ >= focusSeconds_;
  moving = false;
  setPosition(lerp(focusOriginPos_, focusTargetPos_, focusProgress()));
  // The end takes the unfitted size, so that rememberWish stores the full wish and keepInBounds
  // fits it afterwards.
  cam->size = isThere ? focusSize_ : sizeOnTheWay();
  focusDeltaTime_ += seconds;
  if (!isThere) return;
  // Must come before the hook, or a focus move begun by a listener would be switched off again.
  focusing = false;
  OnFoucusEnd.fire();
}

// A view that was moved since it was last kept in its bounds is where the player wants it. Where the whole width was in
// view nobody chose the place.
void PanAndZoom::rememberWish() {
  Vec2 now = position();
  if (cam->size != kept_.size) wish_ = {now, cam->size};
  if (now.x != kept_.place.x && !isFixX()) wish_.place.x = now.x;
  if (now.y != kept_.place.y) wish_.place.y = now.y;
}

// The tolerance absorbs rounding when the size was just fitted to the full width.
bool PanAndZoom::isFixX() const { return useBounds && cam->worldSize().x >= (boundMaxX - boundMinX) * 0.999f; }
float PanAndZoom::sizeInBounds(float size) const {
  if (!useBounds) return size;
  // Width grows in proportion to size: if size 10 shows 40 units and the bounds are 20 wide, 5 is
  // the most.
  return std::min(size, cam->size * (boundMaxX - boundMinX) / cam->worldSize().x);
}

// When the view is larger than the bounds, their left and lower edges count. A very wide window comes nearer instead,
// and a narrow one goes back to what was seen before.
void PanAndZoom::keepInBounds() {
  rememberWish();
  cam->size = sizeInBounds(wish_.size);
  Vec2 half = cam->worldSize() / 2, now = wish_.place;
  // The outer max lets the lower edge win: with bounds 0 to 10 and half a height of 6, y becomes
  // 6.
  Vec2 kept{std::max(std::min(now.x, boundMaxX - half.x), boundMinX + half.x),
            std::max(std::min(now.y, boundMaxY - half.y), boundMinY + half.y)};
  if (kept != position()) setPosition(kept);
  // Read back from the camera, so that the bounds' own correction isn't taken for a wish in the
  // next frame.
  kept_ = {position(), cam->size};
}

void PanAndZoom::startFocus(Vec2 target, float size, float seconds) {
  focusing = true;
  moving = follow = false;
  focusOriginPos_ = position();
  focusTargetPos_ = target;
  focusOriginCameraSize_ = cam->size;
  focusSize_ = size;
  focusDeltaTime_ = 0;
  focusSeconds_ = seconds > 0 ? seconds : focusMoveDuration;
}

void PanAndZoom::FocusPosition(Vec2 worldPos, float _focusSize, float seconds) {
  startFocus(worldPos, _focusSize, seconds);
}
void PanAndZoom::FocusPositionImmediately(Vec2 worldPos, float _focusSize) {
  cam->size = backupCamSize_ = _focusSize;
  setPosition(worldPos);
}
void PanAndZoom::FocusOutBackup() {
  // Without bounds kept_ still has size 0, so this takes the present place as the wish.
  rememberWish();
  startFocus(wish_.place, backupCamSize_);
}

void PanAndZoom::FollowCameraPos(engine::Object& worldTrans, float _focusSize, FollowType _followType) {
  startFocus(position(), _focusSize);
  // startFocus serves only to set up the change of size. Left on, focusing would refuse touches
  // and resume after EndFollow.
  focusing = false;
  follow = true;
  followTrans_ = &worldTrans;
  followType_ = _followType;
}

std::shared_ptr<engine::Texture> PanAndZoom::TakeScreenShot(bool _blur) const {
  static constexpr int softness = 3;
  Vec2 pixels = cam->pixelSize();
  if (!_blur) return cam->snapshot(pixels);
  // Whole pixels: a height of 1082 becomes 270.
  auto picture = cam->snapshot({std::floor(pixels.x / 4), std::floor(pixels.y / 4)});
  if (picture) picture->blur(softness);
  return picture;
}
