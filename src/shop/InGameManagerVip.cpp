/*
 * Moves the visitor along roadPath with one clock, deltaTime, which runs forward on the way to the
 * sawmill and backward on the way to the car. He registers when loaded and stays hidden until
 * StarWalking or Arrive. Back at the start of the path he hides again and calls VipUpCar, which
 * lets the visit go on.
 */
#include "shop/InGameManagerVip.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "game/GameRoot.hpp"
#include "production/InGamePath.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

static engine::Known<InGameManagerVip> known{"InGameManagerVip"};

void InGameManagerVip::fields(engine::Fields& f) {
  InGameUnit::fields(f);
  f.add<&InGameManagerVip::roadPath, &InGameManagerVip::emojiRoot, &InGameManagerVip::emojiHappy,
        &InGameManagerVip::emojiSad, &InGameManagerVip::OnClickVip>(this);
}
void InGameManagerVip::loaded() {
  auto& abilities = GameRoot::AdsAbilitySystem();
  abilities.RegisterVipManager(*this);
  abilities.AddAbsAbilityStateListener(AdsAbilitySystem::Vip, offer_,
                                       [this](AdAbilityState now) { clickable = now == AdAbilityState::Show; });
  object.setActive(false);
}

void InGameManagerVip::StarWalking() {
  reverse = false;
  deltaTime = 0;
  emojiRoot->setActive(false);
  object.place.setWorldPosition(roadPath->GetPathFirst());
  object.setActive(true);
  ChangeState(State::Walking);
}

void InGameManagerVip::Arrive() {
  StarWalking();
  // Puts the clock at the end of the path; update(0) then places him there and makes him idle.
  // StarWalking must come first, as update does nothing unless he is walking.
  deltaTime = roadPath->totalTime;
  update(0);
}

void InGameManagerVip::EndWalking(bool happy) {
  if (!object.active()) return;
  // The clock is not reset: sent home after 3 of 10 seconds, he needs 3 seconds back.
  reverse = true;
  emojiRoot->setActive(true);
  emojiHappy->setActive(happy);
  emojiSad->setActive(!happy);
  ChangeState(State::Walking);
}

void InGameManagerVip::update(float seconds) {
  if (state != State::Walking) return;
  // The clamp makes the exact comparisons below work: 4.9 plus 0.2 on a path of 5 seconds gives 5,
  // not 5.1.
  deltaTime = std::clamp(deltaTime + (reverse ? -seconds : seconds), 0.f, roadPath->totalTime);
  engine::Vec2 before = position(), now = roadPath->GetPathByTime(deltaTime);
  if (now != before) ChangeDir(before, now);
  object.place.setWorldPosition(now);
  if (reverse && deltaTime == 0) {
    ChangeState(State::Idle);
    object.setActive(false);
    GameRoot::AdsAbilitySystem().VipUpCar();
  } else if (!reverse && deltaTime == roadPath->totalTime) {
    ChangeState(State::Idle);
  }
}

void InGameManagerVip::OnClickVip() {
  meow();
  // During a tutorial a tap opens the offer even if its state is not Show.
  if (clickable || GameRoot::TutorialSystem().IsActive()) Clicked.run();
}
