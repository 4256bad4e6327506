/*
 * Places an effect, lets it follow an object and hands it back to EffectSystem when its "Show"
 * animation has played through or its set time is up.
 */
#include "stage/Effect.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "stage/EffectSystem.hpp"

void Effect::fields(engine::Fields& f) { f.add<&Effect::ani, &Effect::enableTween>(this); }
void Effect::loaded() {
  if (!ani) ani = object.get<engine::Animator>();
}

void Effect::Play(engine::Vec2 worldPos, engine::Object* followTrans) {
  object.place.setWorldPosition(worldPos);
  FollowTrans = followTrans;
  // A replayed effect still carries the timer of its last use. SetAutoRemove must therefore come
  // after Play, as it does in an OnLoad callback.
  autoRemove_ = false;
  deltaTime_ = 0;
  if (enableTween && ani) ani->play("Show");
}

void Effect::SetAutoRemove(bool value, float time) {
  autoRemove_ = value;
  targetTime_ = time;
}
void Effect::OnForceCollect() { GameRoot::EffectSystem().ReturnMultiEffect(*this); }

void Effect::lateUpdate(float seconds) {
  if (FollowTrans) object.place.setWorldPosition(FollowTrans->place.worldPosition());
  deltaTime_ += seconds;
  bool played = enableTween && ani && ani->isPlayedThrough("Show");
  if (played || (autoRemove_ && deltaTime_ >= targetTime_)) OnForceCollect();
}
