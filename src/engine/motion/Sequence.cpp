/*
 * Builds timelines of steps and moves them by the frame's time. A building call appends a step at
 * next_; its begin function reads the first value and returns the function that writes later ones.
 * Sequences::step() drives the sequences: each goes forward through advance() or back through
 * goBack(), and finishRound() decides at an end whether to turn, start again or stop. Callbacks
 * may add steps or sequences meanwhile, so these loops go by index.
 */
#include "engine/motion/Sequence.hpp"

#include "engine/World.hpp"

#include <algorithm>
#include <cmath>

namespace engine {

Sequence::Sequence(Component& owner) : owner_(&owner) {}

Sequence& Sequence::add(float time, Ease ease, std::function<Apply()> begin) {
  steps_.push_back({next_, time, ease, std::move(begin), {}, {}});
  next_ += time;
  length_ = std::max(length_, next_);
  return *this;
}

Sequence& Sequence::shape(std::function<float(float)> progress) {
  if (!steps_.empty()) steps_.back().shape = std::move(progress);
  return *this;
}
Sequence& Sequence::together() {
  // A step of 0.2 joined to one of 0.5 that starts at 0 leaves next_ at 0.2 and length_ at 0.5, so
  // a third step would start at 0.2.
  if (!steps_.empty()) next_ = steps_.back().at;
  return *this;
}

Sequence& Sequence::wait(float time) {
  return add(time, Ease::Linear, [] { return [](float) {}; });
}
Sequence& Sequence::call(Callback<> callback) {
  add(0, Ease::Linear, [] { return [](float) {}; });
  steps_.back().call = std::move(callback);
  return *this;
}

// A step on an object's value: read once when it begins, then written each frame while the object lives.
template <class T>
static auto between(Object& object, T to, T (*get)(Object&), void (*set)(Object&, T)) {
  return [target = Ref<Object>(&object), to, get, set]() -> std::function<void(float)> {
    if (!target) return [](float) {};
    return [target, from = get(*target), to, set](float t) {
      if (target) set(*target, from + (to - from) * t);
    };
  };
}

template <auto Get, auto Set>
static auto placeTo(Object& object, Vec2 to) {
  return between<Vec2>(
      object, to, [](Object& o) { return (o.place.*Get)(); }, [](Object& o, Vec2 p) { (o.place.*Set)(p); });
}
// The other axis stays free for another step.
template <auto Get, auto Set, float Vec2::*Axis>
static auto axisTo(Object& object, float to) {
  return between<float>(
      object, to, [](Object& o) { return (o.place.*Get)().*Axis; },
      [](Object& o, float value) {
        // Read again at each write: a place kept from the beginning would undo what a moveY beside
        // this moveX has done.
        Vec2 place = (o.place.*Get)();
        place.*Axis = value;
        (o.place.*Set)(place);
      });
}

Sequence& Sequence::move(Object& object, Vec2 to, float time, Ease ease) {
  return add(time, ease, placeTo<&Placement::position, &Placement::setPosition>(object, to));
}
Sequence& Sequence::moveX(Object& object, float to, float time, Ease ease) {
  return add(time, ease, axisTo<&Placement::position, &Placement::setPosition, &Vec2::x>(object, to));
}
Sequence& Sequence::moveY(Object& object, float to, float time, Ease ease) {
  return add(time, ease, axisTo<&Placement::position, &Placement::setPosition, &Vec2::y>(object, to));
}
Sequence& Sequence::moveWorld(Object& object, Vec2 to, float time, Ease ease) {
  return add(time, ease, placeTo<&Placement::worldPosition, &Placement::setWorldPosition>(object, to));
}
Sequence& Sequence::moveWorldX(Object& object, float to, float time, Ease ease) {
  return add(time, ease, axisTo<&Placement::worldPosition, &Placement::setWorldPosition, &Vec2::x>(object, to));
}
Sequence& Sequence::moveWorldY(Object& object, float to, float time, Ease ease) {
  return add(time, ease, axisTo<&Placement::worldPosition, &Placement::setWorldPosition, &Vec2::y>(object, to));
}
Sequence& Sequence::scale(Object& object, Vec2 to, float time, Ease ease) {
  return add(
      time, ease,
      between<Vec2>(
          object, to, [](Object& o) { return o.place.scale(); }, [](Object& o, Vec2 s) { o.place.setScale(s); }));
}
Sequence& Sequence::scale(Object& object, float to, float time, Ease ease) {
  return scale(object, {to, to}, time, ease);
}
Sequence& Sequence::rotate(Object& object, float degrees, float time, Ease ease) {
  return add(time, ease, [target = Ref<Object>(&object), degrees]() -> Apply {
    if (!target) return [](float) {};
    // remainder() gives a turn from -180 to 180: from 350 to 10 degrees it is 20, so the last
    // rotation set is 370.
    float from = target->place.rotation(), turn = std::remainder(degrees - from, 360.f);
    return [target, from, turn](float t) {
      if (target) target->place.setRotation(from + turn * t);
    };
  });
}
Sequence& Sequence::lean(Object& object, float degrees, float time, Ease ease) {
  return add(
      time, ease,
      between<float>(
          object, degrees, [](Object& o) { return o.place.lean(); }, [](Object& o, float d) { o.place.setLean(d); }));
}
Sequence& Sequence::fade(Object& object, float alpha, float time, Ease ease) {
  return add(time, ease,
             between<float>(
                 object, alpha, [](Object& o) { return o.alpha; }, [](Object& o, float a) { o.alpha = a; }));
}
Sequence& Sequence::value(float from, float to, float time, Callback<float> set, Ease ease) {
  return add(time, ease, [=]() -> Apply { return [=](float t) { set(from + (to - from) * t); }; });
}

Sequence& Sequence::loop(Loop kind) {
  loop_ = kind;
  return *this;
}
Sequence& Sequence::realTime() {
  realTime_ = true;
  return *this;
}
Sequence& Sequence::id(std::string text) {
  id_ = std::move(text);
  return *this;
}
Sequence& Sequence::keep() {
  kept_ = true;
  return *this;
}

void Sequence::play() {
  playing_ = true;
  backwards_ = over_ = false;
}
void Sequence::pause() { playing_ = false; }
void Sequence::rewind() {
  goBack(0);
  playing_ = false;
  backwards_ = false;
}
void Sequence::restart() {
  rewind();
  play();
}
void Sequence::complete() {
  loop_ = Loop::None;
  play();
  advance(length_);
  // A step's call may have paused or killed the sequence in advance(); onComplete is then left
  // out.
  if (playing_) finishRound();
}
void Sequence::kill() {
  // Dropping kept_ lets the next Sequences::step() remove it; onComplete does not run.
  playing_ = kept_ = false;
  over_ = true;
}

void Sequence::step(float seconds) {
  if (!playing_) return;
  if (backwards_) {
    goBack(time_ - seconds);
    if (time_ <= 0) finishRound();
    return;
  }
  // Worked out before advance() cuts the time at length_: at 0.9 of 1, a frame of 0.3 leaves 0.2
  // for the next round. fmod() drops whole rounds, so a long frame does not recurse once for each.
  float beyond = time_ + seconds - length_;
  advance(time_ + seconds);
  if (!playing_ || time_ < length_) return;
  finishRound();
  if (playing_ && beyond > 0 && length_ > 0) step(std::fmod(beyond, length_));  // a loop loses no time
}

// What a step's call may do: pause (the sequence then stands exactly there), add steps, restart, kill.
void Sequence::advance(float to) {
  to = std::min(to, length_);
  for (size_t i = 0; i < steps_.size(); ++i) {
    Step& step = steps_[i];
    if (step.done || step.at > to) continue;
    // Kept through rewinds and loops, so a new round starts from the value read the first time.
    if (!step.apply) step.apply = step.begin();
    // A step of no time counts as finished, which avoids a division by zero. A step at 0.5 that
    // lasts 0.2 has t = 0.5 when `to` is 0.6.
    float t = step.time > 0 ? std::min((to - step.at) / step.time, 1.f) : 1;
    // A finished step is not written again, so it cannot overwrite a later step on the same value.
    step.done = t >= 1;
    // A copy, because a callback may add steps: steps_ may then move, which leaves `step` dangling
    // and would destroy the function while it runs.
    auto apply = step.apply;
    apply(step.progress(t));
    if (!steps_[i].call) continue;
    // Set before the call, so that the test after it can tell whether the call has moved the time,
    // as restart() does.
    time_ = steps_[i].at;
    auto call = steps_[i].call;
    call();
    if (!playing_ || backwards_ || time_ != steps_[i].at) return;
  }
  time_ = to;
}

void Sequence::goBack(float to) {
  to = std::max(to, 0.f);
  // Last step first: where two steps share a value, the earlier one must write last. After scaling
  // 1 to 1.3 and back to 1, going to 0 writes 1.3 and then 1.
  for (size_t i = steps_.size(); i-- > 0;) {
    Step& step = steps_[i];
    if (!step.apply || step.at + step.time < to) continue;
    step.apply(step.time > 0 ? step.progress(std::max((to - step.at) / step.time, 0.f)) : 0);
    // Lets advance() apply the step and run its call again.
    step.done = false;
  }
  time_ = to;
}

// At one of the two ends.
void Sequence::finishRound() {
  if (loop_ != Loop::None) {
    if (loop_ == Loop::Yoyo)
      backwards_ = !backwards_;
    else
      goBack(0);
    return;
  }
  // Set before onComplete runs, so that a restart() from there is not undone afterwards.
  playing_ = false;
  over_ = true;
  onComplete.run();
}

Sequence& sequence(Component& owner) { return World::current().sequences.add(owner); }

Sequence& Sequences::add(Component& owner) { return *all_.emplace_back(new Sequence(owner)); }

void Sequences::step(float seconds, float realSeconds) {
  // The count is taken first: sequences added by a callback wait for the next frame.
  for (size_t i = 0, count = all_.size(); i < count; ++i) {
    Sequence& one = *all_[i];
    if (one.owner_) one.step(one.realTime_ ? realSeconds : seconds);
  }
  // Removal waits for the end of the loop, since a callback may kill the very sequence that is
  // running it.
  std::erase_if(all_, [](auto& one) { return !one->owner_ || (one->over_ && !one->kept_); });
}
void Sequences::killAll(const std::string& id) {
  for (auto& one : all_)
    if (one->id_ == id) one->kill();
}
void Sequences::completeAll(const std::string& id) {
  for (size_t i = 0; i < all_.size(); ++i)
    if (all_[i]->id_ == id && all_[i]->playing_) all_[i]->complete();
}

}  // namespace engine
