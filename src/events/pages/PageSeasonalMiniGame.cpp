/*
 * Sets up the page of the game of pairs and keeps its signs true: tickets, tries, lucky points and
 * the buttons that fit the moment, all read from the event record and from game_. OnShowBefore
 * resets what an earlier visit left, subscribes to the record and has a deck prepared; disabled
 * breaks the game off and OnHideAfter gives it up. The two reset buttons lead to PlayReset by
 * different ways of paying. At the end stand a command and a state report for scripts.
 */
#include "events/pages/PageSeasonalMiniGame.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "events/EventData.hpp"
#include "events/pages/MiniGameParts.hpp"
#include "events/pages/MiniGamePopups.hpp"
#include "framework/GameTexts.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/GemPrice.hpp"
#include "ui/widgets/ProgressText.hpp"
#include "ui/widgets/TweenScriptComponent.hpp"

#include <algorithm>

#include <fmt/core.h>
#include <nlohmann/json.hpp>

static KnownScreen<PageSeasonalMiniGame> known{"PageSeasonalMiniGame"};

void PageSeasonalMiniGame::fields(engine::Fields& f) {
  using Page = PageSeasonalMiniGame;
  FullScreenUI::fields(f);
  f.add<&Page::Table, &Page::Fitted, &Page::itemList, &Page::luckyItemList, &Page::boardAnim, &Page::luckyAnim,
        &Page::luckyBoardAnim, &Page::luckyRoot, &Page::moreChanceEfcObj, &Page::moreChanceTween, &Page::luckySlider,
        &Page::luckyText, &Page::chanceText, &Page::startBtnText, &Page::resetGemText, &Page::startBtn, &Page::autoBtn,
        &Page::resetGemBtn, &Page::leaveBtn, &Page::infoBtn, &Page::resetAdsBtn, &Page::matchingEfc,
        &Page::matchingBonusEfc, &Page::GatherCards, &Page::GatherLuckyCards>(this);
}

void PageSeasonalMiniGame::loaded() {
  FullScreenUI::loaded();
  // The general way of closing is off because a running game has to be asked about first; leaveBtn
  // goes through OnClickClose for that.
  DontCloseInteraction = true;
  startBtn->onClick.add({this, &PageSeasonalMiniGame::OnClickStart});
  autoBtn->onClick.add({this, &PageSeasonalMiniGame::OnClickAuto});
  resetGemBtn->onClick.add({this, &PageSeasonalMiniGame::OnClickResetGem});
  // The text is chosen inside the function and not here, since the reason depends on whether a
  // game is running when it is needed.
  explainRefusal(*startBtn, [this] {
    return localized(game_.isRunning() ? "str_seasonal_minigame_reset_desc" : "str_minigame_no_ticket");
  });
  explainRefusal(*autoBtn, [] { return localized("str_minigame_auto"); });
  leaveBtn->onClick.add({this, &PageSeasonalMiniGame::OnClickClose});
  infoBtn->onClick.add({this, [] { GameRoot::UISystem().OpenUI<PopupSeasonalMiniGameInfo>(); }});
  resetAdsBtn->Init({this, &PageSeasonalMiniGame::OnClickResetAds}, QfMaxProp::AdRewardType::SeasonalMinigameReset);
  resetGemText->Set(PairsGame::dealPrice);
  // The range is in points, so the slider takes raw points later on, not a fraction from 0 to 1.
  luckySlider->setRange(0, PairsGame::luckyPrice);
  // The position in the list is the card's index for good; the same index finds its entry in the
  // game's cards, so the lists must not be reordered.
  for (size_t i = 0; i < itemList.size(); ++i) itemList[i]->Init(int(i), {this, &PageSeasonalMiniGame::SelectCard});
  for (size_t i = 0; i < luckyItemList.size(); ++i)
    luckyItemList[i]->Init(int(i), {this, &PageSeasonalMiniGame::SelectLuckyCard});
}

// --- coming and going ---

static bool isItsTutorial() { return GameRoot::TutorialSystem().IsActive(TutorialSystem::Tuto_15); }

