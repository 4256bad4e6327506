// What all tutorials show: the cat's balloon, the pointing hand, and the dimmed screen with a hole around the thing
// that the player is to touch; what they only watch has a frame alone. Everything else is locked meanwhile. Steps say
// what they want to be seen:
//
//   frame().lookAt(*button, hole);
//   frame().dimAll();
//   frame().balloon->say(localized("str_tuto_7_1"));
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Pointer.hpp"
#include "tutorial/TutorialHole.hpp"

#include <optional>

class TutorialBalloon;

// Lies over the target and hands on whatever touches it: the target feels as if it had been touched itself. What the
// target doesn't answer is no touch at all: the hand stays, and the player taps again.
class TutorialTouch : public engine::Component, public engine::PointerTarget {
public:
  engine::Ref<engine::Object> target;  // none: a touch anywhere in the hole counts
  engine::Hook<> Clicked;              // before the target hears of the click

  const engine::Object* standsFor() const override { return target.get(); }
  void pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void pointerClick(const engine::Pointer& pointer) override;
  void disabled() override;

private:
  bool isFelt(const engine::Pointer& pointer) const;
  engine::Ref<engine::Object> held_;     // feels the finger
  engine::Ref<engine::Object> pressed_;  // what the touch began on
  bool isAnswered_ = false;              // the touch, as far as it has come
};

class TutorialFrame : public engine::Component {
public:
  engine::Ref<engine::Object> maskTrans;  // the dim, of these parts around the hole
  engine::Ref<engine::Object> Left, Right, Above, Below, Corners;
  engine::Ref<TutorialTouch> clickobj;  // fills the hole
  engine::Ref<engine::Object> handObj;
  engine::Ref<TutorialBalloon> balloon;
  engine::Vec2 wordsShift;  // of the balloon, from where it would stand

  void dimAll();  // but for the hole, if there is one
  // Both follow their target. A step may call them each frame, also with another hole.
  void lookAt(engine::Object& target, const TutorialHole& hole);   // a frame around it
  void pointAt(engine::Object& target, const TutorialHole& hole);  // the hand: it can be touched
  std::optional<engine::Box> awaited() const;                      // where a touch leads on, in pixels
  void clear();
  void keep() { isKept_ = true; }  // the next clear() leaves everything as it is: the next step goes on with it

  void fields(engine::Fields& f) override;
  void loaded() override { clear(); }
  void lateUpdate(float seconds) override;

private:
  void place();
  void placeHand(engine::Box hole);
  void placeWords(engine::Box hole);
  void placeWordsAbove(float edge);
  bool isAboutAnother() const;

  engine::Ref<engine::Object> seen_;  // in the hole; what can be touched is clickobj's target
  TutorialHole hole_, touch_;
  bool isKept_ = false;
  // The dim outlasts its step a little, so that it doesn't flicker before the next one.
  bool isDimWanted_ = false;
  float unwanted_ = 0;                // seconds
  engine::Ref<engine::Object> left_;  // in the hole then, until a page covers it
  int pagesThen_ = 0;
};
