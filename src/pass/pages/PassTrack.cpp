/*
 * Shows the rewards of the season as a recycled list that follows the player's rank, with the
 * season's dates and a button to begin a new one early. Init rebuilds everything and may run again
 * at any time, as it first drops its subscriptions; it does so when the tab is enabled and when
 * new records arrive while it is on. The button's taps go to OnClickReset, or to showFirstLeft
 * while rewards are left to claim.
 */
#include "pass/pages/PassTrack.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/pages/PageLumberPass.hpp"
#include "pass/pages/PassPopups.hpp"
#include "pass/pages/PassRewardCells.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/RecycleScrollRect.hpp"

#include <algorithm>
#include <iterator>

static engine::Known<LumberPassComponent> known{"LumberPassComponent"};

void LumberPassComponent::fields(engine::Fields& f) {
  using Tab = LumberPassComponent;
  f.add<&Tab::txt_passSchedule, &Tab::txt_passRemainTime, &Tab::btn_NewLumberPass, &Tab::scrollRect,
        &Tab::originLumberPassItem>(this);
}

static constexpr float glide = 2;

void LumberPassComponent::loaded() {
  btn_NewLumberPass->onClick.add({this, &LumberPassComponent::OnClickReset});
  // A tap on the button while it is refused scrolls to the lowest reward still to be claimed, and
  // the returned text says why.
  explainRefusal(*btn_NewLumberPass, [this] {
    showFirstLeft();
    return localized("str_lumberpass_rewards_left");
  });
  scrollRect->AddListener({this, [](int item, engine::Object& slot) {
                             // Items count from 0 and ranks from 1, so item 0 is the first row of
                             // the table and rank 12 is item 11.
                             slot.get<ItemLumberPass>()->Set(Tables::GetTable<LumberPass>().DataList()[size_t(item)]);
                           }});
  GameRoot::LumberPassSystem().OnNewRecords.add({this, [this] {
                                                   if (isWorking()) Init();
                                                 }});
}
void LumberPassComponent::enabled() { Init(); }

void LumberPassComponent::Init() {
  disposables.clear();
  SetToPassSchedule();
  followTiers();
  engine::layoutNow(object);  // how long the list is depends on the button below it
  scrollRect->SetSlotObject(*originLumberPassItem, LumberPassSystem::lastRank());
  auto& rank = passRecord().LumberPassRankPreperty;
  // Jumps to the rank on opening; only later changes of rank glide.
  scrollRect->ScrollTo(rank - 1);
  rank.onChange(disposables, [this](int reached) { scrollRect->ScrollTo(reached - 1, glide); });
}

void LumberPassComponent::SetToPassSchedule() {
  auto& system = GameRoot::LumberPassSystem();
  auto first = passRecord().StartAccessTime.calendar(), last = system.ResetTimeToPass.calendar();
  txt_passSchedule->setText(localized("str_lumberpass_timeframe", first.month, first.day, last.month, last.day));
  system.PassResetRemindTime.subscribe(disposables, [this](int seconds) {
    // The dates above are set once per Init, while this follows the timer. Zero is still shown as
    // a time; only a negative value reads as finished.
    txt_passRemainTime->setText(seconds < 0 ? "Finish!!" : ProjectUtility::GetTimeStringFormattingTwoDigit(seconds));
  });
}

// --- a new season before its time ---

void LumberPassComponent::followTiers() {
  // The button appears at the last rank only: if that is 30, it is hidden at 29. It can be pressed
  // once CheckToNotification reports nothing more.
  auto refresh = [this](int) {
    bool isLast = passRecord().LumberPassRankPreperty >= LumberPassSystem::lastRank();
    btn_NewLumberPass->object.setActive(isLast);
    btn_NewLumberPass->setInteractable(isLast && !GameRoot::LumberPassSystem().CheckToNotification());
  };
  // These subscriptions belong to the present records, which is why new records need another Init.
  for (auto& [index, tier] : passRecord().LumberPassInfoDic) {
    tier.StateProperty.onChange(disposables, refresh);
    tier.PremiumStateProperty.onChange(disposables, refresh);
  }
  // Subscribing to the rank last also runs refresh once, which gives the button its first state.
  passRecord().LumberPassRankPreperty.subscribe(disposables, refresh);
}

void LumberPassComponent::showFirstLeft() {
  auto& pass = GameRoot::LumberPassSystem();
  auto left = pass.claimable(false);
  // Premium rewards count only if the player has the premium pass. With 7 and 12 left on the
  // normal side and 3 on the premium one, the list scrolls to rank 3, item 2.
  if (passRecord().IsPremiumProperty) std::ranges::copy(pass.claimable(true), std::back_inserter(left));
  // The check must stay: the minimum of an empty range is undefined.
  if (!left.empty()) scrollRect->ScrollTo(std::ranges::min(left) - 1, glide);
}

static void beginAnew() { GameRoot::LumberPassSystem().ResetToPass(passRecord().StartAccessTime); }

void LumberPassComponent::OnClickReset() {
  // Owners of the premium pass start over directly; others first see the popup, whose buttons lead
  // to beginAnew or to the premium offer.
  if (passRecord().IsPremiumProperty) return beginAnew();
  static constexpr int fromHere = 1;
  GameRoot::UISystem().OpenUI<PopupGetPremiumPass>(
      {this, [](PopupGetPremiumPass& popup) { popup.Set(beginAnew, [] { PageLumberPass::offerPremium(fromHere); }); }});
}
