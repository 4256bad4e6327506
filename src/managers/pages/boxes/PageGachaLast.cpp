/*
 * Runs the opening of a card box as a chain of states. Show fills the grid in advance and
 * OnShowAfter lets taps in; the first tap starts PlayRewardAnimation, which reveals the cards one
 * by one and hands over to PlayGrid, and OpenComplete ends the chain. OnClickSkip reads the same
 * state to decide whether a tap hurries a motion, frees the waiting routine through clickNext or
 * closes the page. The page for a new manager opens on top in between, and the routine waits until
 * it is gone.
 */
#include "managers/pages/boxes/PageGachaLast.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

static KnownScreen<PageGachaLast> known{"PageGachaLast", [](PageGachaLast& page) {
                                          page.Show(Config::ShopProductIdx::FreeBox, {{1, 3}, {2, 1}});
                                        }};
static KnownScreen<PageDoctorNew> knownDoctor{"PageDoctorNew", [](PageDoctorNew& page) { page.Init(1); }};

void PageGachaLast::fields(engine::Fields& f) {
  using Page = PageGachaLast;
  UIBase::fields(f);
  f.add<&Page::CardBoxObj, &Page::cardItem, &Page::gridItemList, &Page::countText, &Page::SkipBtn, &Page::ConfirmBtn>(
      this);
}
void PageGachaLast::loaded() {
  UIBase::loaded();
  grid_ = Rows<ItemCardGacha>(*gridItemList);
  SkipBtn->onClick.add({this, &PageGachaLast::OnClickSkip});
  ConfirmBtn->onClick.add({this, &PageGachaLast::Hide});
}

// A manager counts as new as long as FindManagerCardData returns null. The answer is asked for
// again when the card is turned, not kept from Show.
static bool isNewManager(int manager) { return !ManagerCardSystem::FindManagerCardData(manager); }
static bool isTrained(int manager) { return GameRoot::ManagerCardSystem().IsManagerMaxLevel(manager); }

void PageGachaLast::Show(int shopIdx, const std::map<int, int>& rewardData) {
  // A routine left from an earlier box would go on changing the state and the card, so it ends
  // before anything is filled.
  stopRoutines();
  state = GachaState::Show;
  reward = rewardData;
  // Keeps the last four digits and pads them to two: 10003 gives Box_03.
  CardBoxObj->Set(formatText("Box_{0:D2}", shopIdx % 10000));
  // Counts managers, not their cards: {1: 3, 2: 1} shows 2.
  countText->setText(std::to_string(reward.size()));
  ConfirmBtn->object.setActive(false);
  // The cells take the order of the map, by rising manager index; eachMaxManager counts on that.
  grid_.show(reward, [](ItemCardGacha& cell, auto& cards) {
    cell.SetManager(cards.first, cards.second, isNewManager(cards.first));
    cell.materialObj->setActive(false);
  });
}
void PageGachaLast::OnShowAfter() {
  UIBase::OnShowAfter();
  // Until this point a tap falls to the default case of OnClickSkip and starts nothing.
  if (state == GachaState::Show) state = GachaState::WaitOpen;
}

// A tap hurries on what moves, or leads to the next card.
void PageGachaLast::OnClickSkip() {
  // Set in every state, but PlayRewardAnimation clears it just before it waits, so a tap during
  // the motion of a card doesn't also skip that card.
  clickNext = true;
  switch (state) {
    case GachaState::WaitOpen:
      start(PlayRewardAnimation());
      return;
    case GachaState::Open_Card:
      // Plays the current motion from its end, so that the routine's wait for isPlayedThrough is
      // over.
      return activeAnimator->play(activeAnimator->state(), 1);
    case GachaState::Open_Grid:
      for (size_t i = 0; i < grid_.size(); ++i) grid_[i].SkipFly();
      return activeAnimator->play(activeAnimator->state(), 1);
    case GachaState::Open_MaxManager:
      // PlayGrid may still be in its short pause and would call OpenComplete later by itself; it
      // is stopped, and the signs are brought to their end here.
      stopRoutines();
      eachMaxManager(&ItemCardGacha::SkipExchange);
      return OpenComplete();
    case GachaState::Grid_Wait:
      return Hide();
    default:
      return;
  }
}

