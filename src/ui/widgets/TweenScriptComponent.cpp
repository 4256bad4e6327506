/*
 * Turns the Tweens list into one engine sequence when the component is created, and then lets
 * other code play, pause, rewind or rebuild it. Each step adds a wait, a motion and a call of its
 * event, in that order. The methods share seq, which stays unset until build has run.
 */
#include "ui/widgets/TweenScriptComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"

#include <algorithm>
#include <cmath>
#include <memory>

static engine::Known<TweenScriptComponent> known{"TweenScriptComponent"};

void TweenScriptComponent::TweenInfo::fields(engine::Fields& f) {
  f.add<&TweenInfo::TweenType, &TweenInfo::Value, &TweenInfo::To, &TweenInfo::Duration, &TweenInfo::Delay,
        &TweenInfo::EaseType, &TweenInfo::customCurve, &TweenInfo::Callback>(this);
}
void TweenScriptComponent::fields(engine::Fields& f) {
  f.add<&TweenScriptComponent::Tweens, &TweenScriptComponent::LoopType, &TweenScriptComponent::AutoPlay,
        &TweenScriptComponent::OnEnablePlay, &TweenScriptComponent::Play, &TweenScriptComponent::Pause,
        &TweenScriptComponent::Restart, &TweenScriptComponent::InitPause>(this);
}

void TweenScriptComponent::created() { build(); }

void TweenScriptComponent::build() {
  auto& steps = engine::sequence(*this).keep();
  seq = &steps;
  for (auto& step : Tweens) addStep(step);
  // The cast goes by number, so this Loop must keep the order of engine::Sequence::Loop.
  steps.loop(engine::Sequence::Loop(LoopType));
  if (!AutoPlay) steps.pause();
}

// Straight lines between the points.
static float onCurve(const std::vector<engine::Vec2>& points, float time) {
  auto next = std::ranges::find_if(points, [time](auto& point) { return point.x > time; });
  // An empty list would end up here with nothing to read, so addStep passes on only curves that
  // have points.
  if (next == points.begin()) return next->y;
  if (next == points.end()) return points.back().y;
  auto last = next - 1;
  // The divisor is above zero, as last->x <= time < next->x. Between (0, 0) and (0.5, 1), time
  // 0.25 gives 0.5.
  return last->y + (next->y - last->y) * (time - last->x) / (next->x - last->x);
}

// Another step may have changed the other side.
static void scaleAlong(engine::Axis axis, engine::Object& object, const TweenScriptComponent::TweenInfo& step,
                       engine::Sequence& seq) {
  // Both lambdas share this number. It is read when the sequence reaches the step, not when it is
  // built, so that the motion starts from the scale an earlier step has left.
  auto from = std::make_shared<float>();
  auto begin = [&object, axis, from] { *from = object.place.scale()[axis]; };
  auto grow = [&object, axis, from, to = step.Value](float way) {
    engine::Vec2 scale = object.place.scale();
    scale[axis] = std::lerp(*from, to, way);
    object.place.setScale(scale);
  };
  seq.call({&object, begin}).value(0, 1, step.Duration, {&object, grow}, step.EaseType);
}

void TweenScriptComponent::addStep(TweenInfo& step) {
  seq->wait(step.Delay);
  switch (step.TweenType) {
    case Type::Position:
      seq->moveWorld(object, step.To, step.Duration, step.EaseType);
      break;
    case Type::LocalPosition:
      seq->move(object, step.To, step.Duration, step.EaseType);
      break;
    case Type::Alpha:
      seq->fade(object, step.Value, step.Duration, step.EaseType);
      break;
    case Type::MoveY:
      seq->moveWorldY(object, step.Value, step.Duration, step.EaseType);
      break;
    case Type::LocalMoveY:
      seq->moveY(object, step.Value, step.Duration, step.EaseType);
      break;
    case Type::MoveX:
      seq->moveWorldX(object, step.Value, step.Duration, step.EaseType);
      break;
    case Type::LocalMoveX:
      seq->moveX(object, step.Value, step.Duration, step.EaseType);
      break;
    case Type::Scale:
      seq->scale(object, step.To, step.Duration, step.EaseType);
      break;
    case Type::ScaleY:
      scaleAlong(engine::Axis::Y, object, step, *seq);
      break;
    case Type::ScaleX:
      scaleAlong(engine::Axis::X, object, step, *seq);
      break;
    case Type::Rotation:
      seq->rotate(object, step.Value, step.Duration, step.EaseType);
      break;
    case Type::DelayCallback:
      break;
  }
  if (!step.customCurve.empty()) seq->shape([curve = step.customCurve](float time) { return onCurve(curve, time); });
  seq->call({this, [done = step.Callback] { done(); }});
  // Here the event runs right after Delay, and Duration only holds back what follows: with Delay
  // 0.5 and Duration 1 it runs at 0.5 and the next step begins at 1.5.
  if (step.TweenType == Type::DelayCallback) seq->wait(step.Duration);
}

void TweenScriptComponent::enabled() {
  if (OnEnablePlay) Restart();
}
void TweenScriptComponent::Play() {
  if (seq) seq->play();
}
void TweenScriptComponent::Pause() {
  if (seq) seq->pause();
}
void TweenScriptComponent::Restart() {
  if (seq) seq->restart();
}
void TweenScriptComponent::InitPause() {
  if (seq) seq->rewind();
}
void TweenScriptComponent::AddCallback(engine::Callback<> callback) {
  // Without a sequence the callback joins the last step's event, from which build will take it.
  // With no steps either, it is dropped.
  if (seq)
    seq->call(std::move(callback));
  else if (!Tweens.empty())  // its object was not shown yet
    Tweens.back().Callback.add(std::move(callback));
}
void TweenScriptComponent::SetId(const std::string& id) {
  if (seq) seq->id(id);
}
void TweenScriptComponent::InitSequence() {
  // The old sequence has to go first, or both would move the object. Callbacks added to it and its
  // id are not in Tweens, so they must be given again.
  if (seq) seq->kill();
  build();
}
