#include "engine/Placement.hpp"

#include "engine/Object.hpp"

namespace engine {

// Sets a member and tells whether that changed it.
template <class T>
static bool differs(T& member, T value) {
  if (member == value) return false;
  member = value;
  return true;
}

void Placement::setPosition(Vec2 position) {
  if (differs(position_, position)) changed();
}
void Placement::setAnchors(Vec2 min, Vec2 max) {
  bool minMoved = differs(anchorMin_, min), maxMoved = differs(anchorMax_, max);
  if (!minMoved && !maxMoved) return;
  needLayout();
  changed();
}
void Placement::setPivot(Vec2 pivot) {
  if (differs(pivot_, pivot)) changed();
}
// A size that code sets counts from then on, also in a row or column.
void Placement::setSizeDelta(Vec2 delta) {
  if (delta.x != sizeDelta_.x) width_ = {anchorMin_.x == anchorMax_.x ? Length::Fixed : Length::Parent, delta.x};
  if (delta.y != sizeDelta_.y) height_ = {anchorMin_.y == anchorMax_.y ? Length::Fixed : Length::Parent, delta.y};
  resize(delta);
}
void Placement::resize(Vec2 delta) {
  if (!differs(sizeDelta_, delta)) return;
  needLayout();
  changed();
}
void Placement::setSize(Vec2 size) { setSizeDelta(size - (anchorMax_ - anchorMin_) * parentSize()); }
void Placement::setOffset(Vec2 offset) {
  if (differs(offset_, offset)) changed();
}
void Placement::setScale(Vec2 scale) {
  if (differs(scale_, scale)) changed();
}
void Placement::setRotation(float degrees) {
  if (differs(rotation_, degrees)) changed();
}
void Placement::setLean(float degrees) {
  if (differs(lean_, degrees)) changed();
}

void Placement::setHold(Vec2 hold) {
  hold_ = hold;
  setPivot(hold);
  applyLengths();
}
void Placement::setLengths(Length width, Length height) {
  width_ = width;
  height_ = height;
  applyLengths();
}
// A length that follows the parent's stretches between the parent's edges; any other hangs on one point.
void Placement::applyLengths() {
  bool wide = width_.kind == Length::Auto || width_.kind == Length::Parent;
  bool high = height_.kind == Length::Auto || height_.kind == Length::Parent;
  setAnchors({wide ? 0 : hold_.x, high ? 0 : hold_.y}, {wide ? 1 : hold_.x, high ? 1 : hold_.y});
  resize({width_.amount, height_.amount});
}

// Horizontally it hangs on the parent's left edge, vertically on the upper one, so that a list may grow downwards.
void Placement::put(Axis axis, float from, float size) {
  float anchor = axis == Axis::X ? 0 : 1;
  float position = from + pivot_[axis] * size - anchor * parentSize()[axis];
  bool moved = differs(anchorMin_[axis], anchor);
  moved |= differs(anchorMax_[axis], anchor);
  moved |= differs(sizeDelta_[axis], size);
  moved |= differs(position_[axis], position);
  if (moved) changed();
}

void Placement::fit(Axis axis, float size) {
  if (differs(sizeDelta_[axis], size)) changed();
}

// Up to the top, even past one that waits already: if it is hidden, the pass has not looked at it and its parents
// don't wait.
void Placement::needLayout() {
  for (Object* at = &object_; at; at = at->parent()) at->place.needsLayout_ = true;
}

Vec2 Placement::parentSize() const { return object_.parent() ? object_.parent()->place.size() : Vec2{}; }
Vec2 Placement::size() const {
  if (anchorMin_ == anchorMax_) return sizeDelta_;
  return (anchorMax_ - anchorMin_) * parentSize() + sizeDelta_;
}
Box Placement::box() const {
  Vec2 extent = size();
  return {-(pivot_ * extent), extent};
}

Vec2 Placement::anchorPoint() const {
  if (!object_.parent()) return {};
  const Placement& parent = object_.parent()->place;
  Vec2 fraction = anchorMin_ + (anchorMax_ - anchorMin_) * pivot_;
  return (fraction - parent.pivot_) * parent.size();
}
Vec2 Placement::localPosition() const { return anchorPoint() + position_; }
void Placement::setLocalPosition(Vec2 position) { setPosition(position - anchorPoint()); }

static constexpr float radians = 3.14159265f / 180;

const Affine& Placement::world() const {
  if (known_) return world_;
  known_ = true;
  Vec2 right{1, 0}, up{0, 1};
  if (rotation_ != 0) {
    float angle = rotation_ * radians, c = std::cos(angle), s = std::sin(angle);
    right = {c, s}, up = {-s, c};
  }
  if (lean_ != 0) up = up - right * std::tan(lean_ * radians);
  Affine local{right * scale_.x, up * scale_.y, localPosition() + offset_};
  world_ = object_.parent() ? object_.parent()->place.world() * local : local;
  return world_;
}
void Placement::setWorldPosition(Vec2 position) {
  setLocalPosition((object_.parent() ? object_.parent()->place.toLocal(position) : position) - offset_);
}

void Placement::setWorld(const Affine& world) {
  Affine local = object_.parent() ? object_.parent()->place.world().inverse() * world : world;
  bool mirrored = local.x.x * local.y.y - local.x.y * local.y.x < 0;
  setScale({local.x.length() * (mirrored ? -1.f : 1.f), local.y.length()});
  Vec2 right = mirrored ? -local.x : local.x;
  setRotation(std::atan2(right.y, right.x) / radians);
  setLocalPosition(local.origin - offset_);
}

void Placement::copy(const Placement& other) {
  position_ = other.position_;
  anchorMin_ = other.anchorMin_;
  anchorMax_ = other.anchorMax_;
  pivot_ = other.pivot_;
  sizeDelta_ = other.sizeDelta_;
  offset_ = other.offset_;
  scale_ = other.scale_;
  rotation_ = other.rotation_;
  lean_ = other.lean_;
  hold_ = other.hold_;
  width_ = other.width_;
  height_ = other.height_;
  grow = other.grow;
  outOfLayout = other.outOfLayout;
  changed();
}

// Whatever is unknown has only unknown things below it, so the walk stops there.
void Placement::changed() {
  if (!known_) return;
  known_ = false;
  for (auto& child : object_.children()) child->place.changed();
}

}  // namespace engine
