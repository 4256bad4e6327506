/*
 * Runs the page on which the player feeds a tree, gains levels and collects the gifts of a guest.
 * OnClickFeed only hands the feeding to the event system; the subscriptions to points, level, feed
 * and remaining time then redraw what has changed. OnShowBefore fetches the user data first and
 * subscribes last, because the handlers rely on userData, the rows and oldLevel. Two flags keep
 * motions apart: isPlayLvUpAni bars feeding during a celebration, and isPlayFeedAni keeps the
 * eating motion from starting over.
 */
#include "events/pages/PageEventOnetime.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "events/pages/GuestPopups.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/popups/Toasts.hpp"

#include <fmt/core.h>

static KnownScreen<PageEventOnetime> known{"PageEventOnetime"};

static constexpr float levelUpTime = 2.5f, feedAniInterval = 0.2f, timeToPopup = 3;

static OneTimeEventSystem& guests() { return GameRoot::OneTimeEventSystem(); }

void PageEventOnetime::fields(engine::Fields& f) {
  using Page = PageEventOnetime;
  FullScreenUI::fields(f);
  f.add<&Page::bgRoot, &Page::woodImg, &Page::PillarImg, &Page::HeadImg, &Page::FrontImg, &Page::charParent,
        &Page::titleText, &Page::timeText, &Page::catScriptText, &Page::levelText, &Page::expText, &Page::feedText,
        &Page::infoBtn, &Page::treeAnim, &Page::treeCutObjList, &Page::itemList, &Page::expSlider, &Page::feedBtn,
        &Page::levelObj, &Page::maxLevelObj, &Page::feedImg, &Page::OnLevelupAniEvent>(this);
}
void PageEventOnetime::loaded() {
  FullScreenUI::loaded();
  rows_ = Rows(*itemList);
  infoBtn->onClick.add({this, [] { GameRoot::UISystem().OpenUI<PopupHelpInfoEventOnetime>(); }});
  feedBtn->OnPressed.add({this, &PageEventOnetime::OnClickFeed});
  explainRefusal(*feedBtn->object.get<engine::Button>(), [this] {
    bool isLast = userData && userData->Level >= OneTimeEventSystem::MaxLevel();
    if (isLast && isPlayLvUpAni) return std::string();  // a window is about to say it
    return isLast ? localized("str_onetime_line_10")
                  : localized("str_onetime_info_popup_desc_1", localized("str_onetime_event_item_name_1"));
  });
}

void PageEventOnetime::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  userData = guests().CurUserData();
  // stopRoutines can cut off celebrate or chew before they clear their flags, and a flag left on
  // would block feeding or the eating motion.
  isPlayLvUpAni = isPlayFeedAni = false;
  // Without user data nothing is prepared, and OnShowAfter closes the page again.
  if (!userData) return;
  stopRoutines();
  RefreshText();
  LoadChar();

  std::vector<const Quenfel::OneTimeEventRewardData*> gifts;
  // A level without a table row is left out and leaves no gap in the list.
  for (int level = 1; level <= OneTimeEventSystem::MaxLevel(); ++level)
    if (auto* row = OneTimeEventSystem::rewardOf(level)) gifts.push_back(row);
  rows_.show(gifts, [this](ItemEventOnetime& row, auto* gift) {
    row.Set(*gift, {this, &PageEventOnetime::RefreshItemList});
  });

  // Set before subscribing, so that a report of the level already reached counts as no change and
  // starts no celebration.
  oldLevel = userData->Level;
  OnLevelupAniEvent();
  treeAnim->play(oldLevel < OneTimeEventSystem::MaxLevel() ? "Idle" : "AllClearIdle");
  // The subscriptions of the last showing must go, or one change would be handled twice.
  disposables.clear();
  userData->Point.subscribe(disposables, [this](int points) { OnChangePoint(points); });
  userData->Level.subscribe(disposables, [this](int level) { OnChangeLv(level); });
  userData->SavePoint.subscribe(disposables, [this](int points) { OnChangeSavePoint(points); });
  guests().RemindTimeProp.subscribe(disposables, [this](int seconds) { OnChangeRemainTime(seconds); });
}

// Who leaves before the last words hears them outside.
void PageEventOnetime::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  auto& ui = GameRoot::UISystem();
  // The flag still being on tells that celebrate has not opened the closing window yet. The
  // callback holds the UI system and not the page, so it does not depend on the page staying
  // alive.
  if (isPlayLvUpAni && userData->Level >= OneTimeEventSystem::MaxLevel())
    GameRoot::WaitNoPopupCallback({&ui, [&ui] { ui.OpenUI<PopupEventOnetimeClear>(); }}, 0);
}

void PageEventOnetime::OnShowAfter() {
  FullScreenUI::OnShowAfter();
  if (!userData) return Hide();  // nobody is here
  auto& user = GameRoot::UserData();
  // The value -1 marks a record not yet written, so the help opens by itself on the first visit
  // only.
  if (user.GetRecordValue(Config::RecordKeys::OpenOneTimePageFirst) == -1) {
    user.SetRecordValue(Config::RecordKeys::OpenOneTimePageFirst, 1);
    GameRoot::UISystem().OpenUI<PopupHelpInfoEventOnetime>();
  }
  guests().SendEnterLog();
}

