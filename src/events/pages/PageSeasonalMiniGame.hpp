// The event's game of pairs. PairsGame knows the rules; the page shows what it says, in its own time, and takes the
// player's picks. Between two games it shows what can be won.
#pragma once
#include "engine/Property.hpp"
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "events/EventSystem.hpp"
#include "events/PairsGame.hpp"
#include "game/GameRoot.hpp"
#include "ui/popups/PageBases.hpp"

class AdsButton;
class GemPrice;
class ItemMiniGame;
class ItemRewardMinigame;
class ProgressText;
class TweenScriptComponent;

class PageSeasonalMiniGame : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageSeasonalMiniGame"};

  engine::Ref<engine::Object> Table, Fitted;  // the cards fill the table
  std::vector<engine::Ref<ItemMiniGame>> itemList, luckyItemList;
  engine::Ref<engine::Animator> boardAnim, luckyAnim, luckyBoardAnim;
  engine::Ref<engine::Object> luckyRoot, moreChanceEfcObj;
  engine::Ref<TweenScriptComponent> moreChanceTween;
  engine::Ref<engine::Slider> luckySlider;
  engine::Ref<ProgressText> luckyText;
  engine::Ref<engine::Text> chanceText, startBtnText;
  engine::Ref<GemPrice> resetGemText;
  engine::Ref<engine::Button> startBtn, autoBtn, resetGemBtn, leaveBtn, infoBtn;
  engine::Ref<AdsButton> resetAdsBtn;
  engine::Ref<ItemRewardMinigame> matchingEfc, matchingBonusEfc;

  void SetTutorial() { tutorialMode = true; }  // the next game is won by turning six cards
  void OnClickStart();
  void OnClickAuto();
  void OnClickResetGem();
  void OnClickResetAds();
  void OnClickClose();  // during a game it asks first
  void SelectCard(int idx);
  void SelectLuckyCard(int idx);
  bool mayTurnCards() const { return !selectBlock && game_.isRunning(); }
  const PairsGame& game() const { return game_; }

  // Called by the motions of the boards.
  void GatherCards();
  void GatherLuckyCards();

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override;

private:
  using Cards = std::vector<engine::Ref<ItemMiniGame>>;
  // --- buttons and signs ---
  void fitTable();
  void showButtons(bool isIdle);  // or a game runs, or cards are dealt
  void SetResetBtn(bool isIdle);
  void endLesson();
  void showTickets();
  void OnChangeLuckyPoint(int points);
  void showChance(int count);

  // --- cards ---
  void showDeck(bool isAni);  // of the next game, face up
  static void show(Cards& board, const std::vector<PairsGame::Card>& cards);
  static bool isTurning(const Cards& board);
  engine::Routine turnDown(double pause);
  engine::Routine mix();

  // --- MiniGamePlay.cpp: what takes its time ---
  engine::Routine PlayGame();
  engine::Routine playTry();
  engine::Routine showMatch(PairsGame::Outcome outcome, int pick);
  engine::Routine offerExtraTry();
  engine::Routine finishGame();
  engine::Routine PlayLuckyDraw();
  engine::Routine PlayReset();
  engine::Routine AutoPlay();
  engine::Routine CardIdleCheck(bool mayHint);
  void SetCardIdleCheck(bool mayHint);
  void StopIdleAni();
  void PlayRewardEfc(const MiniGameRewardInfo& reward, bool isBonus, bool isFirst);
  void showExtraTry();

  PairsGame& game_ = GameRoot::EventSystem().Pairs;
  bool selectBlock = true, tutorialMode = false, isLuckyDraw = false, isHinted_ = false, isAsking_ = false;
  int selectLuckyCard = -1;
  engine::RoutineId autoProc = 0, cardIdleProc = 0;
  engine::Subscriptions disposables;
};
