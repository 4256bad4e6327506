/*
 * Keeps a hand on the centre of an object's button in every late update, and sets its alpha from
 * the tutorial's signal while the effect is enabled.
 */
#include "stage/effects/GuideHands.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Canvas.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

static engine::Known<GuideHands> known{"GuideHands"};

void GuideHands::Play(engine::Vec2 worldPos, engine::Object* followTrans) {
  enableTween = false;
  Effect::Play(worldPos, followTrans);
}
void GuideHands::enabled() {
  GameRoot::TutorialSystem().TutoStart.subscribe(tutorials_, [this](bool runs) { object.alpha = runs ? 0 : 1; });
}
void GuideHands::lateUpdate(float seconds) {
  Effect::lateUpdate(seconds);
  // Without an object to follow, the hand is left where it stands.
  if (!FollowTrans) return;
  auto& button = FollowTrans->place;
  object.place.setWorldPosition(button.toWorld(button.box().center()));
}
void GuideHands::ChangeDepth(int depth) {
  if (auto* canvas = object.get<engine::Canvas>()) canvas->order = depth;
}