// Goes through the rewards one manager at a time: play the motion, introduce a new manager, wait
// for a tap. An empty reward skips the loop and goes straight to the grid.
engine::Routine PageGachaLast::PlayRewardAnimation() {
  auto cards = reward;
  std::string motion = "Open_Box";
  size_t left = cards.size();
  for (auto [manager, count] : cards) {
    state = GachaState::Open_Card;
    // Lowered before it is shown, so three managers give 2, 1, 0.
    countText->setText(std::to_string(--left));
    bool isNew = isNewManager(manager);
    cardItem->SetManager(manager, count, isNew);
    activeAnimator->play(motion);
    // The animator gets a frame to take up the motion. From the third card on the name is the same
    // as before, and the old run could pass for the new one.
    co_await engine::nextFrame();
    co_await engine::until([this, motion] { return activeAnimator->isPlayedThrough(motion); });
    // Only the first card comes with the opening of the box.
    motion = "Open_Card";
    if (isNew) {
      auto& ui = GameRoot::UISystem();
      ui.OpenUI<PageDoctorNew>({this, [manager = manager](PageDoctorNew& page) { page.Init(manager); }});
      // The page gets a frame to open before its absence is taken to mean that it was closed.
      co_await engine::nextFrame();
      co_await engine::until([&ui] { return !ui.isOpenUI<PageDoctorNew>(); });
    }
    state = GachaState::Card_Wait;
    clickNext = false;
    co_await engine::until([this] { return clickNext; });
  }
  start(PlayGrid());
}

engine::Routine PageGachaLast::PlayGrid() {
  state = GachaState::Open_Grid;
  activeAnimator->play("Open_Grid");
  // The cells start from the box and fly to their own places.
  for (size_t i = 0; i < grid_.size(); ++i) grid_[i].SetFly(CardBoxObj->object.place.worldPosition(), 0.3f);
  co_await engine::nextFrame();
  co_await engine::until([this] { return activeAnimator->isPlayedThrough("Open_Grid"); });
  if (std::ranges::any_of(reward, [](auto& cards) { return isTrained(cards.first); })) {
    state = GachaState::Open_MaxManager;
    eachMaxManager(&ItemCardGacha::StartExchange);
    co_await engine::seconds(0.2f);
  }
  OpenComplete();
}
// Calls the given method on the cells of fully trained managers. The index also moves on for the
// others: with managers 3, 5 and 9, of whom only 5 is trained, it is cell 1 that is called. The
// grid must hold the same reward, as Show leaves it.
void PageGachaLast::eachMaxManager(void (ItemCardGacha::*does)()) {
  size_t i = 0;
  for (auto& cards : reward) {
    if (isTrained(cards.first)) (grid_[i].*does)();
    ++i;
  }
}
void PageGachaLast::OpenComplete() {
  state = GachaState::Grid_Wait;
  ConfirmBtn->object.setActive(true);
}

// --- a new manager ---

void PageDoctorNew::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PageDoctorNew::charObj, &PageDoctorNew::bgImage, &PageDoctorNew::doctorName, &PageDoctorNew::gradeText>(this);
}
void PageDoctorNew::Init(int managerIdx) {
  auto* manager = Tables::GetTable<Quenfel::ManagerCard>().GetData(managerIdx);
  // An index that the table lacks leaves the screen as it was.
  if (!manager) return;
  charObj->setSprite(ProjectUtility::managerFigure(managerIdx));
  doctorName->setText(localized(manager->name));
  SetGradeInfo(manager->grade);
}
void PageDoctorNew::SetGradeInfo(int grade) {
  bgImage->colour = Config::Instance()->GetGradeColor(grade);
  gradeText->setText(ProjectUtility::GetManagerGradeText(grade));
}
