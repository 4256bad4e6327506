// What all tutorials show: the cat with its words, the pointing hand, and the dimmed screen with a hole around the
// thing that the player is to touch; what he only watches has a frame alone. Everything else is locked meanwhile.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Pointer.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>

// Lies over the target and hands on whatever touches it: the target feels as if it had been touched itself.
class TutorialTouch : public engine::Component, public engine::PointerTarget {
public:
  engine::Ref<engine::Object> target;
  engine::Hook<> Clicked;  // before the target hears of the click

  void pointerDown(const engine::Pointer& pointer) override;
  void pointerUp(const engine::Pointer& pointer) override;
  void pointerClick(const engine::Pointer& pointer) override;
  void disabled() override;

private:
  engine::Ref<engine::Object> held_;
};

class TutorialFrame : public engine::Component {
public:
  engine::Ref<engine::Object> maskTrans;  // the dim, of these parts around the hole
  engine::Ref<engine::Object> Left, Right, Above, Below, Corners;
  engine::Ref<TutorialTouch> clickobj;  // fills the hole
  engine::Ref<engine::Object> handObj;
  engine::Ref<engine::Object> rectText;  // the cat's balloon
  engine::Ref<engine::Text> textContext;
  engine::Ref<engine::Object> Next;  // a touch anywhere leads on

  void say(const std::string& text);  // "": says nothing
  void dimAll();
  void lookAt(engine::Object& target, float paddingValue);   // a frame so many times as large as the target, no dim
  void pointAt(engine::Object& target, float paddingValue);  // dims the rest, and the hand: it can be touched
  void clear();

  void fields(engine::Fields& f) override;
  void loaded() override { clear(); }
  void lateUpdate(float seconds) override;

private:
  void place();
  float placeHand(engine::Box hole);
  void placeWords(engine::Box hole);

  engine::Ref<engine::Object> target_;
  float padding_ = 1;
};
