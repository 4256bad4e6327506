// How a game of pairs goes on the table: each routine shows a part of it.
#include "economy/RewardEffects.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/World.hpp"
#include "events/EventData.hpp"
#include "events/pages/MiniGameParts.hpp"
#include "events/pages/MiniGamePopups.hpp"
#include "events/pages/PageSeasonalMiniGame.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/Gifts.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

using engine::Routine;
using engine::seconds;
using engine::until;

static constexpr double betweenCards = 0.15;

static void sound(const char* name) { SoundPlayer::Instance()->PlaySound(name); }

// Plays a state and waits until it has run through or another state has taken over. The two frames
// give the animator time to enter the state; asked at once, it could still name the former one and
// the wait would end too early. Both arguments are held by value because the routine outlives the
// call.
static Routine played(engine::Ref<engine::Animator> motion, std::string state) {
  motion->play(state);
  co_await engine::nextFrame();
  co_await engine::nextFrame();
  co_await until([motion, state] { return motion->state() != state || motion->normalizedTime() >= 1; });
}

// --- picks ---

void PageSeasonalMiniGame::SelectCard(int idx) {
  if (!game_.isRunning() && closeBtn->object.activeSelf()) return toast("str_minigame_start_first");
  if (!mayTurnCards()) return;
  StopIdleAni();
  // A pick the game refuses still shows that the player is there, so the idle count starts anew,
  // without the text hint.
  if (!game_.pick(idx)) return SetCardIdleCheck(false);
  auto& card = *itemList[size_t(idx)];
  // In the tutorial the cards still face down are filled again after the pick, so that their faces
  // agree with the deck as it is now. This has to come before CardSelect, because Set makes the
  // button active again.
  for (size_t i = 0; tutorialMode && i < game_.cards.size(); ++i)
    if (itemList[i]->IsBack()) itemList[i]->Set(game_.cards[i].reward);
  card.SetFlip(true, true);
  card.CardSelect();
  SetCardIdleCheck(false);
}

void PageSeasonalMiniGame::SelectLuckyCard(int idx) {
  // selectLuckyCard is also the flag: it is -1 until a card is chosen, and a second tap finds it
  // at 0 or more and is dropped.
  if (selectBlock || !isLuckyDraw || selectLuckyCard >= 0 || !game_.pickLucky(idx)) return;
  selectLuckyCard = idx;
}

// --- a game ---

void PageSeasonalMiniGame::OnClickStart() {
  if (!game_.begin(tutorialMode)) return;
  isHinted_ = false;
  showButtons(false);
  // May cut off a finishGame that is still waiting or turning cards; PlayGame ends such turns with
  // KillFlip.
  stopRoutines();
  // A stopped AutoPlay cannot clear its own number, and a number left behind would make
  // OnClickAuto refuse from then on.
  autoProc = 0;
  start(PlayGame());
}

// One whole game: a lucky draw if one is due, the deal, tries until no chance is left, a lucky
// draw if one is due by then, and the end. Taps are blocked throughout, except while playTry or
// PlayLuckyDraw waits for a choice.
Routine PageSeasonalMiniGame::PlayGame() {
  selectBlock = true;
  for (auto& card : itemList) card->KillFlip();
  if (!tutorialMode && PairsGame::isLuckyDue()) co_await PlayLuckyDraw();
  // The old cards must lie face down before the deal is written onto them, or the player would see
  // the new rewards.
  co_await turnDown(betweenCards);
  game_.deal();
  show(itemList, game_.cards);
  co_await mix();
  showExtraTry();
  co_await seconds(0.25);
  while (game_.chance > 0) co_await playTry();
  if (!tutorialMode && PairsGame::isLuckyDue()) {
    // Lets the reward panel of the last try go before the draw opens.
    co_await until([this] { return !matchingEfc->object.activeSelf(); });
    co_await PlayLuckyDraw();
  }
  co_await finishGame();
}

Routine PageSeasonalMiniGame::turnDown(double pause) {
  for (auto& card : itemList) {
    // Cards that need no turn cost no pause either. With three open cards and a pause of 0.15, the
    // turns begin at 0, 0.15 and 0.3 seconds, and the wait ends after about 1 second. A pause of 0
    // turns them all together.
    if (card->IsBack() || !card->object.activeSelf()) continue;
    card->SetFlip(false, true);
    if (pause > 0) co_await seconds(pause);
  }
  co_await until([this] { return !isTurning(itemList); });
}

Routine PageSeasonalMiniGame::mix() {
  sound("effect_seasonal_minigame_card_mix");
  co_await played(boardAnim, "Reset");
}

