/*
 * Drives two pages, one for the event that is on and one for the wait before the next. Both take
 * the theme's name and milestones through the helpers at the top, then subscribe to a time that
 * writes their text and hides them when it runs out. The first page also settles one of three
 * states in Init, which gives the button its word and decides what OnClickEnter does, and it lists
 * the rank rewards.
 */
#include "events/pages/PageSeasonalEnter.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/pages/EventPages.hpp"
#include "events/SeasonRewards.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/hud/HUDTotal.hpp"

#include <algorithm>

static KnownScreen<PageSeasonalEnter> enter{"PageSeasonalEnter", [](PageSeasonalEnter& page) { page.Init(); }};
static KnownScreen<PageSeasonalWait> wait{"PageSeasonalWait", [](PageSeasonalWait& page) { page.Init(); }};

static EventSystem& events() { return GameRoot::EventSystem(); }

static std::string nameOfTheme() {
  auto* theme = Tables::GetTable<SeasonalThemeData>().GetData(events().CurOpenedEventTheme());
  // A theme without a row in the table gives an empty name instead of a null access.
  return theme ? localized(theme->name) : "";
}
static void showMilestones(Rows<ItemSeasonalPass>& cells) {
  cells.show(milestonesOf(events().CurOpenedEventTheme()), [](ItemSeasonalPass& cell, auto* row) { cell.Set(*row); });
}

// --- an event that is on ---

void PageSeasonalEnter::fields(engine::Fields& f) {
  UIBase::fields(f);
  using Page = PageSeasonalEnter;
  f.add<&Page::ThemeNameText, &Page::TimeText, &Page::ButtonText, &Page::rankTitle, &Page::myRankText,
        &Page::SeasonalBtn, &Page::Milestone, &Page::RankReward, &Page::rankObj, &Page::noRewardObj, &Page::myRankObj>(
      this);
}
void PageSeasonalEnter::loaded() {
  UIBase::loaded();
  milestones_ = Rows(*Milestone);
  rankRewards_ = Rows(*RankReward);
  SeasonalBtn->onClick.add({this, &PageSeasonalEnter::OnClickEnter});
}

void PageSeasonalEnter::Init() {
  // Init can run again on the same page; without this each run would leave one more subscription
  // behind.
  disposables.clear();
  using enum SeasonalEnterState;
  // The order matters: being in the event comes before waiting rewards, and those before entering.
  // A player with rewards left gets them from this click and can enter only after the page has
  // been set up anew.
  EnterState = GameRoot::isEvent() ? Confirm : events().HasLastReward() ? Reward : enter;
  ThemeNameText->setText(nameOfTheme());
  // Indexed by the value of SeasonalEnterState, so the words must keep the order of that enum:
  // Confirm, enter, Reward.
  static constexpr const char* words[] = {"str_confirm", "str_enter_btn", "str_ads_reward"};
  ButtonText->setText(localized(words[size_t(EnterState)]));
  showMilestones(milestones_);
  InitRank();
  followTime();
}

void PageSeasonalEnter::followTime() {
  events().EventTimeProperty.subscribe(disposables, [this](int seconds) {
    TimeText->setText(
        localized("str_piggy_bank_remain_time", ProjectUtility::GetTimeStringFormattingTwoDigit(seconds)));
    // One second left is still shown; at 0 or below the page closes itself.
    if (seconds >= 1) return;
    Hide();
    if (!GameRoot::isEvent()) tellEventIsOver();  // there everybody hears of it
  });
}

// Players who have not been in this event yet see all that ranks can bring, the others what theirs would.
void PageSeasonalEnter::InitRank() {
  // Three cases come out of this. Not joined: every rank's rewards are shown. Joined and ranked:
  // only the player's own. Joined but not ranked: rankObj is hidden, whatever the list holds.
  // IsOnRank is asked only of those who have joined.
  bool isBuilt = events().IsJoined(), isRanked = isBuilt && events().IsOnRank();
  // Runs before myRanking is read further down, for the text as well as for the reward row.
  if (isRanked) events().RefreshBot();
  rankObj->setActive(!isBuilt || isRanked);
  myRankObj->setActive(isRanked);
  rankTitle->setText(localized(isRanked ? "str_ui_rank_rewards" : "str_seasonal_all_ranks"));
  noRewardObj->setActive(false);
  int theme = events().CurOpenedEventTheme();
  std::vector<Config::RewardItemData> rewards;
  // Merges rewards of the same type and idx: two rows with 100 and 50 of one reward make a single
  // cell of 150. A new one enters at the end with 0 and gets its amount from the same addition as
  // the others. The iterator is taken from insert, since growing the vector can make the old one
  // invalid.
  auto add = [&rewards](const Quenfel::SeasonalRankRewardData& row) {
    for (size_t i = 0; i < row.seasonal_rank_reward_type.size(); ++i) {
      int type = row.seasonal_rank_reward_type[i], idx = row.seasonal_rank_reward_idx[i];
      auto same = std::ranges::find_if(
          rewards, [&](auto& reward) { return reward.rewardType == type && reward.rewardIdx == idx; });
      if (same == rewards.end()) same = rewards.insert(same, {type, idx, 0});
      same->rewardValue += row.seasonal_rank_reward_value[i];
    }
  };
  if (isRanked) {
    myRankText->setText(localized("str_seasonal_now_rank", eventRecord().myRanking));
    bool isPaid = eventRecord().MileStoneOrderProperty > 0;  // nothing comes to those who reached no milestone
    auto* row = isPaid ? EventSystem::rankReward(theme, eventRecord().myRanking) : nullptr;
    if (row) add(*row);
    // The row is null when no milestone was reached or rankReward found nothing. The list then
    // stays empty and this sign stands in its place.
    noRewardObj->setActive(!row);
  } else {
    for (auto& row : Tables::GetTable<SeasonalRankReward>().DataList())
      if (row.theme_index == theme) add(row);
  }
  rankRewards_.show(rewards, [](ItemSeasonalPass& cell, auto& reward) {
    cell.Set(ItemSeasonalPass::unticked, reward.rewardType, reward.rewardIdx, reward.rewardValue.toInt(), 0);
  });
}

void PageSeasonalEnter::OnClickEnter() {
  Hide();
  // The state is the one Init found and is not worked out again, so the click does what the word
  // on the button says.
  if (EnterState == SeasonalEnterState::enter) return ProjectUtility::EnterEvent();
  if (EnterState == SeasonalEnterState::Confirm) return;
  ProjectUtility::PlayRewardEffect(SeasonRewards::take(false).sum());
  if (auto* hud = GameRoot::UISystem().GetUI<HUDTotal>()) hud->refreshElements();
}

// --- the next one ---

void PageSeasonalWait::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PageSeasonalWait::ThemeNameText, &PageSeasonalWait::TimeText, &PageSeasonalWait::Milestone>(this);
}
void PageSeasonalWait::loaded() {
  UIBase::loaded();
  milestones_ = Rows(*Milestone);
}
void PageSeasonalWait::Init() {
  disposables.clear();
  ThemeNameText->setText(nameOfTheme());
  showMilestones(milestones_);
  // This time runs towards a start, not an end, so the page goes without a message when it is
  // over.
  events().SeasonalStartEventTimeProperty.subscribe(disposables, [this](int seconds) {
    TimeText->setText(ProjectUtility::GetTimeStringFormattingTwoDigit(seconds));
    if (seconds < 1) Hide();
  });
}
