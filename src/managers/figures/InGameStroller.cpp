/*
 * Moves a figure to and fro by keeping a time along its road and asking the path for the matching
 * point. appear() must come first: it shows the figure, puts it at the road's end and starts the
 * timer. After that update() walks while the state is Walking and lets decide() choose anew
 * whenever spell() has run out.
 */
#include "managers/figures/InGameStroller.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "framework/Random.hpp"
#include "production/InGamePath.hpp"

#include <algorithm>
#include <cmath>

void InGameStroller::fields(engine::Fields& f) {
  InGameUnit::fields(f);
  f.add<&InGameStroller::roadPath>(this);
}
void InGameStroller::loaded() {
  if (!ani) ani = object.get<engine::Animator>();
}

void InGameStroller::appear() {
  object.setActive(true);
  reverse = false;
  untilNext_ = spell();
  if (!roadPath) {
    ani->speed = 0.8f + 0.1f * float(Random::ofLooks(5));  // those in a row don't blink as one
    return ChangeState(State::Idle);
  }
  // The time has to match the last point of the path; as reverse is false, it then runs down
  // towards the start.
  deltaTime = roadPath->totalTime;
  object.place.setWorldPosition(roadPath->GetPathLast());
  ChangeState(State::Walking);
}

float InGameStroller::spell() const { return float(3 + Random::ofLooks(5)); }
InGameUnit::State InGameStroller::decide() const { return Random::ofLooks(2) ? State::Walking : State::Idle; }

void InGameStroller::update(float seconds) {
  if (!roadPath) return;
  if (state == State::Walking) walk(seconds);
  untilNext_ -= seconds;
  if (untilNext_ > 0) return;
  ChangeState(decide());
  // Drawn after the change of state, because subclasses make the length depend on the new state.
  untilNext_ = spell();
}

void InGameStroller::walk(float seconds) {
  deltaTime += reverse ? seconds : -seconds;
  float all = roadPath->totalTime;
  // Turns at both ends. With 0.1 left and a step of 0.3 the time becomes -0.2, so reverse turns
  // true and the clamp below puts it at 0; the next step leads upwards.
  if (deltaTime <= 0 || deltaTime >= all) reverse = deltaTime <= 0;
  deltaTime = std::clamp(deltaTime, 0.f, all);
  engine::Vec2 before = position(), now = roadPath->GetPathByTime(deltaTime);
  object.place.setWorldPosition(now);
  // Without a step there is no direction to derive, so he keeps the one he has.
  if (now == before) return;
  // On a level way he looks at the viewer.
  engine::Vec2 step = now - before;
  // A way counts as level when its rise is at most a tenth of its width: a step of (10, 0.5) is
  // level, (10, 2) is not.
  if (std::abs(step.y) > std::abs(step.x) / 10) return ChangeDir(before, now);
  ChangeDir(step.x > 0 ? Direction::RightBottom : Direction::LeftBottom);
}
