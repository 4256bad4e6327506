/*
 * Plays the opening of a bought box card by card and then shows everything it held. Show fills the
 * page and sets the state to Show; OnShowAfter moves it to WaitOpen, a click to Opening, and
 * showResult to Result. The state decides which clicks count, so each step has to set it. Skipping
 * stops the animation and goes to the same showResult that the animation reaches by itself.
 */
#include "managers/pages/PageGacha.hpp"

#include "economy/CardBoxes.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "framework/GameTexts.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"

#include <algorithm>

static KnownScreen<PageGacha> known{"PageGacha", [](PageGacha& page) {
                                      constexpr int box = Config::ShopProductIdx::FreeBox;
                                      page.Show({box, ProjectUtility::GetRandomGachaListByShopIdx(box), {}});
                                    }};

void PageGacha::fields(engine::Fields& f) {
  using Page = PageGacha;
  UIBase::fields(f);
  f.add<&Page::Box, &Page::cardItem, &Page::gridItemList, &Page::OpenBtn, &Page::Lid, &Page::SkipBtn, &Page::ConfirmBtn,
        &Page::OnClickOpen>(this);
}
void PageGacha::loaded() {
  UIBase::loaded();
  grid_ = Rows<ItemCardGacha>(*gridItemList);
  OpenBtn->onClick.add({this, &PageGacha::OnClickOpen});
  SkipBtn->onClick.add({this, &PageGacha::OnClickSkip});
  ConfirmBtn->onClick.add({this, &PageGacha::Hide});
}

// Some products are sold in the same box.
static int pictureOf(int shopIdx) {
  // Only the last four digits count, and two boxes borrow a picture: 20010 leaves 10 and shows 7,
  // 11 shows 8.
  int box = shopIdx % 10000;
  return box == 10 ? 7 : box == 11 ? 8 : box;
}

// Adds up rewards of the same type and index, at the place of the first: 3 and 2 of one card
// become a single cell with 5. The animation still shows them one by one.
static std::vector<Config::RewardItemData> merged(const std::vector<Config::RewardItemData>& rewards) {
  std::vector<Config::RewardItemData> all;
  for (auto& reward : rewards) {
    auto same = std::find_if(all.begin(), all.end(), [&](auto& one) {
      return one.rewardType == reward.rewardType && one.rewardIdx == reward.rewardIdx;
    });
    if (same == all.end())
      all.push_back(reward);
    else
      same->rewardValue += reward.rewardValue;
  }
  return all;
}

void PageGacha::Show(const OpenedBox& box) {
  // An animation still running from an earlier box would otherwise change the card and the state
  // of this one.
  stopRoutines();
  state = GachaState::Show;
  activeAnimator->play("Show");
  Box->Set(formatText("Box_{0:D2}", pictureOf(box.product)));
  box_ = box;
  grid_.show(merged(box.rewards), [&](ItemCardGacha& cell, auto& reward) { cell.Set(reward, box.isNew(reward)); });
  cardItem->object.setActive(false);  // none has come out yet
  showWaysToOpen(true);
  SkipBtn->object.setActive(true);
  ConfirmBtn->object.setActive(false);
}
void PageGacha::OnShowAfter() {
  UIBase::OnShowAfter();
  // Until this point clicks on the box or on skip are ignored.
  if (state == GachaState::Show) state = GachaState::WaitOpen;
}

// The button and the box itself.
void PageGacha::showWaysToOpen(bool on) {
  OpenBtn->object.setActive(on);
  Lid->setActive(on);
}

void PageGacha::OnClickOpen() {
  if (state != GachaState::WaitOpen) return;
  state = GachaState::Opening;
  showWaysToOpen(false);
  start(PlayRewardAnimation());
}
void PageGacha::OnClickSkip() {
  // Nothing is skipped before the page has come in, nor once the result stands, so the result
  // isn't shown twice.
  if (state != GachaState::WaitOpen && state != GachaState::Opening) return;
  stopRoutines();
  showResult();
}

engine::Routine PageGacha::PlayRewardAnimation() {
  std::string motion = "Open";
  // A copy, because its news are struck off card by card while box_ must stay whole for
  // showResult.
  auto box = box_;
  cardItem->object.setActive(true);
  for (auto& reward : box.rewards) {
    cardItem->Set(reward, box.isNew(reward));
    std::erase_if(box.news, [&](auto& seen) {  // the next card of the same kind is no news
      return seen.rewardType == reward.rewardType && seen.rewardIdx == reward.rewardIdx;
    });
    activeAnimator->play(motion);
    SoundPlayer::Instance()->PlaySound("get");
    // From the third card on the motion has the same name as the one just finished; the frame
    // between lets the new run begin before its end is asked for.
    co_await engine::nextFrame();
    co_await engine::until([this, motion] { return activeAnimator->isPlayedThrough(motion); });
    motion = "ReOpen";
  }
  // A box without rewards skips the loop and comes here at once.
  showResult();
}

void PageGacha::showResult() {
  // Both ways to the result pass here, so the box is revealed whether the player watches or skips.
  box_.reveal();
  state = GachaState::Result;
  activeAnimator->play("Result");
  showWaysToOpen(false);
  SkipBtn->object.setActive(false);
  ConfirmBtn->object.setActive(true);
}
