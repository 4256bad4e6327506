/*
 * Picks the animation of a unit from its state and the way it faces. ChangeState and ChangeDir
 * ignore a value that is already set, so a running animation isn't started again; a real change
 * ends in ChangeAniState, which builds the name from both.
 */
#include "production/InGameUnit.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"

static engine::Known<InGameUnit> known{"InGameUnit"};

void InGameUnit::fields(engine::Fields& f) {
  f.add<&InGameUnit::ani, &InGameUnit::state, &InGameUnit::moveSpeed, &InGameUnit::IdelFrontAniName,
        &InGameUnit::IdelBackAniName, &InGameUnit::WalkingFrontAniName, &InGameUnit::WalkingBackAniName,
        &InGameUnit::WorkingFrontAniName, &InGameUnit::WorkingBackAniName, &InGameUnit::dirState>(this);
}

engine::Vec2 InGameUnit::position() const { return object.place.worldPosition(); }

void InGameUnit::ChangeState(State next) {
  if (state == next) return;
  state = next;
  // Runs before the animation is chosen, so a state or direction that the callback sets is the one
  // played.
  OnCallbackState(next, *this);
  ChangeAniState();
}

void InGameUnit::ChangeDir(Direction direction) {
  if (dirState == direction) return;
  dirState = direction;
  ChangeAniState();
}
void InGameUnit::ChangeDir(engine::Vec2 from, engine::Vec2 to) { ChangeDir(directionOf(from, to)); }

InGameUnit::Direction InGameUnit::directionOf(engine::Vec2 from, engine::Vec2 to) {
  // Splits the full turn into quarters, each with its upper limit included: an angle of 300 gives
  // 60 and RightTop, 200 gives 160 and RightBottom, 0 gives 360 and LeftTop.
  float clockwise = 360 - QfUtility::GetAngle(from, to);
  if (clockwise <= 90) return Direction::RightTop;
  if (clockwise <= 180) return Direction::RightBottom;
  if (clockwise <= 270) return Direction::LeftBottom;
  return Direction::LeftTop;
}

void InGameUnit::ChangeAniState() {
  if (!ani) return;
  // Without a state the idle name is played bare, with no side added.
  if (state == State::None) return ani->play(IdelFrontAniName);
  bool front = dirState == Direction::LeftBottom || dirState == Direction::RightBottom;
  bool left = dirState == Direction::LeftTop || dirState == Direction::LeftBottom;
  // States other than Walking and Working use the idle names. Working towards LeftTop plays
  // WorkingBackAniName with "_Left" added.
  const std::string& name = state == State::Walking   ? (front ? WalkingFrontAniName : WalkingBackAniName)
                            : state == State::Working ? (front ? WorkingFrontAniName : WorkingBackAniName)
                                                      : (front ? IdelFrontAniName : IdelBackAniName);
  ani->play(name + (left ? "_Left" : "_Right"));
}

void InGameUnit::meow() {
  // Asks first whether the player exists, and stays silent if not.
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound("effect_nyang");
}