void PageEventOnetime::RefreshText() {
  if (!guests().CurEvent()) return;
  titleText->setText(guestTitle(*guests().CurEvent()));
  if (!userData) return;
  showLevel(userData->Level);
  speak();
}

// The edition brings its own guest, tree and place.
void PageEventOnetime::LoadChar() {
  auto& edition = *guests().CurEvent();
  bgRoot->setSprite(Config::GetOneTimeImage(edition.background_prefab));
  if (auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(edition.card_idx))
    charParent->setSprite(card->ui_character);
  auto part = [&edition](const char* name) {
    // Card 7 and the part Trunk give EventOnetime_Tree_07_Trunk, with the number filled up to two
    // digits.
    return Config::GetOneTimeImage(fmt::format("EventOnetime_Tree_{:02}_{}", edition.card_idx, name));
  };
  woodImg->setSprite(part("Piece"));
  PillarImg->setSprite(part("Trunk"));
  HeadImg->setSprite(part("Head_Back"));
  FrontImg->setSprite(part("Head_Front"));
  for (auto& piece : treeCutObjList) piece->setSprite(part("Piece"));
}

void PageEventOnetime::OnLevelupAniEvent() {
  // One piece is cut for each level gained: none at level 1, and pieces 0, 1 and 2 at level 4.
  for (size_t i = 0; i < treeCutObjList.size(); ++i)
    treeCutObjList[i]->object.setActive(userData && int(i) < userData->Level - 1);
}
// The rows call this after a claim, and OnChangeLv after a new level.
void PageEventOnetime::RefreshItemList() {
  for (size_t i = 0; userData && i < rows_.size(); ++i) rows_[i].OnLevelUp(userData->Level);
}

// --- what changes ---

void PageEventOnetime::OnChangeRemainTime(int seconds) {
  timeText->setText(localized("str_event_remaining_time", ProjectUtility::GetTimeStringFormattingShort(seconds)));
  // Closes the page as soon as less than a second is left.
  if (seconds < 1) Hide();
}

void PageEventOnetime::OnChangeSavePoint(int points) {
  bool isLast = userData->Level >= OneTimeEventSystem::MaxLevel();
  feedImg->setActive(!isLast);
  feedText->setText(isLast ? localized("str_max") : fmt::format("{}/1", points));
  // At the last level the button stays off even if there is feed left.
  bool canFeed = points > 0 && !isLast;
  feedBtn->setInteractable(canFeed);
  if (!canFeed) feedBtn->OnCancel();
}

void PageEventOnetime::OnChangePoint(int points) {
  // The goal belongs to the current level, so showLevel calls this again: 10 points read as 10/20
  // may become 10/50 after a rise.
  auto* row = OneTimeEventSystem::rewardOf(userData->Level);
  int needed = row ? row->mission_count : 0;
  expText->setText(fmt::format("{}/{}", points, needed));
  expSlider->set(float(points), float(needed));
}

void PageEventOnetime::speak() {
  auto* row = OneTimeEventSystem::rewardOf(userData->Level);
  catScriptText->setText(row ? localized(row->name) : "");
}
void PageEventOnetime::showLevel(int level) {
  levelText->setText(std::to_string(level));
  bool isLast = level >= OneTimeEventSystem::MaxLevel();
  maxLevelObj->setActive(isLast);
  levelObj->setActive(!isLast);
  OnChangePoint(userData->Point);
}

void PageEventOnetime::OnChangeLv(int level) {
  showLevel(level);
  if (level == oldLevel) return;
  // Stored before anything is played, so that a second report of the same level does not celebrate
  // again.
  oldLevel = level;
  RefreshItemList();
  bool isLast = level >= OneTimeEventSystem::MaxLevel();
  treeAnim->play(isLast ? "AllClearShow" : "LevelUp");
  charParent->object.get<engine::Animator>()->play("Tada");
  SoundPlayer::Instance()->PlaySound("effect_level_up");
  // Only the level has changed, not the feed, so at the last level the feed button has to be
  // redrawn by hand to show the maximum.
  isLast ? OnChangeSavePoint(userData->SavePoint) : speak();  // the last words have a window of their own
  start(celebrate(isLast));
}

// Nothing is fed meanwhile.
engine::Routine PageEventOnetime::celebrate(bool isLast) {
  isPlayLvUpAni = true;
  co_await engine::seconds(isLast ? timeToPopup : levelUpTime);
  isPlayLvUpAni = false;
  // speak was held back in OnChangeLv for the last level and runs when this window closes.
  if (isLast) GameRoot::UISystem().OpenUI<PopupEventOnetimeClear>({}, {this, &PageEventOnetime::speak});
}

// --- feeding ---

void PageEventOnetime::OnClickFeed() {
  // A press during the celebration is dropped before any feed is used.
  if (isPlayLvUpAni) return;
  guests().FeedTree();
  // FeedTree can raise the level and start a celebration by way of OnChangeLv, so the flag is read
  // again here; otherwise Working would replace the level-up motion.
  if (!isPlayFeedAni && !isPlayLvUpAni) start(chew());
}
engine::Routine PageEventOnetime::chew() {
  isPlayFeedAni = true;
  treeAnim->play("Working");
  charParent->object.get<engine::Animator>()->play("Eat");
  // Feedings within these 0.2 seconds still count but share one motion.
  co_await engine::seconds(feedAniInterval);
  isPlayFeedAni = false;
}
