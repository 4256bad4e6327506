// The base of every character that walks on a stage: it has a state and one of four facings, and plays the animation
// that is named after both.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/motion/Animator.hpp"

#include <string>

class InGameUnit : public engine::Component {
public:
  enum class State { None, Idle, Walking, Working };
  enum class Direction { LeftTop, LeftBottom, RightTop, RightBottom };

  engine::Maybe<engine::Animator> ani;
  State state = State::None;
  float moveSpeed = 1;  // units a second
  std::string IdelFrontAniName = "Idle_Front", IdelBackAniName = "Idle_Back", WalkingFrontAniName = "Move_Front",
              WalkingBackAniName = "Move_Back", WorkingFrontAniName = "Process_Front",
              WorkingBackAniName = "Process_Back";
  int Index = 0;
  engine::Callback<State, InGameUnit&> OnCallbackState;  // told of each change
  Direction dirState = Direction::LeftTop;

  virtual void Set(int index) { Index = index; }
  virtual void ChangeAniState();
  virtual void ChangeState(State next);
  void ChangeDir(Direction direction);
  void ChangeDir(engine::Vec2 from, engine::Vec2 to);  // to where a movement leads
  static Direction directionOf(engine::Vec2 from, engine::Vec2 to);

  engine::Vec2 position() const;

  void fields(engine::Fields& f) override;

protected:
  static void meow();  // at a tap
};
