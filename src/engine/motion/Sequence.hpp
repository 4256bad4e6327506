// Motions made by code: steps that follow each other, told in one line.
//
//   sequence(*this).scale(coin, 1.3f, 0.1f, Ease::OutQuad).scale(coin, 1, 0.1f).call({this, &Counter::Refresh});
//
// It begins at once and ends with its owner, or when it is over, unless it is kept. Each step starts from the value
// that it finds when it first begins. Targets that end meanwhile are left alone.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Geometry.hpp"
#include "engine/motion/Ease.hpp"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Component;
class Object;

class Sequence : public Tracked {
public:
  explicit Sequence(Component& owner);

  // --- steps, each after the one before ---
  Sequence& wait(float time);
  Sequence& call(Callback<> callback);
  Sequence& move(Object& object, Vec2 to, float time, Ease ease = Ease::OutQuad);  // its position
  Sequence& moveX(Object& object, float to, float time, Ease ease = Ease::OutQuad);
  Sequence& moveY(Object& object, float to, float time, Ease ease = Ease::OutQuad);
  Sequence& moveWorld(Object& object, Vec2 to, float time, Ease ease = Ease::OutQuad);  // its world position
  Sequence& moveWorldX(Object& object, float to, float time, Ease ease = Ease::OutQuad);
  Sequence& moveWorldY(Object& object, float to, float time, Ease ease = Ease::OutQuad);
  Sequence& scale(Object& object, Vec2 to, float time, Ease ease = Ease::OutQuad);
  Sequence& scale(Object& object, float to, float time, Ease ease = Ease::OutQuad);
  Sequence& rotate(Object& object, float degrees, float time, Ease ease = Ease::OutQuad);  // the short way
  Sequence& lean(Object& object, float degrees, float time, Ease ease = Ease::OutQuad);
  Sequence& fade(Object& object, float alpha, float time, Ease ease = Ease::Linear);
  // Any value: `set` is called with it each frame.
  Sequence& value(float from, float to, float time, Callback<float> set, Ease ease = Ease::Linear);

  // The last step is as far as `progress` says at each part of its time, instead of following its ease.
  Sequence& shape(std::function<float(float)> progress);
  Sequence& together();  // the next step begins with the last one, not after it

  // --- settings ---
  enum class Loop { None, Restart, Yoyo };
  Sequence& loop(Loop kind);  // for ever; calls of steps are skipped on the way back
  Sequence& realTime();       // not scaled by the game's speed
  Sequence& id(std::string text);
  Sequence& keep();  // stays when it is over, to be played again
  Hook<> onComplete;

  // --- control ---
  void play();  // goes on
  void pause();
  void rewind();    // to the first values, and waits there
  void restart();   // rewinds and plays
  void complete();  // jumps to the end; ends a loop
  void kill();      // ends where it is
  bool isPlaying() const { return playing_; }
  float length() const { return length_; }

private:
  friend class Sequences;
  using Apply = std::function<void(float)>;
  struct Step {
    float at, time;
    Ease ease;
    std::function<Apply()> begin;  // captures the first value
    Callback<> call;
    Apply apply;
    bool done = false;
    std::function<float(float)> shape = {};
    float progress(float t) const { return shape ? shape(t) : eased(ease, t); }
  };
  Sequence& add(float time, Ease ease, std::function<Apply()> begin);
  void step(float seconds);
  void advance(float to);
  void goBack(float to);
  void finishRound();

  AnyRef owner_;
  std::string id_;
  std::vector<Step> steps_;
  float time_ = 0, length_ = 0, next_ = 0;
  Loop loop_ = Loop::None;
  bool playing_ = true, backwards_ = false, over_ = false, kept_ = false, realTime_ = false;
};

// Begins a sequence for this owner in the current world.
Sequence& sequence(Component& owner);

// All sequences of a world.
class Sequences {
public:
  Sequence& add(Component& owner);
  void step(float seconds, float realSeconds);
  void killAll(const std::string& id);
  void completeAll(const std::string& id);

private:
  std::vector<std::unique_ptr<Sequence>> all_;
};

}  // namespace engine