void PageSeasonalMiniGame::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  fitTable();
  disposables.clear();
  resetAdsBtn->SetAdsText(localized("str_seasonal_minigame_reset"));
  resetAdsBtn->NoAdsCheck();
  for (auto& hidden : {luckyRoot, moreChanceEfcObj}) hidden->setActive(false);
  for (auto& panel : {matchingEfc, matchingBonusEfc}) panel->object.setActive(false);
  // Keeps mayTurnCards false, so the deck that is shown face up takes no picks.
  selectBlock = true;
  // Clears the lesson's flag at each showing, so SetTutorial has effect only when called after
  // this.
  tutorialMode = isLuckyDraw = isAsking_ = false;

  GameRoot::TutorialSystem().Progress.onChange(disposables, [this](int) { endLesson(); });
  eventRecord().MinigameTicket.subscribe(disposables, [this](int) { showTickets(); });
  // The slider gets its value before the subscription, so a report of the same points finds
  // nothing to animate.
  luckySlider->setValue(float(eventRecord().MinigameLuckyPoint));
  eventRecord().MinigameLuckyPoint.subscribe(disposables, [this](int points) { OnChangeLuckyPoint(points); });
  showChance(0);
  // Comes before showDeck, which reads the curDeckPool of the game. The number of places on the
  // table is passed on.
  game_.prepare(itemList.size(), isItsTutorial());
  showDeck(false);
  showButtons(true);
}

void PageSeasonalMiniGame::disabled() {
  disposables.clear();
  // game_ is a reference into the EventSystem, so it is touched only while GameRoot is running.
  if (GameRoot::isRunning()) game_.breakOff();
}
void PageSeasonalMiniGame::OnHideAfter() {
  // The game belongs to the EventSystem and not to the page, so it has to be told that the visit
  // is over.
  game_.giveUp();
  FullScreenUI::OnHideAfter();
  GameRoot::UISystem().CloseUI<PopupToastSmall>();
  GameRoot::UserData().SyncHUDCurrency(-1);  // what was still on its way to its counter
}

void PageSeasonalMiniGame::OnClickClose() {
  if (!game_.isRunning()) return Hide();
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessageTwoButton>({this, [this](PopupMessageTwoButton& popup) {
                                      popup.Show("", localized("str_seasonal_minigame_exit"),
                                                 {this, &PageSeasonalMiniGame::Hide}, {}, "str_confirm", "str_cancel");
                                    }});
}

// --- buttons and signs ---

void PageSeasonalMiniGame::fitTable() {
  // The sizes read below are right only after the layout has been worked out.
  engine::layoutNow(object);
  auto room = Table->place.size(), needed = Fitted->place.size();
  // The smaller ratio lets the cards fit both ways: a table of 900 by 1200 and cards of 1000 by
  // 1000 give min(0.9, 1.2) = 0.9.
  Fitted->place.setScale(std::min(room.x / needed.x, room.y / needed.y));
}

void PageSeasonalMiniGame::showButtons(bool isIdle) {
  // closeBtn belongs to the idle page and leaveBtn to a running game. While cards are dealt
  // without a game neither is there, nor during the lesson.
  closeBtn->object.setActive(isIdle && !isItsTutorial());
  leaveBtn->object.setActive(game_.isRunning() && !isItsTutorial());
  autoBtn->setInteractable(game_.isRunning());
  // showTickets looks at closeBtn, so it must follow the lines that switch it. The next line then
  // settles startBtn in each case, also in the lesson, when closeBtn is hidden and showTickets
  // leaves startBtn alone.
  showTickets();
  startBtn->setInteractable(isIdle && game_.ticketsLeft() > 0);
  SetResetBtn(isIdle);
}
void PageSeasonalMiniGame::SetResetBtn(bool isIdle) {
  // An idle page offers exactly one of the two resets, a busy one neither.
  bool isFree = eventRecord().IsMinigameResetEnable();
  resetAdsBtn->object.setActive(isIdle && isFree);
  resetGemBtn->object.setActive(isIdle && !isFree);
}

// Who skips it before he has started plays as always.
void PageSeasonalMiniGame::endLesson() {
  // Runs at each change of the tutorial's progress. A game already begun keeps the flag until
  // later, and the buttons are set again because the lesson had hidden some.
  if (!game_.isRunning()) tutorialMode = false;
  showButtons(!game_.isRunning());
}

void PageSeasonalMiniGame::showTickets() {
  startBtnText->setText(fmt::format("{}/1", game_.ticketsLeft()));
  // closeBtn stands for "the page is idle" here. Without the check, a ticket count that changes
  // during a game would switch startBtn on.
  if (closeBtn->object.activeSelf()) startBtn->setInteractable(game_.ticketsLeft() > 0);
}
void PageSeasonalMiniGame::showChance(int count) { chanceText->setText(fmt::format("{}/{}", count, PairsGame::tries)); }

