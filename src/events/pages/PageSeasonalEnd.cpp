/*
 * Fills the closing page of a season from the player's record and then plays the handover. Init
 * lays out the milestone and rank cells; a click on the reward button takes everything at once
 * into rewards_, and the routine handOver only shows it, cell by cell. It ends in showResult,
 * whose confirm button opens the popup with the sum. Gifts are matched to cells by position, so
 * the rows must stay as Init filled them until the routine is done.
 */
#include "events/pages/PageSeasonalEnd.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/CardBoxReward.hpp"
#include "shop/pages/PopupPurchaseDone.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/hud/HUDTotal.hpp"

static KnownScreen<PageSeasonalEnd> known{"PageSeasonalEnd", [](PageSeasonalEnd& page) { page.Init(); }};

static constexpr float betweenRewards = 0.2f;

void PageSeasonalEnd::fields(engine::Fields& f) {
  UIBase::fields(f);
  using Page = PageSeasonalEnd;
  f.add<&Page::ThemeNameText, &Page::myRankText, &Page::rankObj, &Page::resultObj, &Page::resultRankObj,
        &Page::itemList, &Page::rankRewardItemList, &Page::resultItemList, &Page::resultRankItemList, &Page::rewardBtn,
        &Page::confirmBtn>(this);
}
void PageSeasonalEnd::loaded() {
  UIBase::loaded();
  items_ = Rows(*itemList);
  rankItems_ = Rows(*rankRewardItemList);
  resultItems_ = Rows(*resultItemList);
  resultRankItems_ = Rows(*resultRankItemList);
  rewardBtn->onClick.add({this, &PageSeasonalEnd::OnClickReward});
  confirmBtn->onClick.add({this, &PageSeasonalEnd::OnClickConfirm});
}

void PageSeasonalEnd::Init() {
  // A handover still running from an earlier opening would go on ticking cells that are refilled
  // below.
  stopRoutines();
  auto& events = GameRoot::EventSystem();
  auto& record = eventRecord();
  events.RefreshBot();
  int theme = events.LastTheme();
  auto* look = Tables::GetTable<SeasonalThemeData>().GetData(theme);
  ThemeNameText->setText(look ? localized(look->name) : "");
  items_.show(milestonesOf(theme), [&record](ItemSeasonalReward& cell, auto* row) {
    cell.Set(row->seasonal_reward_type, row->seasonal_reward_idx, row->seasonal_reward_value,
             row->seasonal_reward_star_value);
    // Dim is what was not reached, ticked what is already paid. With LastMileStoneOrder 5 and 3
    // paid, the row with index 3 is ticked, 5 is plain and 6 is dim.
    cell.SetDim(row->index > record.LastMileStoneOrder);
    cell.SetCheckObj(row->index <= record.paidMilestones());
  });

  auto* rank = SeasonRewards::rankDue();
  rankObj->setActive(rank != nullptr);
  myRankText->setText(localized("str_seasonal_now_rank", record.myRanking));
  // Type, idx and value lie in parallel lists of the rank row, so the cells are filled from
  // positions. Without a rank due there are no places, and the null pointer is never read.
  std::vector<size_t> places(rank ? rank->seasonal_rank_reward_type.size() : 0);
  for (size_t i = 0; i < places.size(); ++i) places[i] = i;
  rankItems_.show(places, [rank](ItemSeasonalReward& cell, size_t i) {
    cell.Set(rank->seasonal_rank_reward_type[i], rank->seasonal_rank_reward_idx[i], rank->seasonal_rank_reward_value[i],
             0);
    cell.SetCheckObj(false);
  });
  rewardBtn->setInteractable(true);
  resultObj->setActive(false);
  mayLeave(true);
}

void PageSeasonalEnd::mayLeave(bool on) {
  closeBtn->object.setActive(on);
  DontCloseInteraction = !on;
}

void PageSeasonalEnd::OnClickReward() {
  rewards_ = SeasonRewards::take(true);
  if (rewards_.milestones.empty()) return Hide();
  // Stays off until the next Init, so a second tap cannot start a second handover over the same
  // cells.
  rewardBtn->setInteractable(false);
  mayLeave(false);  // without having seen what was in the boxes
  if (auto* hud = GameRoot::UISystem().GetUI<HUDTotal>()) hud->refreshElements();
  start(handOver());
}

engine::Routine PageSeasonalEnd::handOver() {
  // The gifts begin with the first unpaid milestone, while items_ begins with the first of the
  // theme. With paidBefore 3, gift 0 ticks items_[3], the fourth cell.
  for (size_t i = 0; i < rewards_.milestones.size(); ++i)
    co_await handOver(&items_[size_t(rewards_.paidBefore) + i], rewards_.milestones[i]);
  for (size_t i = 0; i < rewards_.rank.size(); ++i) co_await handOver(&rankItems_[i], rewards_.rank[i]);
  co_await engine::seconds(betweenRewards);
  showResult();
}

// A card box is opened before the next reward comes.
engine::Routine PageSeasonalEnd::handOver(engine::Ref<ItemSeasonalReward> cell, SeasonRewards::Gift gift) {
  cell->PlayCheckAni();
  co_await engine::seconds(betweenRewards);
  if (!gift.box.product) co_return;
  // Has to be set before the box is shown: a callback that came at once would otherwise be
  // overwritten, and the wait below would not end.
  isBoxOpen_ = true;
  ShowCardBox(gift.box, {this, [this] { isBoxOpen_ = false; }});
  co_await engine::until([this] { return !isBoxOpen_; });
}

void PageSeasonalEnd::showResult() {
  auto fill = [](ItemSeasonalReward& cell, const SeasonRewards::Gift& gift) {
    cell.Set(gift.reward.rewardType, gift.reward.rewardIdx, gift.reward.rewardValue.toInt(), gift.stars);
    cell.SetCheckObj(false);
  };
  resultItems_.show(rewards_.milestones, fill);
  resultRankItems_.show(rewards_.rank, fill);
  resultRankObj->setActive(!rewards_.rank.empty());
  resultObj->setActive(true);
  // Only the flag is released. The close button stays hidden until the next Init, as mayLeave is
  // not called here.
  DontCloseInteraction = false;
  resultObj->alpha = 0;
  // Confirm wakes when the fade of half a second has ended; a tap during it does nothing.
  confirmBtn->setInteractable(false);
  engine::sequence(*this).fade(*resultObj, 1, 0.5f).call({this, [this] { confirmBtn->setInteractable(true); }});
}

// The page goes after the sum, so that what else is due at home waits for both.
void PageSeasonalEnd::OnClickConfirm() {
  // Keeps a second tap from opening the sum twice.
  confirmBtn->setInteractable(false);
  GameRoot::UISystem().OpenUI<PopupPurchaseDone>(
      {this, [this](PopupPurchaseDone& popup) { popup.SetToSeasonalReward(rewards_.sum()); }},
      {this, &PageSeasonalEnd::Hide});
  GameRoot::ShopSystem().OpenEventPackage(Config::EventPackageIdx::PackageEventSuperPackage);
}
