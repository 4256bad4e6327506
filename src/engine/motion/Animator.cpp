/*
 * Takes an object through the states of a machine and writes each state's values to it and the
 * objects below. play() and playNext() only note a wish; animate() fulfils it through change() and
 * enter(), or else moves the time on, makes the calls that fall due and follows `next`. Hooks and
 * calls can run foreign code that hides the object or wishes for another state, so isWorking() is
 * asked again after them. targets_ and shown_ belong to the current state, and enter() refills
 * them before pose() may use them.
 */
#include "engine/motion/Animator.hpp"

#include "engine/Fields.hpp"
#include "engine/Log.hpp"
#include "engine/motion/AnimatorStates.hpp"
#include "engine/PrefabFile.hpp"

#include <cmath>

namespace engine {

static Known<Animator> known{"Animator"};

void Animator::fields(Fields& f) { f.add<&Animator::states, &Animator::speed, &Animator::skin, &Animator::Play>(this); }

void Animator::loaded() {
  // fields() only gives the name; the machine is fetched here. Without a name there is none, and
  // animate() does nothing.
  if (!states.empty()) setStates(states);
}

void Animator::setStates(std::string_view name) {
  states = name;
  try {
    setStates(AnimatorStates::load(states));
  } catch (const FileError& error) {
    // A file that fails leaves no machine rather than the old one: state() is then empty and
    // normalizedTime() is 1.
    machine_ = nullptr;
    log::warning("{}", error.what());
  }
}
// Keeps only a pointer, so the machine must outlive its use here; those from load() are never
// dropped. A pending wish is forgotten, and entering_ puts off hooks and calls until the next
// animate().
void Animator::setStates(const AnimatorStates& machine) {
  machine_ = &machine;
  state_ = 0;
  wanted_ = -1;
  time_ = 0;
  entering_ = true;
}

void Animator::setSkin(std::string_view name) {
  skin = name;
  // -1 matches no step, so the next pose() writes the sprites again with the new skin while time_
  // runs on.
  shown_.assign(shown_.size(), -1);
}

int Animator::find(std::string_view name) const { return machine_ ? machine_->find(name) : -1; }
bool Animator::has(std::string_view name) const { return find(name) >= 0; }

float Animator::length(std::string_view name) const {
  int index = find(name);
  return index < 0 ? 0 : machine_->states[size_t(index)].time;
}

void Animator::play(std::string_view name, float normalizedTime) {
  int index = find(name);
  if (index < 0) return;
  wanted_ = index;
  // From a share to seconds: 0.5 of a state of 0.25 s begins at 0.125.
  wantedTime_ = normalizedTime * machine_->states[size_t(index)].time;
  late_ = -1;
}
void Animator::playNext(std::string_view name) {
  play(name);
  if (wanted_ < 0) return;
  float length = machine_->states[size_t(state_)].time;
  // Turns the surplus into real seconds: length 0.5, time_ 0.56 and speed 2 give 0.03. If 0.02 s
  // pass until animate(), the new state begins at (0.03 + 0.02) * 2 = 0.1. A state still under way
  // gives 0, and so does speed 0, which could not be divided by.
  late_ = length > 0 && speed > 0 ? std::max(0.f, time_ - length) / speed : 0;
}

const std::string& Animator::state() const {
  static const std::string none;
  return machine_ ? machine_->states[size_t(state_)].name : none;
}
float Animator::normalizedTime() const {
  if (!machine_) return 1;
  float length = machine_->states[size_t(state_)].time;
  // A state without length counts as played through from the start.
  return length > 0 ? time_ / length : 1;
}

void Animator::disabled() {
  if (machine_ && !machine_->keep) setStates(*machine_);
}

void Animator::animate(float seconds) {
  if (!machine_) return;
  // The first state is entered even if another is already wished for: change() poses the old state
  // once more, and that needs its targets.
  if (entering_) enter(state_, time_);
  if (wanted_ >= 0) {
    // The wish is cleared before change() runs, so a play() from one of its hooks survives until
    // the next step.
    change(std::exchange(wanted_, -1), late_ < 0 ? wantedTime_ : (late_ + seconds) * speed);
  } else {
    // Must come before `before` is taken; shortening time_ in between would give callBetween() an
    // end that lies ahead of its beginning.
    forgetRounds();
    float before = time_;
    time_ += seconds * speed;
    callBetween(before, time_);
    const auto& now = machine_->states[size_t(state_)];
    // A wish made by one of the calls goes before `next`. The surplus is carried over: at 0.27 in
    // a state of 0.25 s the next one begins at 0.02.
    if (isWorking() && wanted_ < 0 && !now.next.empty() && time_ >= now.time)
      change(machine_->find(now.next), time_ - now.time);
  }
  if (!isWorking()) return;
  pose();
  updated.run(state(), normalizedTime());
}

// After days of rounds a frame would be too short to add. A loop stays played through.
void Animator::forgetRounds() {
  static constexpr float most = 100;
  const auto& now = machine_->states[size_t(state_)];
  // With rounds of 0.8 s, 80.3 becomes 0.8 + 0.3 = 1.1: the same place in the round, and still
  // beyond 1 when normalised.
  if (now.loop && time_ > most * now.time && now.time > 0) time_ = now.time + std::fmod(time_, now.time);
}

void Animator::change(int next, float time) {
  pose();  // the last pose of a state that ends in the middle of a frame
  left.run(state());
  // A listener of `left` may have hidden the object, and then the next state is not entered.
  if (isWorking()) enter(next, time);
}

void Animator::enter(int next, float time) {
  entering_ = false;
  state_ = next;
  time_ = time;
  const auto& now = machine_->states[size_t(state_)];
  // Tracks come first, then steps; pose() counts on this order when it adds tracks.size(). A path
  // that finds nothing leaves an empty entry, which pose() skips.
  targets_.clear();
  auto target = [this](const std::string& path) { return path.empty() || path == "." ? &object : object.find(path); };
  for (auto& track : now.tracks) targets_.emplace_back(target(track.path));
  for (auto& steps : now.steps) targets_.emplace_back(target(steps.path));
  shown_.assign(now.steps.size(), -1);
  entered.run(now.name);
  // The beginning of the interval is left out, so -1 is what lets a call at 0 happen. A start in
  // the middle also makes the calls that lie before it.
  if (isWorking()) callBetween(-1, time_);
}

// The calls of (from, to]; those of a loop come again in each round.
void Animator::callBetween(float from, float to) {
  const auto& now = machine_->states[size_t(state_)];
  int state = state_;
  for (auto& call : now.calls) {
    float at = call.time;
    // Moves the call to its first round after `from`: with rounds of 0.8 s, a call at 0.1 and
    // `from` 0.85, it lands on 0.9.
    if (now.loop && now.time > 0 && from >= at) at += std::floor((from - at) / now.time + 1) * now.time;
    if (at > from && at <= to) callOperation(object, call.operation, call.argument);
    // The call may have hidden the object or changed the state, and the remaining calls would then
    // belong to a state that is gone.
    if (state_ != state || !isWorking()) return;
  }
}

// x and y, like scalex and scaley, each keep the other half as it is, so two tracks can move one
// object together.
static void apply(Object& object, AnimatorStates::Channel channel, float value) {
  Placement& place = object.place;
  switch (channel) {
    case AnimatorStates::Channel::x:
      return place.setOffset({value, place.offset().y});
    case AnimatorStates::Channel::y:
      return place.setOffset({place.offset().x, value});
    case AnimatorStates::Channel::scale:
      return place.setScale(value);
    case AnimatorStates::Channel::scalex:
      return place.setScale({value, place.scale().y});
    case AnimatorStates::Channel::scaley:
      return place.setScale({place.scale().x, value});
    case AnimatorStates::Channel::rotation:
      return place.setRotation(value);
    case AnimatorStates::Channel::lean:
      return place.setLean(value);
    case AnimatorStates::Channel::alpha:
      object.alpha = value;
      return;
    case AnimatorStates::Channel::active:
      return object.setActive(value >= 0.5f);
  }
}

void Animator::pose() {
  const auto& now = machine_->states[size_t(state_)];
  float time = now.loop && now.time > 0 ? std::fmod(time_, now.time) : time_;
  for (size_t i = 0; i < now.tracks.size(); ++i)
    if (targets_[i]) apply(*targets_[i], now.tracks[i].channel, now.tracks[i].at(time));
  for (size_t i = 0; i < now.steps.size(); ++i) {
    auto& steps = now.steps[i];
    int count = int(steps.texts.size());
    // Three texts over 0.8 s at time 0.3 give int(0.375 * 3) = 1, the second. The min() holds the
    // last text once the time runs past the end.
    int step = now.time > 0 ? std::min(int(time / now.time * float(count)), count - 1) : 0;
    // A field is set only when its step changes, not in each frame.
    if (step == shown_[i] || !targets_[now.tracks.size() + i]) continue;
    shown_[i] = step;
    const std::string& text = steps.texts[size_t(step)];
    setField(*targets_[now.tracks.size() + i], steps.field, steps.field == "sprite" ? skin + text : text);
  }
}

}  // namespace engine
