/*
 * Walks a tree of objects once for the widths and once for the heights. At each object visit()
 * first fits the children that follow their content, then lets the arranging components place
 * theirs, and only then goes down, so every child is visited with its final size. The sizes asked
 * for come from need(), which climbs down through smallest() and the components.
 */
#include "engine/ui/LayoutPass.hpp"

#include "engine/Object.hpp"

#include <algorithm>

namespace engine {

static Length lengthOf(const Object& object, Axis axis) {
  return axis == Axis::X ? object.place.width() : object.place.height();
}

void LayoutPass::run(Object& top) {
  for (Axis axis : {Axis::X, Axis::Y}) {
    // No parent is visited that could fit the top, so it is done here.
    if (lengthOf(top, axis).kind == Length::Fit) top.place.fit(axis, need(top, axis));
    visit(top, axis);
  }
}

void LayoutPass::visit(Object& object, Axis axis) {
  Placement& place = object.place;
  float size = place.size()[axis];
  // An unmarked object of unchanged size ends the walk here, together with all below it.
  if (!place.needsLayout_ && place.laidOut_[axis] == size) return;
  place.laidOut_[axis] = size;
  // The mark survives the first axis, so the second is not skipped, and is cleared there.
  place.needsLayout_ = axis == Axis::X;  // a new width may ask for new heights

  for (auto& child : object.children())
    if (child->activeSelf() && lengthOf(*child, axis).kind == Length::Fit) child->place.fit(axis, need(*child, axis));
  for (auto& component : object.components())
    if (component->componentClass().arranges) component->arrange(axis);
  for (auto& child : object.children())
    if (child->activeSelf()) visit(*child, axis);
}

void LayoutPass::put(Object& object, Axis axis, float from, float size) { object.place.put(axis, from, size); }

float LayoutPass::wanted(Object& object, Axis axis, float room) {
  Length length = lengthOf(object, axis);
  if (length.kind == Length::Fixed) return length.amount;
  if (length.kind == Length::Parent) return room + length.amount;
  return need(object, axis);
}

// Components speak first; children count unless a component arranges them and has counted them itself.
float LayoutPass::need(Object& object, Axis axis) {
  float most = 0;
  bool counted = false;
  for (auto& component : object.components()) {
    most = std::max(most, component->need(axis));
    counted |= component->componentClass().arranges;
  }
  if (counted) return most;
  for (auto& child : object.children()) {
    if (!child->activeSelf() || child->place.outOfLayout) continue;
    most = std::max(most, smallest(*child, axis));
  }
  return most;
}

float LayoutPass::smallest(Object& object, Axis axis) {
  Length length = lengthOf(object, axis);
  if (length.kind == Length::Fixed) return length.amount;
  // A child that is its parent's size plus -20 and needs 100 must be offered 120.
  return need(object, axis) - (length.kind == Length::Parent ? length.amount : 0);
}

}  // namespace engine
