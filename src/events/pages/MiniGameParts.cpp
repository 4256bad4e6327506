/*
 * Moves and draws the parts of the pairs game: cards that flip, glow and glide, a table that
 * passes a tap to the nearest card, and a panel that shows a reward. What a card is, face down or
 * matched, is not stored apart but read from which of its objects are active. Init gives a card
 * its index and callback, Set its reward, and SetFlip turns it, with IsFlipNow true while an
 * animated turn runs.
 */
#include "events/pages/MiniGameParts.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/PageSeasonalMiniGame.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "framework/tables/EventTables.hpp"
#include "game/GameRoot.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

#include <limits>

#include <fmt/core.h>

using engine::Ease;

static engine::Known<ItemMiniGame> card{"ItemMiniGame"};
static engine::Known<CardTable> table{"CardTable"};
static engine::Known<ItemRewardMinigame> panel{"ItemRewardMinigame"};

// --- a card ---

void ItemMiniGame::fields(engine::Fields& f) {
  using Card = ItemMiniGame;
  f.add<&Card::Turned, &Card::article, &Card::cardBtn, &Card::cardBack, &Card::matchingFxObj, &Card::matchingIdleObj,
        &Card::idleTween>(this);
}
void ItemMiniGame::loaded() {
  cardBtn->onClick.add({this, [this] {
                          // A matched card ignores taps whatever the state of its button.
                          if (!isMatched()) selectEvent(Index);
                        }});
}
// A card switched off in mid-motion would come back narrowed or away from its place, so both
// motions end here and the card is put back.
void ItemMiniGame::disabled() {
  KillFlip();
  if (way_) way_->kill();
  object.place.setOffset({});
}

void ItemMiniGame::Init(int idx, engine::Callback<int> select) {
  Index = idx;
  selectEvent = std::move(select);
}

void ItemMiniGame::Set(const MiniGameRewardInfo& info) {
  object.setActive(true);
  int theme = GameRoot::EventSystem().CurOpenedEventTheme();
  std::string back = Config::GetSeasonalImage(fmt::format("Seasonal_CardBack_{}", theme));
  if (!back.empty()) cardBack->setSprite(back);
  article->Set(info.type(), info.index(), info.td->mini_reward_value, info.td->mini_reward_icon);
  bool isMoney = info.isCurrency() && info.index() == Config::CurrencyID::Money;
  // Comes after article->Set so that the short form has the last word on the count.
  if (isMoney) article->Count->setText(QfUtility::CalculateMoneyToShortString(info.amount()));
  cardBtn->setInteractable(true);
  SetMatched(false);
  SetIdleAnim(false);
}

bool ItemMiniGame::isMatched() const { return matchingIdleObj->activeSelf(); }
void ItemMiniGame::SetMatched(bool on, bool celebrates) {
  matchingIdleObj->setActive(on);
  matchingFxObj->setActive(on && celebrates);
}

bool ItemMiniGame::IsBack() const { return cardBack->object.activeSelf(); }
void ItemMiniGame::showBack(bool on) {
  cardBack->object.setActive(on);
  // Lying face down also ends the match, so isMatched turns false along with it.
  if (on) SetMatched(false);
}

void ItemMiniGame::SetFlip(bool front, bool isAni) {
  // Two turns at once would pull at the same scale.
  KillFlip();
  if (!front) cardBtn->setInteractable(true);
  if (!isAni) return showBack(!front);
  IsFlipNow = true;
  // The card narrows to nothing, changes its face while its width is 0, widens again and ends with
  // a small squeeze. That takes 0.25 + 0.25 + 0.1 + 0.1 = 0.7 seconds, and IsFlipNow falls only at
  // the very end.
  flipSeq = &engine::sequence(*this)
                 .scale(*Turned, {0, 1}, 0.25f, Ease::InOutQuint)
                 .call({this, [this, front] { showBack(!front); }})
                 .scale(*Turned, {1, 1}, 0.25f, Ease::InOutQuint)
                 .scale(*Turned, {0.85f, 1}, 0.1f, Ease::InCubic)
                 .scale(*Turned, {1, 1}, 0.1f, Ease::OutCubic)
                 .call({this, [this] { IsFlipNow = false; }});
}
void ItemMiniGame::KillFlip() {
  if (flipSeq) flipSeq->kill();
  // Flag and width are restored by hand, since a turn stopped midway does not get to the steps
  // that would do it.
  IsFlipNow = false;
  Turned->place.setScale(1);
}