void PageSeasonalMiniGame::OnChangeLuckyPoint(int points) {
  static constexpr const char* tween = "LuckyProgress";
  // A slide still under way is stopped by its name first, or two of them would pull the slider to
  // different values.
  engine::World::current().sequences.killAll(tween);
  luckyText->SetValue(std::to_string(points), std::to_string(PairsGame::luckyPrice));
  float from = luckySlider->value();
  // Only a rise is animated. From 3 to 8 the slider glides for 0.2 seconds, from 8 to 3 it jumps.
  if (from >= float(points)) return luckySlider->setValue(float(points));
  engine::sequence(*this).id(tween).value(from, float(points), 0.2f,
                                          {this, [this](float value) { luckySlider->setValue(value); }});
}

// --- new cards ---

void PageSeasonalMiniGame::OnClickResetGem() {
  if (game_.isRunning()) return;
  // On false nothing was dealt and the player is told that gems are missing; cards move only after
  // the price is paid.
  if (!game_.payForDeal()) return ProjectUtility::InsufficientGem(PairsGame::dealPrice);
  start(PlayReset());
}
void PageSeasonalMiniGame::OnClickResetAds() {
  if (game_.isRunning()) return;
  // The time is noted and a save asked for before the deal is played, so leaving in the middle of
  // the motion does not lose the mark.
  eventRecord().MinigameLastResetTime = TimeSystem::GetCurTime();
  GameRoot::UserData().Save(false);
  start(PlayReset());
}

// --- cards ---

bool PageSeasonalMiniGame::isTurning(const Cards& board) {
  // One card in motion is enough for true; an empty board counts as still.
  return std::ranges::any_of(board, [](auto& card) { return card->IsFlipNow; });
}

// Those for which there is no reward are not on the table.
void PageSeasonalMiniGame::show(Cards& board, const std::vector<PairsGame::Card>& cards) {
  for (size_t i = 0; i < board.size(); ++i)
    if (i < cards.size())
      board[i]->Set(cards[i].reward);
    else
      board[i]->object.setActive(false);
}

void PageSeasonalMiniGame::showDeck(bool isAni) {
  SoundPlayer::Instance()->PlaySound("effect_seasonal_minigame_card_update");
  std::vector<PairsGame::Card> cards;
  // The pool holds bare rewards while show() wants cards, so each is wrapped, with the match mark
  // left at its default.
  for (auto& reward : game_.curDeckPool) cards.push_back({reward});
  show(itemList, cards);
  for (auto& card : itemList) card->SetFlip(true, isAni);
}

static void gather(std::vector<engine::Ref<ItemMiniGame>>& board, engine::Object& middle) {
  static constexpr float time = 0.8f;
  // World coordinates, because the cards and the middle need not share a parent.
  for (auto& card : board) card->gather(middle.place.worldPosition(), time);
}
void PageSeasonalMiniGame::GatherCards() { gather(itemList, *Fitted); }
void PageSeasonalMiniGame::GatherLuckyCards() { gather(luckyItemList, *Fitted); }

// --- for scripts ---

static engine::Command lucky{"lucky", "POINTS",
                             [](const engine::Words& words) { eventRecord().MinigameLuckyPoint = words.whole(0); }};

// Joins places and cards by position and stops at the shorter list, so a board without a game
// gives an empty array. "up" comes from the card on the page and "matched" from the rules, so the
// two can differ while a card turns. Each reward's td must point to a row.
static nlohmann::ordered_json describe(const std::vector<engine::Ref<ItemMiniGame>>& board,
                                       const std::vector<PairsGame::Card>& cards) {
  auto all = nlohmann::ordered_json::array();
  for (size_t i = 0; i < std::min(board.size(), cards.size()); ++i)
    all.push_back({{"row", cards[i].reward.td->index}, {"up", !board[i]->IsBack()}, {"matched", cards[i].isMatched}});
  return all;
}
static engine::StateReport report{"cards", [](nlohmann::ordered_json& into) {
                                    if (!UISystem::exists()) return;
                                    auto* page = UISystem::current().GetUI<PageSeasonalMiniGame>();
                                    // The page can exist without being shown; the report is then
                                    // left as it came.
                                    if (!page || !page->object.active()) return;
                                    into = {{"tries", page->game().chance},
                                            {"board", describe(page->itemList, page->game().cards)},
                                            {"lucky", describe(page->luckyItemList, page->game().lucky)}};
                                  }};
