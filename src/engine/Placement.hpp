// Where an object stands in its parent. Pages and the stage use the same kind of placement: on the stage mostly a
// position, a scale and a rotation, in the UI also a size that may follow the parent's.
//
// Two anchors, given as fractions of the parent's box, say what the object holds on to; the size is the distance of the
// anchors plus `sizeDelta`, and `position` leads from the anchor point to the pivot.
#pragma once
#include "engine/Geometry.hpp"

#include <cstdint>
#include <string>

namespace engine {

class Object;

// One direction of a size as files write it: "120", "*" (the parent's), "*-40", "fit" (what the content needs). Left
// out, it is the parent's, and along a row or column what the content needs.
struct Length {
  enum Kind : uint8_t { Auto, Fixed, Parent, Fit } kind = Auto;
  float amount = 0;
  bool operator==(const Length&) const = default;
};

// A point of a box as a fraction of its size, written "topleft", "center" or "0.5 0.2".
struct Anchor {
  Vec2 point{0.5f, 0.5f};
  bool operator==(const Anchor&) const = default;
};

// Distances from the edges of a box: "20" for all, "20 10" for the sides and for top and bottom, or each of them.
struct Edges {
  float left = 0, right = 0, top = 0, bottom = 0;
  bool operator==(const Edges&) const = default;
};

class Placement {
public:
  explicit Placement(Object& object) : object_(object) {}
  Placement(const Placement&) = delete;

  // --- what code and files set ---
  void setPosition(Vec2 position);  // from the anchor point to the pivot
  void setAnchors(Vec2 min, Vec2 max);
  void setPivot(Vec2 pivot);  // the point, as a fraction of the own box, that is placed, turned and scaled
  void setSizeDelta(Vec2 delta);
  void setSize(Vec2 size);      // whatever the anchors are
  void setOffset(Vec2 offset);  // a passing shift, made by animations on top of wherever the layout puts it
  void setScale(Vec2 scale);    // a negative one mirrors
  void setScale(float scale) { setScale({scale, scale}); }
  void setRotation(float degrees);  // counter-clockwise
  void setLean(float degrees);      // the same for upright lines only, level ones stay level: soft edges on any machine
  Vec2 position() const { return position_; }
  Vec2 anchorMin() const { return anchorMin_; }
  Vec2 anchorMax() const { return anchorMax_; }
  Vec2 pivot() const { return pivot_; }
  Vec2 offset() const { return offset_; }
  Vec2 scale() const { return scale_; }
  float rotation() const { return rotation_; }
  float lean() const { return lean_; }

  // As files write it: the point of the parent that the object holds on to with the same point of its own, and a length
  // for each direction.
  void setHold(Vec2 hold);
  void setLengths(Length width, Length height);
  Length width() const { return width_; }
  Length height() const { return height_; }

  // How a row, column or grid above treats it.
  float grow = 0;            // its part of the room that is left
  bool outOfLayout = false;  // stays where its own position puts it

  // --- computed at once, also before any layout pass ---
  Vec2 size() const;
  Box box() const;             // the own box, seen from the pivot
  Vec2 localPosition() const;  // the pivot, seen from the parent's pivot
  void setLocalPosition(Vec2 position);
  const Affine& world() const;  // from the own pivot to the world; for UI the world is the screen in pixels
  Vec2 worldPosition() const { return world().origin; }
  void setWorldPosition(Vec2 position);
  void setWorld(const Affine& world);  // position, turn and scale at once; a slant is lost
  Vec2 toWorld(Vec2 local) const { return world()(local); }
  Vec2 toLocal(Vec2 worldPoint) const { return world().inverse()(worldPoint); }

  // Rows and columns above will look at this object again, in the layout pass of this frame.
  void needLayout();

  void copy(const Placement& other);
  void changed();  // the parent's size or place changed: everything below is computed anew when asked

private:
  friend class LayoutPass;
  void put(Axis axis, float from, float size);  // seen from the parent's left or lower edge
  void fit(Axis axis, float size);
  void resize(Vec2 delta);
  void applyLengths();
  Vec2 parentSize() const;
  Vec2 anchorPoint() const;  // seen from the parent's pivot

  Object& object_;
  Vec2 position_, anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f}, sizeDelta_, offset_, scale_{1, 1};
  float rotation_ = 0, lean_ = 0;
  Vec2 hold_{0.5f, 0.5f};
  Length width_, height_;
  bool needsLayout_ = true;
  Vec2 laidOut_{-1, -1};  // the size for which the children were placed
  mutable Affine world_;
  mutable bool known_ = false;
};

}  // namespace engine