void ItemMiniGame::SetIdleAnim(bool start) { start ? idleTween->Restart() : idleTween->InitPause(); }
void ItemMiniGame::CardSelect() { cardBtn->setInteractable(false); }

void ItemMiniGame::gather(engine::Vec2 pixel, float time) {
  if (way_) way_->kill();
  // The card must stand at its own place before the way is measured, or the rest of an earlier
  // glide would be counted in.
  object.place.setOffset({});
  auto& parent = object.parent()->place;
  engine::Vec2 way = parent.toLocal(pixel) - parent.toLocal(object.place.worldPosition());
  auto go = [this, way](float share) { object.place.setOffset(way * share); };
  // With a time of 1 the card takes 0.4 seconds to get there, stays 0.15 and returns in 0.4.
  // OutBack carries it slightly past its place before it settles.
  way_ = &engine::sequence(*this)
              .value(0, 1, time * 0.4f, {this, go}, Ease::InOutQuad)
              .wait(time * 0.15f)
              .value(1, 0, time * 0.4f, {this, go}, Ease::OutBack);
}

ItemMiniGame* CardTable::cardAt(engine::Vec2 pixel) const {
  ItemMiniGame* nearest = nullptr;
  float least = std::numeric_limits<float>::max();
  for (auto* card : object.below<ItemMiniGame>(false)) {
    engine::Box box = engine::Screen::current().boxOf(card->object);
    // A direct hit wins even when that card cannot be turned, so a tap on an open card does not
    // turn its neighbour. Only a tap between cards looks for the nearest one with an active
    // button, and the result is null when there is none.
    if (box.contains(pixel)) return card;
    float away = distance(box.center(), pixel);
    if (!card->cardBtn->interactable() || away >= least) continue;
    nearest = card;
    least = away;
  }
  return nearest;
}
bool CardTable::answers(const engine::Pointer& pointer) const {
  auto* card = cardAt(pointer.position);
  // Needs the table to lie below a PageSeasonalMiniGame, which decides whether cards may be turned
  // at all.
  return card && card->cardBtn->interactable() && object.above<PageSeasonalMiniGame>()->mayTurnCards();
}
void CardTable::pointerClick(const engine::Pointer& pointer) {
  if (auto* card = cardAt(pointer.position)) card->cardBtn->click();
}

// --- a reward ---

void ItemRewardMinigame::fields(engine::Fields& f) {
  f.add<&ItemRewardMinigame::item, &ItemRewardMinigame::anim, &ItemRewardMinigame::StartFlying>(this);
}

void ItemRewardMinigame::Set(bool isFirst, const MiniGameRewardInfo& reward) {
  // A goSoon still waiting from the last reward would hide the panel soon after it is shown again.
  stopRoutines();
  // Back to the middle, so a caller that wants the panel aside must call SetPosition after Set.
  SetPosition(0);
  object.setActive(true);
  item->Set(reward.type(), reward.index(), reward.td->mini_reward_value, reward.td->mini_reward_icon);
  anim->play(isFirst ? "First" : "Matching");
}
void ItemRewardMinigame::SetPosition(float posX) { object.place.setOffset({posX, 0}); }

void ItemRewardMinigame::StartFlying() { start(goSoon()); }
engine::Routine ItemRewardMinigame::goSoon() {
  co_await engine::seconds(0.3);
  object.setActive(false);
}
