// A window onto something larger. The finger drags the object called "Content", which runs on a little after it is let
// go and comes back when it was pulled over an edge.
//
//   ScrollView List
//     Column Content size="* fit" spacing=12
//       Card rows repeat=20
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Pointer.hpp"

namespace engine {

class ScrollView : public Component, public PointerTarget {
public:
  Ref<Object> Content;
  bool horizontal = false, vertical = true;
  Hook<Vec2> onScroll;  // the new position, whatever changed it

  // 0 to 1 from left to right and from bottom to top. A list begins at 1.
  Vec2 position() const;
  void setPosition(Vec2 position);

  // Brings something of the content into the middle or to the top, as far as the edges allow: at once, or gliding
  // there; a speed of 2 takes about a second.
  void scrollTo(const Object& item, float speed = 0, bool toTop = false);
  void bringIntoView(const Object& item, float speed);  // no farther than until all of it is seen
  void stop();

  void fields(Fields& f) override;
  void loaded() override;
  void lateUpdate(float seconds) override;
  void disabled() override;
  void arrange(Axis axis) override;
  bool takesPress() const override { return false; }
  bool takesDrag() const override { return true; }
  Motion halt() override;
  void dragBegin(const Pointer&) override;
  void drag(const Pointer&) override;
  void dragEnd(const Pointer&) override;

private:
  // How far the content reaches beyond the window's left and lower edge: 0 to overhang().
  Vec2 reach() const;
  Vec2 overhang() const;
  Vec2 allowed(Vec2 reach) const;
  void setReach(Vec2 reach);
  void moveBy(Vec2 way, float speed);
  void runOn(float seconds);
  void followWheel();

  bool dragged_ = false, gliding_ = false;
  Vec2 pulled_;     // where the finger wants the reach, edges or not
  Vec2 speed_;      // units a second
  float pace_ = 0;  // the same, however it runs
  Vec2 goal_;
  float goalSpeed_ = 0;
  Vec2 told_{0, 1};
};

}  // namespace engine