Routine PageSeasonalMiniGame::playTry() {
  showChance(game_.chance);
  SetCardIdleCheck(!isHinted_);
  selectBlock = false;
  // SelectCard adds the picks, whether the player or AutoPlay calls it.
  co_await until([this] { return game_.picks.size() == 2; });
  selectBlock = true;
  // Copied, so that the two cards stay known whatever the game does with its picks in judge.
  int first = game_.picks[0], second = game_.picks[1];
  // The second card is to be seen before the verdict on it.
  co_await until([this] { return !isTurning(itemList); });

  auto outcome = game_.judge();
  if (outcome.kind != PairsGame::Outcome::Miss) {
    sound("effect_seasonal_minigame_success");
    for (int pick : {first, second}) itemList[size_t(pick)]->SetMatched(true, true);
    co_await seconds(1);
    co_await showMatch(outcome, first);
  } else {
    sound("effect_seasonal_minigame_failure");
    co_await seconds(0.3);
    for (int pick : {first, second}) itemList[size_t(pick)]->SetFlip(false, true);
  }
  // After AllMatch no further try is offered, and showMatch has already waited for the panels.
  if (outcome.kind != PairsGame::Outcome::AllMatch) {
    co_await until([this] { return !matchingEfc->object.activeSelf(); });
    co_await seconds(0.6);
    if (game_.offersExtraTry()) co_await offerExtraTry();
  }
  StopIdleAni();
  // An extra try has to be taken before this point, because PlayGame reads the chance right after
  // the try and ends the game at 0.
  game_.endTry();
}

// A plain Match shows its reward and returns at once. FirstMatch adds a motion, a text and a
// bonus. AllMatch also turns up the cards left over and waits until the panels are gone.
Routine PageSeasonalMiniGame::showMatch(PairsGame::Outcome outcome, int pick) {
  using Outcome = PairsGame::Outcome;
  auto& reward = game_.cards[size_t(pick)].reward;
  if (outcome.kind == Outcome::Match) {
    PlayRewardEfc(reward, false, false);
    co_return;
  }
  bool isFirst = outcome.kind == Outcome::FirstMatch;
  sound("effect_seasonal_minigame_toast");
  co_await played(boardAnim, isFirst ? "FirstMatch" : "AllMatch");
  tell(isFirst ? "str_seasonal_minigame_firstmatch" : "str_seasonal_minigame_allmatch");
  // The bonus is the index of another card, or negative for none. In that case the reward stands
  // in for it, so a first match shows the same reward twice.
  auto& bonus = outcome.bonus >= 0 ? game_.cards[size_t(outcome.bonus)].reward : reward;
  PlayRewardEfc(reward, false, isFirst);
  if (isFirst || outcome.bonus >= 0) PlayRewardEfc(bonus, true, isFirst);
  // Has to follow PlayRewardEfc, since Set puts a panel back in the middle. Currency flies as an
  // effect and uses no panel.
  if (!reward.isCurrency() && !bonus.isCurrency()) {
    matchingEfc->SetPosition(-150);
    matchingBonusEfc->SetPosition(150);
  }
  if (isFirst) co_return;
  for (auto& card : itemList)
    if (card->IsBack()) card->SetFlip(true, true);
  auto isShown = [this] { return matchingEfc->object.activeSelf() || matchingBonusEfc->object.activeSelf(); };
  co_await until([this, isShown] { return !isTurning(itemList) && !isShown(); });
  if (outcome.bonus >= 0) itemList[size_t(outcome.bonus)]->SetMatched(true, true);
  co_await seconds(1);
}

// Waits for the player, and for the ad.
Routine PageSeasonalMiniGame::offerExtraTry() {
  showChance(0);
  // Set before the popup opens and cleared by its closing callback, so the routine goes on whether
  // or not the ad was watched.
  isAsking_ = true;
  int before = game_.chance;
  auto take = [this] { game_.takeExtraTry(); };
  GameRoot::UISystem().OpenUI<PopupMoreChance>({this,
                                                [this, take](PopupMoreChance& popup) {
                                                  popup.Init({this, take});
                                                }},
                                               {this, [this] { isAsking_ = false; }});
  co_await until([this] { return !isAsking_; });
  // The popup gives the try before it closes, so an unchanged chance means that the player
  // declined.
  if (game_.chance == before) co_return;
  showExtraTry();
  co_await seconds(0.4);
}
void PageSeasonalMiniGame::showExtraTry() {
  sound("effect_seasonal_minigame_card_mix_end");
  moreChanceEfcObj->setActive(true);
  moreChanceTween->Restart();
}

// A fast player may begin the next game meanwhile.
Routine PageSeasonalMiniGame::finishGame() {
  // The old game is ended and the next deck chosen before the first wait, because the start button
  // already works during the pause.
  game_.end();
  game_.newDeck(itemList.size());
  showChance(0);
  StopIdleAni();
  autoBtn->setInteractable(false);
  startBtn->setInteractable(!tutorialMode && eventRecord().MinigameTicket > 0);
  co_await seconds(1);
  co_await turnDown(0);
  if (tutorialMode) {
    Hide();
    co_return;
  }
  tell("str_seasonal_minigame_reset_toast");
  showDeck(true);
  showButtons(true);
}

// --- the lucky draw ---

