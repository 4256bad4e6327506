/*
 * Holds four independent parts for a HUD: one moves itself after a pause, the others switch marks,
 * pictures and texts when they are told to or tapped. They share no state.
 */
#include "ui/hud/HudWidgets.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

static engine::Known<HudPositionChange> place{"HudPositionChange"};
static engine::Known<HudStarRewardComponent> star{"HudStarRewardComponent"};
static engine::Known<HudTokenObject> token{"HudTokenObject"};
static engine::Known<HudCardBoxComponent> box{"HudCardBoxComponent"};

void HudPositionChange::fields(engine::Fields& f) {
  f.add<&HudPositionChange::MainVec, &HudPositionChange::SeasonalVec>(this);
}
void HudPositionChange::enabled() {
  // The kind of game is asked when the half second is over, not when the part is enabled.
  rePositionProc = &engine::sequence(*this).wait(0.5f).call(
      {this, [this] { object.place.setPosition(GameRoot::isEvent() ? SeasonalVec : MainVec); }});
}
void HudPositionChange::disabled() {
  // Stops a move that is still waiting; enabling the part again starts a new wait of its own.
  if (rePositionProc) rePositionProc->kill();
}

void HudStarRewardComponent::fields(engine::Fields& f) {
  f.add<&HudStarRewardComponent::rewardImg, &HudStarRewardComponent::checkObj, &HudStarRewardComponent::RedDot>(this);
}
void HudStarRewardComponent::SetState(StarRewardState state) {
  // Being told the same state again doesn't restart the motions. curState begins as None, so the
  // first Disable still gets through and clears both marks.
  if (curState == state) return;
  curState = state;
  // The motions rest in every state but Enable, so a reward that was received stands still under
  // its tick.
  for (auto* motion : rewardImg->object.below<TweenScriptComponent>())
    state == StarRewardState::Enable ? motion->Play() : motion->Pause();
  checkObj->setActive(state == StarRewardState::Receive);
  RedDot->setActive(state == StarRewardState::Enable);
}

void HudTokenObject::fields(engine::Fields& f) { f.add<&HudTokenObject::TokenIcon, &HudTokenObject::RemainTime>(this); }
void HudTokenObject::InitMarcketing() {
  SpriteName = "HUD_Bg_Hot_02";
  TokenIcon->setSprite(SpriteName.get());
}
void HudTokenObject::SetRemainTime(int seconds) {
  // Zero is still written; only a negative time leaves the old text.
  if (seconds >= 0) RemainTime->setText(ProjectUtility::GetTimeStringFormattingTwoDigit(seconds));
}

void HudCardBoxComponent::fields(engine::Fields& f) { f.add<&HudCardBoxComponent::adObject>(this); }
void HudCardBoxComponent::loaded() {
  // The button is optional: a box without one is marked as tapped only by a direct call of
  // OnClickBox.
  if (auto* button = object.get<engine::Button>()) button->onClick.add({this, &HudCardBoxComponent::OnClickBox});
}
void HudCardBoxComponent::ShowAdObj(bool on) { adObject->setActive(on); }
