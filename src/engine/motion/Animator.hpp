// A machine of named states that poses its object and what lies below, read from a file:
//
//   state Init                            # the first state is where it begins
//   state Show time=0.25 next=Idle
//     move Body y="-1200 0" ease=OutBack
//     move Dim alpha="0:0 0.1:1"          # at these seconds
//     at 0.1 call=Chime(popup)            # an operation of this object
//   state Idle
//   state Work time=0.8 loop=yes
//     show Saw sprite="Saw_1 Saw_2 Saw_3" # stepped through, evenly spread
//
// When its object is hidden it goes back to the first state, unless the file begins with `keep`. A state without `next`
// stays, and its time runs on beyond 1.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct AnimatorStates;  // one file, shared

class Animator : public Component {
public:
  std::string states;  // assets/prefabs/anim/<states>.anim
  float speed = 1;     // 0 freezes
  std::string skin;    // put before the names of all sprites that the states show: "Worker_101" and "_Run_1"

  // Takes effect in the next animation step while the object is shown; of several calls the last wins. A state that the
  // machine does not have is ignored.
  void play(std::string_view state, float normalizedTime = 0);
  void Play(std::string state) { play(state); }  // for files
  // The same from the moment when the present state had played through: a chain of states takes as long as they do,
  // however long a frame is.
  void playNext(std::string_view state);
  void setStates(const AnimatorStates& machine);
  void setStates(std::string_view name);  // another machine; it begins anew
  void setSkin(std::string_view name);    // the state goes on in the new one

  const std::string& state() const;
  float normalizedTime() const;  // 1: played through
  bool has(std::string_view state) const;
  float length(std::string_view state) const;  // in seconds, at speed 1
  bool isPlayedThrough(std::string_view inState) const { return state() == inState && normalizedTime() >= 1; }

  // Called from the animation step, never inside play(). `left` also tells of states that another one interrupts.
  Hook<const std::string&> entered, left;
  Hook<const std::string&, float> updated;  // each frame: the state and its normalised time

  void fields(Fields& f) override;
  void loaded() override;
  void disabled() override;
  void animate(float seconds) override;

private:
  int find(std::string_view state) const;

  void forgetRounds();
  void change(int state, float time);
  void enter(int state, float time);
  void callBetween(float from, float to);
  void pose();

  const AnimatorStates* machine_ = nullptr;
  std::vector<Ref<Object>> targets_;  // of the current state's tracks and steps
  std::vector<int> shown_;            // which step each of them shows
  int state_ = 0, wanted_ = -1;
  float time_ = 0, wantedTime_ = 0;
  float late_ = -1;  // seconds since the wanted state should have begun; -1: it begins now
  bool entering_ = true;
};

}  // namespace engine