Routine PageSeasonalMiniGame::PlayLuckyDraw() {
  StopIdleAni();
  isLuckyDraw = selectBlock = true;
  selectLuckyCard = -1;
  luckyRoot->setActive(true);
  game_.dealLucky(luckyItemList.size());
  show(luckyItemList, game_.lucky);
  // The lucky cards lie open at first, without a turn, so that the player sees what can be won
  // before they are mixed.
  for (auto& card : luckyItemList) card->SetFlip(true, false);
  sound("effect_seasonal_minigame_lucky_draw");
  co_await played(luckyAnim, "Show");
  co_await seconds(0.5);
  for (auto& card : luckyItemList) card->SetFlip(false, true);
  co_await until([this] { return !isTurning(luckyItemList); });
  game_.mixLucky();
  // Mixed and written anew only while all lie face down, so the index that is picked later matches
  // the order in game_.lucky.
  show(luckyItemList, game_.lucky);
  sound("effect_seasonal_minigame_card_mix");
  co_await played(luckyBoardAnim, "Reset");

  selectBlock = false;
  co_await until([this] { return selectLuckyCard >= 0; });
  selectBlock = true;
  auto& card = *luckyItemList[size_t(selectLuckyCard)];
  MiniGameRewardInfo reward = game_.lucky[size_t(selectLuckyCard)].reward;
  card.SetFlip(true, true);
  co_await until([this] { return !isTurning(luckyItemList); });
  card.SetMatched(true, true);
  // Currency flies from here at once; other rewards wait until the remaining cards are turned up.
  if (reward.isCurrency()) PlayRewardEfc(reward, false, false);
  co_await seconds(1);
  for (auto& other : luckyItemList) {
    // Passes over the chosen card, which is open already.
    if (!other->IsBack()) continue;
    other->SetFlip(true, true);
    co_await seconds(betweenCards);
  }
  co_await until([this] { return !isTurning(luckyItemList); });
  co_await seconds(0.5);
  if (!reward.isCurrency()) PlayRewardEfc(reward, false, false);
  co_await played(luckyAnim, "Hide");
  luckyRoot->setActive(false);
  isAsking_ = true;
  Gifts::showBoxes(game_.luckyBoxes, {this, [this] { isAsking_ = false; }});
  co_await until([this] { return !isAsking_; });
  isLuckyDraw = false;
}

// --- other cards ---

Routine PageSeasonalMiniGame::PlayReset() {
  selectBlock = true;
  showButtons(false);
  // The deck is chosen at once but shown only after the old cards are down and mixed.
  game_.newDeck(itemList.size());
  for (auto& card : itemList) card->KillFlip();
  co_await turnDown(betweenCards);
  co_await mix();
  showDeck(true);
  co_await until([this] { return !isTurning(itemList); });
  co_await seconds(0.1);
  showButtons(true);
}

// --- a helping paw ---

void PageSeasonalMiniGame::OnClickAuto() {
  if (!game_.isRunning() || autoProc) return;
  autoProc = start(AutoPlay());
}
Routine PageSeasonalMiniGame::AutoPlay() {
  while (game_.isRunning() && game_.chance > 0) {
    // Waits frame by frame while taps are blocked. It does not choose a lucky card, so that choice
    // stays with the player.
    if (selectBlock || isLuckyDraw) {
      co_await engine::nextFrame();
      continue;
    }
    SelectCard(game_.autoPick());
    co_await seconds(0.3);
  }
  autoProc = 0;
}

// Counts full seconds since the last restart. With mayHint the text comes once at 5 and the cards
// move at 5, 10, 20 and 30; without it they move at 10, 20 and 30. The loop has no end of its own
// and runs until it is stopped.
Routine PageSeasonalMiniGame::CardIdleCheck(bool mayHint) {
  static constexpr int hintAfter = 5, every = 10;
  for (int waited = 1;; ++waited) {
    co_await seconds(1);
    bool hints = mayHint && waited == hintAfter;
    if (!hints && waited % every != 0) continue;
    if (hints) {
      tell("str_seasonal_minigame_reset_desc");
      // playTry reads this, so the text comes at most once in a game.
      isHinted_ = true;
    }
    for (auto& card : itemList)
      if (card->IsBack()) card->SetIdleAnim(true);
  }
}
void PageSeasonalMiniGame::SetCardIdleCheck(bool mayHint) {
  // The former count must stop first, or two would run side by side.
  StopIdleAni();
  cardIdleProc = start(CardIdleCheck(mayHint));
}
void PageSeasonalMiniGame::StopIdleAni() {
  engine::World::current().routines.stop(cardIdleProc);
  for (auto& card : itemList) card->SetIdleAnim(false);
}

// --- rewards ---

// They are the player's already.
void PageSeasonalMiniGame::PlayRewardEfc(const MiniGameRewardInfo& reward, bool isBonus, bool isFirst) {
  auto& panel = isBonus ? *matchingBonusEfc : *matchingEfc;
  if (!reward.isCurrency()) return panel.Set(isFirst, reward);
  static constexpr float below = -280;
  // A bonus starts 280 lower than the reward, so that the two effects do not cover each other.
  ProjectUtility::PlayGoodsEffect(reward.type(), reward.index(), reward.amount(),
                                  {.startPos = Fitted->place.toWorld({0, isBonus ? below : 0}), .reward = false});
}
